import { sortBy } from 'es-toolkit';
import { type GridNode, type GridNodeMap, isGridContentNode } from './grid-nodes';

type Order = readonly string[];
/** Brings one of them to another place. */
export type Move = (order: Order, index: number) => Order;

export const bringToFront: Move = (order, index) => movedTo(order, index, order.length - 1);
export const bringForward: Move = (order, index) => movedTo(order, index, index + 1);
export const bringBackward: Move = (order, index) => movedTo(order, index, Math.max(index - 1, 0));
export const bringToBack: Move = (order, index) => movedTo(order, index, 0);

/** Moves one after the other; all that a grid consists of is numbered anew. */
export function restacked(nodes: GridNodeMap, ids: readonly string[], move: Move): GridNode[] {
  const content = [...nodes.values()].filter(isGridContentNode);
  let order: Order = sortBy(content, [({ common }) => common.zIndex]).map(({ id }) => id);
  for (const id of ids) {
    const index = order.indexOf(id);
    if (index !== -1) order = move(order, index);
  }
  return content.map((node) => ({
    ...node,
    common: { ...node.common, zIndex: order.indexOf(node.id) },
  }));
}

function movedTo(order: Order, from: number, to: number): Order {
  const others = order.toSpliced(from, 1);
  return others.toSpliced(to, 0, ...order.slice(from, from + 1));
}
