import type { Group } from 'konva/lib/Group';
import { Rect } from 'konva/lib/shapes/Rect';
import { TOUCH_TARGET } from '../scene/node-layer';

export const HAS_THUMBS = matchMedia('(any-pointer: coarse)').matches;

/** What can be hit easily, in pixels of the screen. Thumbs need more room than a mouse. */
export const TARGET_SIZE = HAS_THUMBS ? 44 : 28;

/** Lets customers hit a small node also a little beside it. */
export function widenTarget(group: Group): void {
  const target = new Rect({ name: TOUCH_TARGET });
  target.hitFunc((context) => {
    const { x, y } = group.getAbsoluteScale();
    const width = Math.max(group.width(), TARGET_SIZE / x);
    const height = Math.max(group.height(), TARGET_SIZE / y);
    context.beginPath();
    context.rect((group.width() - width) / 2, (group.height() - height) / 2, width, height);
    context.closePath();
    context.fillShape(target);
  });
  group.add(target);
}
