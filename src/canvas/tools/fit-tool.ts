import { effect, type Signal, untracked } from '@angular/core';
import type { Degree } from '@/core/geometry/units';
import type { NodeGroup } from '../scene/node-group';
import type { Scene, SceneTool } from '../scene/scene';

export interface FitOptions {
  readonly kind: 'page' | 'user-editable-area' | 'component-group-editor';
  /** In pixels, on every side. */
  readonly margin?: number;
  /** By how much the customer has turned the page to look at it. */
  readonly rotation?: Signal<Degree>;
}

/** Keeps the page or its area in the middle of the canvas, as large as there is room. */
export function fitTool({ kind, margin = 0, rotation }: FitOptions): SceneTool {
  return (scene) => ({
    kinds: [kind],
    join({ group, node }) {
      let viewChanges = () => scene.viewRests();
      effect(() => {
        scene.shownNode();
        node();
        scene.size();
        fit(scene, group, margin, rotation?.() ?? 0);
        untracked(viewChanges);
        viewChanges = () => scene.viewMoves();
      });
    },
  });
}

function fit({ layer, size }: Scene, group: NodeGroup, margin: number, rotation: number): void {
  const { width, height } = size();
  // A canvas that is hidden for a while keeps what it shows.
  if (width <= 2 * margin || height <= 2 * margin) return;
  layer.setAttrs({ x: 0, y: 0, scaleX: 1, scaleY: 1, rotation });
  const box = group.getClientRect({ relativeTo: layer.getStage() });
  const scale = Math.min((width - 2 * margin) / box.width, (height - 2 * margin) / box.height);
  // Between two pixels the edges of the page would be blurred.
  const left = Math.round((width - scale * box.width) / 2);
  const top = Math.round((height - scale * box.height) / 2);
  layer.setAttrs({
    x: left - scale * box.x,
    y: top - scale * box.y,
    scaleX: scale,
    scaleY: scale,
  });
  layer.batchDraw();
}
