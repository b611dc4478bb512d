import { pageAndAreaOf, type PageOrHalf } from '@/canvas/document/page-nodes';
import { Degree } from '@/core/geometry/units';
import { applyNodeChangesToArea } from '../document/node-changes';
import { fitPageBackgrounds } from '../document/page-backgrounds/fit-page-backgrounds';
import { backgroundResourcesOfLayout } from '../document/page-backgrounds/page-backgrounds';
import type { ManualModeDocument } from '../document/state';
import type { VariantContext } from './adapt-to-variant';
import { applyLayoutToPageNodes } from './apply-layout';
import type { PageDesign, PageDesignKind } from './page-design';

interface DesignedPart {
  readonly pageId: string;
  readonly side: PageOrHalf;
}

/** Arranges a page or one of its halves after a design, and gives it the design's backgrounds. */
export function applyDesignToPage(
  document: ManualModeDocument,
  { pageId, side }: DesignedPart,
  design: PageDesign,
  kind: PageDesignKind,
  { layouts, backgroundSizes: sizes }: VariantContext,
): ManualModeDocument {
  const area = pageAndAreaOf(document.nodes, pageId)?.userEditableArea;
  if (!area) return document;
  const pageRotation = document.app.metadata.featureData.rotatePage?.rotation ?? Degree(0);
  const arranged = applyLayoutToPageNodes(
    document.nodes,
    layouts,
    design,
    pageId,
    kind,
    side,
    pageRotation,
  );
  const wanted = backgroundResourcesOfLayout(design)
    .map(({ custom }) => custom)
    .filter(({ position }) => side === 'Full' || position === side);
  const backgrounds = fitPageBackgrounds(wanted, arranged, pageId, { pageRotation, sizes });
  return { ...document, nodes: applyNodeChangesToArea(arranged, area.id, backgrounds) };
}
