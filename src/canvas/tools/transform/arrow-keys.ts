import { DestroyRef, inject } from '@angular/core';
import hotkeys from 'hotkeys-js';
import type { Point } from '@/core/geometry/geometry';
import { gestureBegins, gestureEnds } from '../open-gestures';
import { movedBy } from './placement';
import type { SelectedNodes } from './selected-nodes';

const STEPS: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};
const KEYS = 'left,right,up,down';

/** Moves what is selected by a pixel of the screen with each stroke. Releasing the key ends it. */
export function moveByArrowKeys(selected: SelectedNodes, scope: string): void {
  let way: Point | undefined;
  const end = () => {
    gestureEnds(end);
    if (way) void selected.end();
    way = undefined;
  };
  const move = (step: Point) => {
    if (!way) {
      selected.begin();
      gestureBegins(end);
    }
    const sum = { x: (way?.x ?? 0) + step.x, y: (way?.y ?? 0) + step.y };
    way = sum;
    selected.show((start) => movedBy(start, sum));
  };
  const onKey = (event: KeyboardEvent) => {
    const step = STEPS[event.key];
    if (event.type === 'keyup') end();
    else if (step && selected.areMovable() && (way || !selected.isMoving())) {
      event.preventDefault();
      move(selected.wayOnPage(step));
    }
  };
  hotkeys(KEYS, { scope, keyup: true }, onKey);
  window.addEventListener('blur', end);
  inject(DestroyRef).onDestroy(() => {
    end();
    hotkeys.unbind(KEYS, scope, onKey);
    window.removeEventListener('blur', end);
  });
}
