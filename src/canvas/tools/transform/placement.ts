import {
  type CenterRect,
  type CornerRect,
  type Point,
  rotatedBoundingSize,
} from '@/core/geometry/geometry';
import { inverseOf, rotationMatrix, transformPoint } from '@/core/geometry/matrix';
import {
  centerRectToCornerRect,
  cornerRectToXywhRect,
  rectIntersection,
} from '@/core/geometry/rectangles';
import { Degree, MM, Radian } from '@/core/geometry/units';
import type { NodeCommon } from '../../document/manual-mode-node';
import type { NodeGroup } from '../../scene/node-group';

/** Where a node lies, in the millimetres of what it lies on. */
export type Placement = Pick<NodeCommon, 'position' | 'rotation'>;

/** The side or corner of a node at which a handle is. */
export interface Side {
  readonly x: -1 | 0 | 1;
  readonly y: -1 | 0 | 1;
}

/** Nobody finds what was pulled together to less. */
const SHORTEST_SIDE = 5;
const QUARTER_TURN = 90;
/** Angles that are this close to a quarter turn become one. */
const TURN_TOLERANCE = 5;

/** Where a node is seen now; the document may not know that yet. */
export function placementOf(group: NodeGroup): Placement {
  const { x, y, width, height } = { ...group.position(), ...group.size() };
  return {
    position: { centerX: MM(x), centerY: MM(y), width: MM(width), height: MM(height) },
    rotation: Degree(group.rotation()),
  };
}

export function movedBy({ position, rotation }: Placement, { x, y }: Point): Placement {
  const { centerX, centerY } = position;
  return {
    rotation,
    position: { ...position, centerX: MM(centerX + x), centerY: MM(centerY + y) },
  };
}

export function turnedBy({ position, rotation }: Placement, angle: number): Placement {
  return { position, rotation: Degree(rotation + angle) };
}

/** The side opposite the handle stays where it is. */
export function stretchedBy(placement: Placement, side: Side, factor: Point): Placement {
  const { position, rotation } = placement;
  const [width, height] = [position.width * factor.x, position.height * factor.y];
  const way = transformPoint(rotationMatrix(rotation), {
    x: (side.x * (width - position.width)) / 2,
    y: (side.y * (height - position.height)) / 2,
  });
  const { position: moved } = movedBy(placement, way);
  return { rotation, position: { ...moved, width: MM(width), height: MM(height) } };
}

/** How a node grows when its handle is pulled so far. A corner keeps the ratio of the sides. */
export function growthBy({ position, rotation }: Placement, side: Side, way: Point): Point {
  const { width, height } = position;
  const { x, y } = transformPoint(inverseOf(rotationMatrix(rotation)), way);
  const growth = { x: side.x * x, y: side.y * y };
  const shortest = Math.min(SHORTEST_SIDE, width, height);
  if (side.x && side.y) {
    const factor = 1 + (growth.x * width + growth.y * height) / (width ** 2 + height ** 2);
    const both = Math.max(factor, shortest / Math.min(width, height));
    return { x: both, y: both };
  }
  return {
    x: Math.max(width + growth.x, shortest) / width,
    y: Math.max(height + growth.y, shortest) / height,
  };
}

export function toNearQuarterTurn(angle: number): number {
  const quarter = Math.round(angle / QUARTER_TURN) * QUARTER_TURN;
  return Math.abs(angle - quarter) < TURN_TOLERANCE ? quarter : angle;
}

/** The upright box around a node. */
export function boxAround({ position, rotation }: Placement): CenterRect<MM> {
  return { ...position, ...rotatedBoundingSize(position, Radian.fromDegree(rotation)) };
}

export function cornersAround(placement: Placement): CornerRect<MM> {
  return centerRectToCornerRect(boxAround(placement));
}

/** Whether a part of one node lies over the other, by more than a hair. */
export function overlap(one: Placement, other: Placement): boolean {
  const shared = rectIntersection(cornersAround(one), cornersAround(other));
  if (!shared) return false;
  const { width, height } = cornerRectToXywhRect(shared);
  return Math.round(width * height) > 0;
}

export function boxAroundAll(placements: readonly Placement[]): CenterRect<MM> {
  const boxes = placements.map(boxAround);
  const left = Math.min(...boxes.map(({ centerX, width }) => centerX - width / 2));
  const right = Math.max(...boxes.map(({ centerX, width }) => centerX + width / 2));
  const top = Math.min(...boxes.map(({ centerY, height }) => centerY - height / 2));
  const bottom = Math.max(...boxes.map(({ centerY, height }) => centerY + height / 2));
  return {
    centerX: MM((left + right) / 2),
    centerY: MM((top + bottom) / 2),
    width: MM(right - left),
    height: MM(bottom - top),
  };
}
