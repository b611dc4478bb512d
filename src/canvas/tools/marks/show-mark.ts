import { effect, inject, type Type, untracked, type WritableSignal } from '@angular/core';
import type { Point } from '@/core/geometry/geometry';
import { PopupPortalService } from '@/ui/popup/popup-portal-service';
import type { SceneNode } from '../../scene/scene-node';

export const MARK_SIZE = 44;

export interface MarkOptions<Data> {
  readonly component: Type<{ readonly data: WritableSignal<Data | undefined> }>;
  readonly data: Data;
  readonly isShown: () => boolean;
  /** On the stage, at the right under the mark. */
  readonly place: () => Point;
}

/** Shows a small component over a node as long as there is something to say about it. */
export function showMark<Data>({ scene }: SceneNode, options: MarkOptions<Data>): void {
  const popups = inject(PopupPortalService);
  const container = scene.stage.container();
  const rectangle = () => {
    const { x, y } = options.place();
    const canvas = container.getBoundingClientRect();
    return { x: canvas.x + x - MARK_SIZE, y: canvas.y + y, width: MARK_SIZE, height: 0 };
  };
  effect((onCleanup) => {
    if (!options.isShown()) return;
    const { component, data } = options;
    const popup = untracked(() =>
      popups.addPopup(component, data, rectangle, 'top-start', container, container),
    );
    onCleanup(() => popup.destroy());
  });
}
