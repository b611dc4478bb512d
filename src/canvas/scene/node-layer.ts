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
    if (!(group instanceof NodeGroup) || group.covers(point)) return shape;
    return neighbourAt(group, point) ?? shape;
  }
}

function neighbourAt(small: NodeGroup, point: Point): Shape | undefined {
  const isMeant = (group: NodeGroup) => group.covers(point) && !liesOn(small, group);
  const siblings = small.getParent()?.children ?? [];
  const touched = siblings.filter((each) => each instanceof NodeGroup).findLast(isMeant);
  return touched?.findOne<Shape>(`.${TOUCH_TARGET}`);
}

/** What only overlaps a little lies beside it. */
function liesOn(small: NodeGroup, other: NodeGroup): boolean {
  const box = small.getClientRect();
  const core = insetRect(box, Math.min(box.width, box.height) / 4);
  const otherBox = other.getClientRect();
  return !!rectIntersection(xywhRectToCornerRect(core), xywhRectToCornerRect(otherBox));
}
