import type {
  ManualModeNode,
  NodeMap,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { isFreelyPlacedNode, isPageBackgroundNode } from '@/canvas/document/node-kinds';
import { areaChildren, nodesOfPageSide, type PageOrHalf } from '@/canvas/document/page-nodes';
import { boxAround } from '@/canvas/tools/transform/placement';
import { clamp, isInRange, range } from '@/core/geometry/geometry';
import { movedBy, withoutNodes } from '../document/node-changes';
import {
  type PageBackgroundData,
  pageBackgroundsByPosition,
} from '../document/page-backgrounds/page-backgrounds';
import type { SideRegions } from '../smart-layout/page-sides';

/** What customers have placed freely, and can move. */
export function isMovableContent(node: ManualModeNode): boolean {
  return isFreelyPlacedNode(node) && node.common.modificationFlags.movable;
}

/** What lies over so much of both halves belongs to both. */
const SHARE_OF_BOTH = 1 / 4;

/** Nodes are rounded to pixels. */
const ROUNDING = 0.2;

/**
 * Only the outer edge of a half is cut off. What keeps away from the edges of its page has the same
 * distances on the other one; what reaches to them does so there, too.
 */
export function wayToOtherHalf({ common }: ManualModeNode, { Left, Right }: SideRegions): number {
  const { centerX, width } = boxAround(common);
  const isLeft = centerX < Right.x;
  const { x, width: pageWidth } = isLeft ? Left : Right;
  const margin = width / 2 + ROUNDING;
  const keepsAway = isInRange(centerX, range(x + margin, x + pageWidth - margin));
  const way = keepsAway ? Right.x - Left.x : Right.x;
  return isLeft ? way : -way;
}

/** What changes places with the halves of a spread, where it comes to lie: whole, if it was. */
export function swappedContent(
  nodes: NodeMap,
  area: UserEditableAreaNode,
  regions: SideRegions,
): ManualModeNode[] {
  const fold = regions.Right.x;
  const { width: spread } = area.common.position;
  return areaChildren(nodes, area.id)
    .filter(isMovableContent)
    .flatMap((node) => {
      const { centerX, width } = boxAround(node.common);
      const shareOfLeft = (fold - centerX) / width + 1 / 2;
      const isOnBoth = isInRange(shareOfLeft, range(SHARE_OF_BOTH, 1 - SHARE_OF_BOTH));
      if (isOnBoth) return [];
      const way = wayToOtherHalf(node, regions);
      return movedBy(node, clamp(way, width / 2 - centerX, spread - centerX - width / 2));
    });
}

/** The backgrounds of both halves, each for the other one; none where one lies behind both. */
export function swappedBackgrounds(nodes: NodeMap, pageId: string): PageBackgroundData[] {
  const present = pageBackgroundsByPosition(nodes, pageId);
  if (present.has('Full')) return [];
  const [left, right] = [present.get('Left')?.custom, present.get('Right')?.custom];
  return [
    ...(left ? [{ ...left, position: 'Right' as const }] : []),
    ...(right ? [{ ...right, position: 'Left' as const }] : []),
  ];
}

/** Leaves the backgrounds and what cannot be deleted. */
export function withoutContent(nodes: NodeMap, pageId: string, side: PageOrHalf): NodeMap {
  const removed = nodesOfPageSide(nodes, pageId, side).filter(
    (node) => node.common.modificationFlags.deletable && !isPageBackgroundNode(node),
  );
  return withoutNodes(nodes, new Set(removed.map(({ id }) => id)));
}
