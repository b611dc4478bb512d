import { DestroyRef, inject, type Signal, signal } from '@angular/core';
import { debounce } from '@/core/async/timing';

/** In pixels for each millisecond. */
const FAST = 1.5;
const RESTS_AFTER = 100;
/** A busy page tells of several movements at the same moment. */
const SHORTEST_FRAME = 8;

/**
 * Whether an element scrolls so fast that nobody can tell what passes by. A single jump does not
 * count. To be called in an injection context.
 */
export function followFastScroll(element: HTMLElement): Signal<boolean> {
  const isFast = signal(false);
  const rest = debounce(() => isFast.set(false), RESTS_AFTER);
  let last = { top: 0, time: -Infinity };
  const follow = ({ timeStamp: time }: Event): void => {
    const top = element.scrollTop;
    const passed = time - last.time;
    if (
      passed < RESTS_AFTER &&
      Math.abs(top - last.top) > FAST * Math.max(passed, SHORTEST_FRAME)
    ) {
      isFast.set(true);
      rest();
    }
    last = { top, time };
  };
  element.addEventListener('scroll', follow, { passive: true });
  inject(DestroyRef).onDestroy(() => element.removeEventListener('scroll', follow));
  return isFast.asReadonly();
}
