import { partition } from 'es-toolkit';
import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { isFreelyPlacedNode } from '@/canvas/document/node-kinds';
import { type PageAndArea, pageChildren } from '@/canvas/document/page-nodes';
import { arraysEqual } from '@/core/util/arrays';
import { applyNodeChangesToArea, withNodes } from '../../document/node-changes';

/**
 * Changes the drawing order of what lies on a page. Takes all of that, in the order of the page,
 * and the ids of those to be moved; answers the moved nodes and those that make room for them.
 */
export type Restack = (
  children: readonly ManualModeNode[],
  ids: readonly string[],
) => ManualModeNode[];

export const bringToFront: Restack = (children, ids) => {
  const top = stackOf(children).at(-1)?.common.zIndex ?? 0;
  return numberedFrom(top + 1, sortedByZIndex(children.filter(({ id }) => ids.includes(id))));
};

export const bringToBack: Restack = (children, ids) => {
  const bottom = stackOf(children)[0]?.common.zIndex ?? 0;
  const moved = sortedByZIndex(children.filter(({ id }) => ids.includes(id)));
  return numberedFrom(bottom - moved.length, moved);
};

/** As one block above the next node that lies over all of them. */
export const bringForward: Restack = (children, ids) => {
  const [moved, others] = partition(stackOf(children), ({ id }) => ids.includes(id));
  const top = moved.at(-1)?.common.zIndex ?? 0;
  const next = others.find(({ common }) => common.zIndex > top)?.common.zIndex ?? top;
  const [below, above] = partition(others, ({ common }) => common.zIndex <= next);
  return moved.length > 0 ? numberedFrom(0, [...below, ...moved, ...above]) : [];
};

/** As one block below the next node that lies under all of them. */
export const bringBackward: Restack = (children, ids) => {
  const [moved, others] = partition(stackOf(children), ({ id }) => ids.includes(id));
  const bottom = moved[0]?.common.zIndex ?? 0;
  const next = others.findLast(({ common }) => common.zIndex < bottom)?.common.zIndex ?? bottom;
  const [below, above] = partition(others, ({ common }) => common.zIndex < next);
  return moved.length > 0 ? numberedFrom(0, [...below, ...moved, ...above]) : [];
};

/** Moves nothing where all would lie above and below each other as before. */
export const onlyIfSeen =
  (restack: Restack): Restack =>
  (children, ids) => {
    const moved = restack(children, ids);
    const after = new Map(moved.map((node) => [node.id, node]));
    const order = (nodes: readonly ManualModeNode[]) => sortedByZIndex(nodes).map(({ id }) => id);
    const isSeen = !arraysEqual(
      order(children),
      order(children.map((node) => after.get(node.id) ?? node)),
    );
    return isSeen ? moved : [];
  };

/** The document with new nodes on a page, above all others there. */
export function withNodesInFront(
  nodes: NodeMap,
  { page, userEditableArea }: PageAndArea,
  added: readonly ManualModeNode[],
): NodeMap {
  const placed = applyNodeChangesToArea(nodes, userEditableArea.id, { upsert: added, deleted: [] });
  const ids = added.map(({ id }) => id);
  return withNodes(placed, bringToFront(pageChildren(placed, page.id), ids));
}

/** Backgrounds and calendar grids keep their places below and above all others. */
function stackOf(children: readonly ManualModeNode[]): ManualModeNode[] {
  return sortedByZIndex(children.filter(isFreelyPlacedNode));
}

function sortedByZIndex(nodes: readonly ManualModeNode[]): ManualModeNode[] {
  return nodes.toSorted((a, b) => a.common.zIndex - b.common.zIndex);
}

function numberedFrom(first: number, nodes: readonly ManualModeNode[]): ManualModeNode[] {
  return nodes.map((node, index) => {
    const zIndex = first + index;
    return node.common.zIndex === zIndex ? node : { ...node, common: { ...node.common, zIndex } };
  });
}
