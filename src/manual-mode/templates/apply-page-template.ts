import { isRichTextNode } from '@/canvas/document/node-kinds';
import { canPlaceRaisedPrintText, pageAndAreaOf, pageChildren } from '@/canvas/document/page-nodes';
import { Degree } from '@/core/geometry/units';
import { AddOnType } from '@/products/add-ons/add-on-option-store';
import type { ManualModeDocument } from '../model/manual-mode-state';
import { applyNodeChangesToArea } from '../model/node-changes';
import { fitPageBackgrounds } from '../model/page-backgrounds/fit-page-backgrounds';
import { backgroundResourcesOfLayout } from '../model/page-backgrounds/page-backgrounds';
import type { VariantContext } from '../page-layouts/adapt-to-variant';
import { applyLayoutToPageNodes } from '../page-layouts/apply-layout';
import { type PageLayout, PageLayoutKind } from '../page-layouts/page-layout';

/** Gives a page the design of a template. Its photos stay, as many as the template has room for. */
export function applyPageTemplateToPage(
  document: ManualModeDocument,
  pageId: string,
  template: PageLayout,
  { layouts, backgroundSizes: sizes }: VariantContext,
): ManualModeDocument {
  const area = pageAndAreaOf(document.nodes, pageId)?.userEditableArea;
  if (!area) return document;
  const { rotatePage, raisedPrint } = document.app.metadata.featureData;
  const kind = PageLayoutKind.Template;
  const arranged = applyLayoutToPageNodes(document.nodes, layouts, template, pageId, kind, 'Full');
  const backgrounds = fitPageBackgrounds(
    backgroundResourcesOfLayout(template).map(({ custom }) => custom),
    arranged,
    pageId,
    { pageRotation: rotatePage?.rotation ?? Degree(0), sizes },
  );
  const isRaised = raisedPrint?.isRaisedPrintDefault && canPlaceRaisedPrintText(arranged, pageId);
  const texts = isRaised ? pageChildren(arranged, pageId).filter(isRichTextNode) : [];
  const raisedTexts = texts.map((text) => ({
    ...text,
    custom: { ...text.custom, addons: [AddOnType.RaisedPrintAddOn] },
  }));
  const nodes = applyNodeChangesToArea(arranged, area.id, {
    deleted: backgrounds.deleted,
    upsert: [...backgrounds.upsert, ...raisedTexts],
  });
  return { ...document, nodes };
}
