import type { WritableSignal } from '@angular/core';
import type { XywhRect } from '@/core/geometry/geometry';
import { overlayOf } from '../scene/overlay-layer';
import type { SceneTool } from '../scene/scene';
import { HandleFrame } from './transform/handle-frame';
import { SelectionOutlines } from './transform/selection-outlines';

/** Tells with every frame where on the canvas the selected nodes lie, a single one with its handles. */
export function selectionFrameTool(frame: WritableSignal<XywhRect | undefined>): SceneTool {
  return (scene) => {
    const overlay = overlayOf(scene);
    overlay.on('draw', () => {
      const marks = overlay.getChildren();
      const mark =
        marks.find((each) => each instanceof SelectionOutlines) ??
        marks.find((each) => each instanceof HandleFrame);
      frame.set(mark?.getClientRect());
    });
    return undefined;
  };
}
