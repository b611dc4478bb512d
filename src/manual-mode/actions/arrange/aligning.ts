import type { AnyNode } from '@/canvas/scene/scene-node';
import { rotatedBoundingSize } from '@/core/geometry/geometry';
import { type MM, Radian } from '@/core/geometry/units';
import { placedAt } from '../../document/node-changes';

export type AlignObjectsDirection = 'LEFT' | 'RIGHT' | 'CENTER' | 'TOP' | 'BOTTOM' | 'MIDDLE';
export type DistributeDirection = 'HORIZONTAL' | 'VERTICAL';

type Axis = 'x' | 'y';

/** An edge of the upright box around a node, or its middle. */
interface Edge {
  readonly axis: Axis;
  readonly side: -1 | 0 | 1;
}

const EDGES: Readonly<Record<AlignObjectsDirection, Edge>> = {
  LEFT: { axis: 'x', side: -1 },
  CENTER: { axis: 'x', side: 0 },
  RIGHT: { axis: 'x', side: 1 },
  TOP: { axis: 'y', side: -1 },
  MIDDLE: { axis: 'y', side: 0 },
  BOTTOM: { axis: 'y', side: 1 },
};

/** On the outermost of them, or in the middle between the outermost. */
export function alignNodes<Node extends AnyNode>(
  nodes: readonly Node[],
  direction: AlignObjectsDirection,
  isPageTurned = false,
): Node[] {
  const { axis, side } = isPageTurned ? turned(EDGES[direction]) : EDGES[direction];
  const offsetOf = (node: AnyNode) => (side * extentOf(node, axis)) / 2;
  const edges = nodes.map((node) => centerOf(node, axis) + offsetOf(node));
  const [first, last] = [Math.min(...edges), Math.max(...edges)];
  const target = { '-1': first, '0': (first + last) / 2, '1': last }[side];
  return nodes.map((node) => movedTo(node, axis, target - offsetOf(node)));
}

/** With equal gaps between the first and the last one, which stay where they are. */
export function distributeNodes<Node extends AnyNode>(
  nodes: readonly Node[],
  direction: DistributeDirection,
  isPageTurned = false,
): Node[] {
  const axis = (direction === 'HORIZONTAL') === isPageTurned ? 'y' : 'x';
  const sorted = nodes.toSorted((a, b) => centerOf(a, axis) - centerOf(b, axis));
  const [first, last] = [sorted[0], sorted.at(-1)];
  if (!first || !last) return [];
  const start = centerOf(first, axis) - extentOf(first, axis) / 2;
  const end = centerOf(last, axis) + extentOf(last, axis) / 2;
  const taken = sorted.reduce((sum, node) => sum + extentOf(node, axis), 0);
  const gap = (end - start - taken) / (nodes.length - 1);
  let next = start;
  return sorted.map((node) => {
    const extent = extentOf(node, axis);
    const center = next + extent / 2;
    next += extent + gap;
    return movedTo(node, axis, center);
  });
}

/** What customers see at the left of a page that is turned by 90° lies at its bottom. */
function turned({ axis, side }: Edge): Edge {
  return axis === 'x' ? { axis: 'y', side: -side as Edge['side'] } : { axis: 'x', side };
}

function centerOf({ common: { position } }: AnyNode, axis: Axis): number {
  return axis === 'x' ? position.centerX : position.centerY;
}

function extentOf({ common: { position, rotation } }: AnyNode, axis: Axis): number {
  const { width, height } = rotatedBoundingSize(position, Radian.fromDegree(rotation));
  return axis === 'x' ? width : height;
}

function movedTo<Node extends AnyNode>(node: Node, axis: Axis, center: number): Node {
  const moved = { [axis === 'x' ? 'centerX' : 'centerY']: center as MM };
  return placedAt(node, { ...node.common.position, ...moved });
}
