import { minBy } from 'es-toolkit';
import { Layer } from 'konva/lib/Layer';
import type { Shape } from 'konva/lib/Shape';
import type { Point } from '@/core/geometry/geometry';
import { insetRect, rectIntersection, xywhRectToCornerRect } from '@/core/geometry/rectangles';
import { NodeGroup } from './node-group';

/** The name of the shape by which a node is touched, a small one also from beside it. */
export const TOUCH_TARGET = 'touch-target';

/** Holds the nodes of a scene. Whoever touches one means it, however close a small one lies. */
export class NodeLayer extends Layer {
  override getIntersection(point: Point): Shape | null {
    const shape = super.getIntersection(point);
    const group = shape?.hasName(TOUCH_TARGET) && shape.getParent();
    return (group instanceof NodeGroup && targetOfNearer(group, point)) || shape;
  }
}

/** Of a neighbour that lies nearer to the point, or even under it. */
function targetOfNearer(touched: NodeGroup, point: Point): Shape | undefined {
  const distance = touched.distanceTo(point);
  if (distance === 0) return undefined;
  const siblings = touched.getParent()?.children ?? [];
  const nearer = siblings
    .filter((each) => each instanceof NodeGroup)
    .filter((each) => each.distanceTo(point) < distance && !liesOn(touched, each))
    .filter((each) => targetOf(each)?.intersects(point));
  const inFrontFirst = nearer.toReversed();
  const nearest = minBy(inFrontFirst, (each) => each.distanceTo(point));
  return nearest && targetOf(nearest);
}

const targetOf = (group: NodeGroup) => group.findOne<Shape>(`.${TOUCH_TARGET}`);

/** What only overlaps a little lies beside it. */
function liesOn(small: NodeGroup, other: NodeGroup): boolean {
  const box = small.getClientRect();
  const core = insetRect(box, Math.min(box.width, box.height) / 4);
  const otherBox = other.getClientRect();
  return !!rectIntersection(xywhRectToCornerRect(core), xywhRectToCornerRect(otherBox));
}
