import { isRichTextNode } from '@/canvas/document/node-kinds';
import { canPlaceRaisedPrintText, pageChildren } from '@/canvas/document/page-nodes';
import { AddOnType } from '@/products/add-ons/add-on-option-store';
import { withNodes } from '../document/node-changes';
import type { ManualModeDocument } from '../document/state';
import type { VariantContext } from '../page-layouts/adapt-to-variant';
import { applyDesignToPage } from '../page-layouts/apply-design';
import { type PageDesign, PageDesignKind } from '../page-layouts/page-design';

/** Gives a page the design of a template. Its photos stay, as many as the template has room for. */
export function applyPageTemplateToPage(
  document: ManualModeDocument,
  pageId: string,
  template: PageDesign,
  context: VariantContext,
): ManualModeDocument {
  const part = { pageId, side: 'Full' } as const;
  const designed = applyDesignToPage(document, part, template, PageDesignKind.Template, context);
  const { nodes } = designed;
  const { raisedPrint } = document.app.metadata.featureData;
  if (!raisedPrint?.isRaisedPrintDefault || !canPlaceRaisedPrintText(nodes, pageId)) {
    return designed;
  }
  const raisedTexts = pageChildren(nodes, pageId)
    .filter(isRichTextNode)
    .map((text) => ({
      ...text,
      custom: { ...text.custom, addons: [AddOnType.RaisedPrintAddOn] },
    }));
  return { ...designed, nodes: withNodes(nodes, raisedTexts) };
}
