import type { Group } from 'konva/lib/Group';
import { Shape, type ShapeConfig } from 'konva/lib/Shape';
import { drawSharply } from '@/core/dom/canvas';
import { roundSize, scaleSize, type Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';

/** Fills a group, whatever size that has now, and is drawn with the origin in its middle. */
export function frameShape(
  group: Group,
  draw: (context: CanvasRenderingContext2D, size: Size) => void,
  config: ShapeConfig = {},
): Shape {
  return new Shape({
    ...config,
    sceneFunc: ({ _context: context }) => {
      const size = group.size();
      context.translate(size.width / 2, size.height / 2);
      draw(context, size);
    },
    hitFunc: (context, shape) => {
      context.beginPath();
      context.rect(0, 0, group.width(), group.height());
      context.fillStrokeShape(shape);
    },
    selfRectFunc: () => ({ x: 0, y: 0, ...group.size() }),
  });
}

/** Stretches a picture over a frame around the origin. */
export function drawOver(
  context: CanvasRenderingContext2D,
  picture: ImageBitmap,
  { width, height }: Size,
): void {
  drawSharply(context, picture, { x: -width / 2, y: -height / 2, width, height });
}

/** In whole pixels of the screen, which has more of them than the canvas has units. */
export function onScreen(size: Size): Size<PX> {
  return scaleSize(roundSize(size), devicePixelRatio);
}
