import { effect, type Signal } from '@angular/core';
import { range } from 'es-toolkit';
import { Group } from 'konva/lib/Group';
import { Line } from 'konva/lib/shapes/Line';
import type { Size } from '@/core/geometry/geometry';
import { MM, type PPI, PX } from '@/core/geometry/units';
import { sortByZIndex, Z_INDEX } from '../scene/node-group';
import type { SceneTool } from '../scene/scene';

export interface PageGrid {
  readonly gridEnabled: boolean;
  readonly spaceInMM: MM;
  readonly gridColor: string;
  readonly inForeground: boolean;
}

export interface GridOptions {
  readonly grid: Signal<PageGrid>;
  /** In which the product is printed; without it there is no grid. */
  readonly renderResolution: Signal<PPI | undefined>;
}

const LINE_WIDTH = MM(0.3);

/** Draws a grid over or under all that lies on the area of a page. */
export function gridTool({ grid, renderResolution }: GridOptions): SceneTool {
  return () => ({
    kinds: ['user-editable-area'],
    join(sceneNode) {
      const lines = new Group({ name: 'grid-container', listening: false });
      sceneNode.group.add(lines);
      effect(() => {
        const { gridEnabled, spaceInMM, gridColor, inForeground } = grid();
        const resolution = renderResolution();
        lines.destroyChildren();
        if (gridEnabled && resolution) {
          const spacing = wholePixels(spaceInMM, resolution);
          lines.add(...gridLines(sceneNode.node().common.position, spacing, gridColor));
        }
        // Even over the month of a calendar, or just above what has no place in the order.
        const zIndex = inForeground ? Infinity : Number.MIN_SAFE_INTEGER + 1;
        lines.setAttr(Z_INDEX, zIndex);
        sortByZIndex(sceneNode.group);
        sceneNode.requestDraw();
      });
    },
  });
}

/** The same distance or a little more, so that it is printed as whole pixels. */
function wholePixels(length: MM, resolution: PPI): MM {
  return MM.fromPX(PX(Math.ceil(PX.fromMM(length, resolution))), resolution);
}

function gridLines({ width, height }: Size, spacing: MM, stroke: string): Line[] {
  const look = { stroke, strokeWidth: LINE_WIDTH };
  return [
    ...gridPositions(width, spacing).map((x) => new Line({ ...look, points: [x, 0, x, height] })),
    ...gridPositions(height, spacing).map((y) => new Line({ ...look, points: [0, y, width, y] })),
  ];
}

/** One line goes through the middle, the others lie around it. */
export function gridPositions(length: number, spacing: number): number[] {
  const count = Math.floor(length / spacing);
  const first = length / 2 - Math.floor(count / 2) * spacing;
  return range(count + 1).map((index) => first + index * spacing);
}
