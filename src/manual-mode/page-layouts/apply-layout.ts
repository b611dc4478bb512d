import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { isFreelyPlacedNode, isPageBackgroundNode } from '@/canvas/document/node-kinds';
import {
  nodesOfPageSide,
  type PageAndArea,
  pageAndAreaOf,
  pageChildren,
  type PageOrHalf,
  regionForPosition,
} from '@/canvas/document/page-nodes';
import { squaredCenterDistance, xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { Degree } from '@/core/geometry/units';
import { deepEqual } from '@/core/util/equality';
import { isRichTextProjectResource } from '@/model/project/stored-resources';
import { contentLayoutOfProduct } from '@/products/catalogue/content-areas';
import { textBoxOf } from '../document/mapping/text-node-mappers';
import { applyNodeChangesToArea } from '../document/node-changes';
import { type FilledSlot, hasPlaceAt, type LayoutPlan, planLayout } from './layout-plan';
import { fitIntoSlot, newNodeFor, type SlotContext } from './layout-slots';
import {
  type LayoutSlot,
  type PageDesign,
  PageDesignKind,
  type PredefinedLayoutData,
  slotsOf,
} from './page-design';
import { slotsForTurnedPage } from './turned-layout';

/** Arranges a page or one of its halves after a layout. */
export function applyLayoutToPageNodes(
  nodes: NodeMap,
  data: PredefinedLayoutData,
  layout: Pick<PageDesign, 'pageResources' | 'resources'>,
  pageId: string,
  kind: PageDesignKind,
  side: PageOrHalf,
  pageRotation = Degree(0),
): NodeMap {
  const page = pageAndAreaOf(nodes, pageId);
  if (!page) return nodes;
  const sideNodes = nodesOfPageSide(nodes, pageId, side);
  const children = pageChildren(nodes, pageId);
  const elsewhere = children.filter((node) => !sideNodes.includes(node));
  const fixed = fixedSlotsOf(page, data).filter(
    (slot) => !elsewhere.some((node) => hasPlaceAt(slot, node)),
  );
  const own = slotsOf(layout).map(withoutRoomAroundText);
  const designed = slotsForTurnedPage(own, page, pageRotation);
  const slots = withFixedSlots(slotsOnSide(designed, page, side), fixed);
  const plan = planLayout(slots, sideNodes, kind);
  const arranged = new Set([...plan.deleted, ...plan.filled.map(({ node }) => node)]);
  return execute(nodes, page, plan, {
    ...data,
    kind,
    zIndexBase: Math.max(-1, ...elsewhere.filter(isFreelyPlacedNode).map(zIndexOf)) + 1,
    onTop: sideNodes
      .filter((node) => isFreelyPlacedNode(node) && !arranged.has(node))
      .toSorted((a, b) => zIndexOf(a) - zIndexOf(b)),
  });
}

/** Gives pages what they always have on this product, such as the title on the spine. */
export function applyDefaultLayoutsToPages(
  nodes: NodeMap,
  pageIds: readonly string[],
  data: PredefinedLayoutData,
): NodeMap {
  return pageIds.reduce((changed, pageId) => {
    const page = pageAndAreaOf(changed, pageId);
    if (!page) return changed;
    const plan = planLayout(fixedSlotsOf(page, data), pageChildren(changed, pageId), undefined);
    const context = { ...data, kind: PageDesignKind.Layout, zIndexBase: 0, onTop: [] };
    return execute(changed, page, plan, context);
  }, nodes);
}

function fixedSlotsOf(
  { page }: PageAndArea,
  { product, predefinedLayouts }: PredefinedLayoutData,
): LayoutSlot[] {
  const { defaultPredefinedLayout = '' } = contentLayoutOfProduct(
    product,
    page.custom.contentArea.contentLayout,
  );
  const layout = predefinedLayouts.get(defaultPredefinedLayout);
  return layout ? slotsOf(layout) : [];
}

/** Other texts have other letters, which may need no room. */
function withoutRoomAroundText(slot: LayoutSlot): LayoutSlot {
  const { pageResource, resource } = slot;
  return resource && isRichTextProjectResource(resource) ? textBoxOf(pageResource, resource) : slot;
}

function withFixedSlots(slots: readonly LayoutSlot[], fixed: readonly LayoutSlot[]): LayoutSlot[] {
  const byId = new Map([...slots, ...fixed].map((slot) => [slot.pageResource.id, slot]));
  return [...byId.values()];
}

/** What is as near to the left half as to the right one belongs to the left. */
function slotsOnSide(
  slots: readonly LayoutSlot[],
  { userEditableArea }: PageAndArea,
  side: PageOrHalf,
): readonly LayoutSlot[] {
  if (side === 'Full') return slots;
  const left = regionForPosition('Left', userEditableArea);
  const right = regionForPosition('Right', userEditableArea);
  if (!left || !right) return [];
  return slots.filter(({ pageResource: { framePlacement } }) => {
    const [toLeft = 0, toRight = 0] = [left, right].map((region) =>
      squaredCenterDistance(xywhRectToCenterRect(region), framePlacement),
    );
    return toLeft <= toRight === (side === 'Left');
  });
}

interface ExecutionContext extends SlotContext {
  /** Above the other half of the page. */
  readonly zIndexBase: number;
  /** What keeps its place, such as a text for which the layout has none. No photo may hide it. */
  readonly onTop: readonly ManualModeNode[];
}

function execute(
  nodes: NodeMap,
  { userEditableArea }: PageAndArea,
  { filled, deleted }: LayoutPlan,
  context: ExecutionContext,
): NodeMap {
  const results = [
    ...filled.map((each) => ({ before: each.node, after: nodeIn(each, context) })),
    ...context.onTop.map((node) => ({ before: node, after: node })),
  ].map(({ before, after }, index) => ({
    before,
    after: restacked(after, context.zIndexBase + index),
  }));
  const changed = results.filter(({ before, after }) => after && !deepEqual(before, after));
  const replaced = changed.flatMap(({ before, after }) =>
    before && before.id !== after?.id ? [before] : [],
  );
  return applyNodeChangesToArea(nodes, userEditableArea.id, {
    deleted: [...deleted, ...replaced],
    upsert: changed.flatMap(({ after }) => after ?? []),
  });
}

function nodeIn({ node, slot }: FilledSlot, context: SlotContext): ManualModeNode | undefined {
  return node ? fitIntoSlot(node, slot, context) : newNodeFor(slot, context);
}

/** What has a place of its own keeps its level. */
function restacked(node: ManualModeNode | undefined, zIndex: number): ManualModeNode | undefined {
  if (!node?.common.selectable || isPageBackgroundNode(node)) return node;
  if (node.common.layoutObjectIdentifier !== undefined) return node;
  return { ...node, common: { ...node.common, zIndex } };
}

function zIndexOf({ common }: ManualModeNode): number {
  return common.zIndex;
}
