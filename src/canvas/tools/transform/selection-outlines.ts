import { Shape } from 'konva/lib/Shape';
import type { Point, XywhRect } from '@/core/geometry/geometry';
import type { SceneNode } from '../../scene/scene-node';
import { themeColor } from '../../scene/theme-color';

const LINE_WIDTH = 2;

/** Lines around all selected nodes in one shape: hundreds of them would cost as much as the nodes. */
export class SelectionOutlines extends Shape {
  constructor(private readonly sceneNodes: readonly SceneNode[]) {
    super({
      stroke: themeColor('--color-primary'),
      strokeWidth: LINE_WIDTH,
      listening: false,
      sceneFunc: (context, shape) => {
        context.beginPath();
        for (const corners of this.cornersOfNodes()) {
          corners.forEach(({ x, y }, index) =>
            index === 0 ? context.moveTo(x, y) : context.lineTo(x, y),
          );
          context.closePath();
        }
        context.strokeShape(shape);
      },
    });
  }

  override getSelfRect(): XywhRect {
    const corners = this.cornersOfNodes().flat();
    const [xs, ys] = [corners.map(({ x }) => x), corners.map(({ y }) => y)];
    const [x, y] = [Math.min(...xs), Math.min(...ys)];
    return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
  }

  private cornersOfNodes(): readonly (readonly Point[])[] {
    return this.sceneNodes.map(({ group }) => {
      const transform = group.getAbsoluteTransform();
      const [width, height] = [group.width(), group.height()];
      return [
        { x: 0, y: 0 },
        { x: width, y: 0 },
        { x: width, y: height },
        { x: 0, y: height },
      ].map((corner) => transform.point(corner));
    });
  }
}
