import type {
  ManualModeNode,
  NodeMap,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { isFreelyPlacedNode, isPageBackgroundNode } from '@/canvas/document/node-kinds';
import {
  nodesOfPageSide,
  type PageSide,
  regionForPosition,
  splitAreaNodesBySide,
} from '@/canvas/document/page-nodes';
import { movedBy, withNodes, withoutNodes } from '../document/node-changes';
import {
  type PageBackgroundData,
  pageBackgroundsByPosition,
} from '../document/page-backgrounds/page-backgrounds';

/** What customers have placed freely, and can move. */
export function isMovableContent(node: ManualModeNode): boolean {
  return isFreelyPlacedNode(node) && node.common.modificationFlags.movable;
}

export function withSidesSwapped(nodes: NodeMap, area: UserEditableAreaNode): NodeMap {
  const distance = regionForPosition('Right', area)?.x ?? 0;
  const { nodesLeft, nodesRight } = splitAreaNodesBySide(nodes, area);
  const moved = (all: readonly ManualModeNode[], way: number) =>
    all.filter(isMovableContent).map((node) => movedBy(node, way));
  return withNodes(nodes, [...moved(nodesLeft, distance), ...moved(nodesRight, -distance)]);
}

/** Those of the halves, each for the other one; none where one lies behind both. */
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
export function withoutContent(nodes: NodeMap, pageId: string, side: PageSide): NodeMap {
  const removed = nodesOfPageSide(nodes, pageId, side).filter(
    (node) => node.common.modificationFlags.deletable && !isPageBackgroundNode(node),
  );
  return withoutNodes(nodes, new Set(removed.map(({ id }) => id)));
}
