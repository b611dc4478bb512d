import { DestroyRef, effect, inject } from '@angular/core';
import type { XywhRect } from '@/core/geometry/geometry';
import { isPlaceholderNode } from '../document/node-kinds';
import type { SceneTool } from '../scene/scene';

export interface NodePosition extends XywhRect {
  readonly zIndex: number;
  readonly type: string;
}

/** Those who test the application from outside cannot look into a canvas. */
const published = globalThis as {
  nodePositions?: Record<string, NodePosition>;
  stagePosition?: XywhRect;
};

/** Tells the whole page of the browser where on it the nodes lie. */
export function positionProbeTool(kinds: readonly string[]): SceneTool {
  return (scene) => ({
    kinds,
    join({ id, group, node }) {
      const positions = (published.nodePositions ??= {});
      effect(() => {
        scene.view();
        const { x, y, width, height } = scene.stage.container().getBoundingClientRect();
        published.stagePosition = { x, y, width, height };
        const { common, custom } = node();
        const box = group.getClientRect();
        positions[id] = {
          ...box,
          x: x + box.x,
          y: y + box.y,
          zIndex: common.zIndex,
          type: isPlaceholderNode(node()) ? 'placeholder-resource' : custom.type,
        };
      });
      inject(DestroyRef).onDestroy(() => {
        // eslint-disable-next-line @typescript-eslint/no-dynamic-delete -- a plain object is what testers read
        delete positions[id];
      });
    },
  });
}
