import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import {
  isAnyCalendariumNode,
  isBackgroundPhotoNode,
  isClipartNode,
  isFilledPhotoNode,
  isFramePhotoNode,
  isRichTextNode,
} from '@/canvas/document/node-kinds';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { BACKGROUND_IMAGE_TAGS } from '@/products/catalogue/project-resources';
import { type LayoutSlot, PageDesignKind } from './page-design';

export interface FilledSlot {
  readonly slot: LayoutSlot;
  /** Absent where a new one is needed. */
  readonly node: ManualModeNode | undefined;
}

export interface LayoutPlan {
  /** In the order of the layout. */
  readonly filled: readonly FilledSlot[];
  readonly deleted: readonly ManualModeNode[];
}

/**
 * Decides which nodes take the slots of a layout and which are in its way. Without a kind the
 * layout is what the product always has on a page, for which nothing that is placed freely goes.
 */
export function planLayout(
  slots: readonly LayoutSlot[],
  nodes: readonly ManualModeNode[],
  kind: PageDesignKind | undefined,
): LayoutPlan {
  const free = new Set(nodes);
  const take = (isSuitable: (node: ManualModeNode) => boolean) => {
    const node = [...free].find(isSuitable);
    if (node) free.delete(node);
    return node;
  };
  // Whatever has a place of its own in the layout keeps it, also when it comes late.
  const placed = slots.filter(isNoBackground).map((slot) => ({
    slot,
    node: take((node) => hasPlaceAt(slot, node) && !isEmptyText(node)),
  }));
  const filled = placed.flatMap(({ slot, node }) => {
    const filling =
      node ??
      take((each) => canFill(slot, each, kind) && !isEmptyText(each)) ??
      take((each) => hasPlaceAt(slot, each) || canFill(slot, each, kind));
    return filling || canBeAdded(slot) ? [{ slot, node: filling }] : [];
  });
  return { filled, deleted: [...free].filter((node) => isInTheWay(node, kind)) };
}

export function isNoBackground({ pageResource }: LayoutSlot): boolean {
  return !pageResource.tags.some((tag) => BACKGROUND_IMAGE_TAGS.includes(tag));
}

export function hasPlaceAt({ pageResource }: LayoutSlot, { common }: ManualModeNode): boolean {
  const { layoutObjectIdentifier } = pageResource;
  return (
    layoutObjectIdentifier !== undefined && common.layoutObjectIdentifier === layoutObjectIdentifier
  );
}

function canFill(
  { resource }: LayoutSlot,
  node: ManualModeNode,
  kind: PageDesignKind | undefined,
): boolean {
  switch (resource?.type) {
    case 'calendariumProjectResource':
    case 'calendariumV2ProjectResource':
      return isAnyCalendariumNode(node);
    case 'placeHolderProjectResource':
      return isFramePhotoNode(node) && isFilledPhotoNode(node);
    case 'richTextProjectResource':
      if (!isRichTextNode(node) || kind === undefined) return false;
      if (kind === PageDesignKind.Layout) return true;
      // Designs that bring texts of their own also have places for what customers have written.
      return isRichTextEmpty(resource.content) && !isEmptyText(node);
    default:
      return false;
  }
}

function isEmptyText(node: ManualModeNode): boolean {
  return isRichTextNode(node) && isRichTextEmpty(node.custom.content);
}

/** Backgrounds come in another way, and no layout brings a month to a page that has none. */
function canBeAdded({ resource }: LayoutSlot): boolean {
  return (
    resource?.type === 'richTextProjectResource' ||
    resource?.type === 'placeHolderProjectResource' ||
    resource?.type === 'clipartProjectResource'
  );
}

function isInTheWay(node: ManualModeNode, kind: PageDesignKind | undefined): boolean {
  const isIdentified = node.common.layoutObjectIdentifier !== undefined;
  // Nobody loses a photo by moving its page.
  if (kind === undefined) return isIdentified && !isFilledPhotoNode(node);
  if (isIdentified) return true;
  if (isRichTextNode(node)) {
    return kind !== PageDesignKind.Layout || isRichTextEmpty(node.custom.content);
  }
  if (isClipartNode(node)) return kind !== PageDesignKind.Layout;
  if (isBackgroundPhotoNode(node)) return kind === PageDesignKind.CustomDesign;
  return isFramePhotoNode(node);
}
