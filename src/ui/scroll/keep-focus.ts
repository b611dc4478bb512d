import { DestroyRef, DOCUMENT, inject } from '@angular/core';
import { minBy } from 'es-toolkit';
import { debounce } from '@/core/async/timing';
import { distance } from '@/core/geometry/geometry';
import { isFocusLost } from '../portal/focus-place';

/** In ms without scrolling. */
const STILL_AFTER = 100;

/**
 * Long lists take out of the page what is removed or far from the window, and the focus with it.
 * Once the list is still, that one of the given elements gets it which is nearest to where it was on
 * screen.
 */
export function keepFocusIn(list: HTMLElement, elements: () => Iterable<HTMLElement>): void {
  const document = inject(DOCUMENT);
  let focused: Element | undefined;
  let place = new DOMRect();
  list.addEventListener('focusin', ({ target }) => {
    const element = (focused = target as Element);
    const measure = () => {
      if (element === focused && element.isConnected) place = element.getBoundingClientRect();
    };
    measure();
    // The list may still scroll to it.
    requestAnimationFrame(measure);
  });
  // An element that is just being taken out is told so, too.
  list.addEventListener('focusout', () =>
    queueMicrotask(() => {
      if (focused?.isConnected && focused !== document.activeElement) focused = undefined;
    }),
  );
  const passOn = debounce(() => {
    if (!focused || focused.isConnected) return;
    focused = undefined;
    if (isFocusLost(document)) nearestTo(place, elements())?.focus({ preventScroll: true });
  }, STILL_AFTER);
  const observer = new MutationObserver(passOn);
  observer.observe(list, { childList: true, subtree: true });
  document.addEventListener('scroll', passOn, { capture: true, passive: true });
  inject(DestroyRef).onDestroy(() => {
    observer.disconnect();
    document.removeEventListener('scroll', passOn, { capture: true });
  });
}

export function nearestTo<Each extends Element>(
  place: DOMRect,
  elements: Iterable<Each>,
): Each | undefined {
  const middle = middleOf(place);
  return minBy([...elements], (element) =>
    distance(middleOf(element.getBoundingClientRect()), middle),
  );
}

const middleOf = ({ x, y, width, height }: DOMRect) => ({ x: x + width / 2, y: y + height / 2 });
