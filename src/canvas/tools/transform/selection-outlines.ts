import { Shape } from 'konva/lib/Shape';
import type { SceneNode } from '../../scene/scene-node';
import { themeColor } from '../../scene/theme-color';

const LINE_WIDTH = 2;

/** Lines around all selected nodes in one shape: hundreds of them would cost as much as the nodes. */
export function selectionOutlines(sceneNodes: readonly SceneNode[]): Shape {
  return new Shape({
    stroke: themeColor('--color-primary'),
    strokeWidth: LINE_WIDTH,
    listening: false,
    sceneFunc(context, shape) {
      context.beginPath();
      for (const { group } of sceneNodes) {
        const transform = group.getAbsoluteTransform();
        const [width, height] = [group.width(), group.height()];
        const corners = [
          { x: 0, y: 0 },
          { x: width, y: 0 },
          { x: width, y: height },
          { x: 0, y: height },
        ].map((corner) => transform.point(corner));
        corners.forEach(({ x, y }, index) =>
          index === 0 ? context.moveTo(x, y) : context.lineTo(x, y),
        );
        context.closePath();
      }
      context.strokeShape(shape);
    },
  });
}
