import { DestroyRef, effect, inject, type Signal, signal } from '@angular/core';
import type { SceneTool } from '../scene/scene';

export interface CursorOptions {
  readonly kinds: readonly string[];
  readonly isSwapping: Signal<boolean>;
  /** Then the page can be pulled along. */
  readonly isPageZoomed: Signal<boolean>;
}

/** Shows by the cursor what a click would do. Handles have cursors of their own. */
export function cursorTool({ kinds, isSwapping, isPageZoomed }: CursorOptions): SceneTool {
  return ({ stage }) => {
    const isOverNode = signal(false);
    effect(() => {
      const beside = isPageZoomed() ? 'grab' : 'default';
      const usual = isOverNode() ? 'pointer' : beside;
      stage.container().style.cursor = isSwapping() ? 'grabbing' : usual;
    });
    return {
      kinds,
      join({ group }) {
        group.on('mouseenter', () => isOverNode.set(true));
        group.on('mouseleave', () => isOverNode.set(false));
        inject(DestroyRef).onDestroy(() => isOverNode.set(false));
      },
    };
  };
}
