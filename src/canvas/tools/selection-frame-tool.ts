import type { WritableSignal } from '@angular/core';
import type { XywhRect } from '@/core/geometry/geometry';
import { overlayOf } from '../scene/overlay-layer';
import type { SceneTool } from '../scene/scene';
import { HandleFrame } from './transform/handle-frame';

/** Tells with every frame where on the canvas the only selected node lies, with all its handles. */
export function selectionFrameTool(frame: WritableSignal<XywhRect | undefined>): SceneTool {
  return (scene) => {
    const overlay = overlayOf(scene);
    overlay.on('draw', () => {
      const handles = overlay.getChildren().find((each) => each instanceof HandleFrame);
      frame.set(handles?.abilities.isAlone ? handles.getClientRect() : undefined);
    });
    return undefined;
  };
}
