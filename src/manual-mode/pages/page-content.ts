import type {
  ManualModeNode,
  NodeMap,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { isFreelyPlacedNode, isPageBackgroundNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  nodesOfPageSide,
  type PageOrHalf,
  regionForPosition,
} from '@/canvas/document/page-nodes';
import { boxAround } from '@/canvas/tools/transform/placement';
import { isInRange, range } from '@/core/geometry/geometry';
import { movedBy, withoutNodes } from '../document/node-changes';
import {
  type PageBackgroundData,
  pageBackgroundsByPosition,
} from '../document/page-backgrounds/page-backgrounds';

/** What customers have placed freely, and can move. */
export function isMovableContent(node: ManualModeNode): boolean {
  return isFreelyPlacedNode(node) && node.common.modificationFlags.movable;
}

/** What lies over so much of both halves belongs to both. */
const SHARE_OF_BOTH = 1 / 4;

/** What changes places with the halves of a spread, where it comes to lie: whole, if it was. */
export function swappedContent(nodes: NodeMap, area: UserEditableAreaNode): ManualModeNode[] {
  const fold = regionForPosition('Right', area)?.x ?? 0;
  const { width: spread } = area.common.position;
  return areaChildren(nodes, area.id)
    .filter(isMovableContent)
    .flatMap((node) => {
      const { centerX, width } = boxAround(node.common);
      const shareOfLeft = (fold - centerX) / width + 1 / 2;
      const isOnBoth = isInRange(shareOfLeft, range(SHARE_OF_BOTH, 1 - SHARE_OF_BOTH));
      if (isOnBoth) return [];
      return centerX < fold
        ? movedBy(node, Math.min(fold, spread - centerX - width / 2))
        : movedBy(node, -Math.min(fold, centerX - width / 2));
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
