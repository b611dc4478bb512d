import { DestroyRef, inject, type WritableSignal } from '@angular/core';
import type { XywhRect } from '@/core/geometry/geometry';
import type { SceneTool } from '../scene/scene';

/** Tells with every frame where on the canvas the page lies, for what stands beside it. */
export function pageFrameTool(frame: WritableSignal<XywhRect | undefined>): SceneTool {
  return ({ layer }) => ({
    kinds: ['page'],
    join({ group }) {
      const tell = () => frame.set(group.getClientRect());
      layer.on('draw', tell);
      inject(DestroyRef).onDestroy(() => layer.off('draw', tell));
    },
  });
}
