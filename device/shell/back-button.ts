/**
 * The browser's back button as a phone's: an entry of our own lies on top of the page's history,
 * and going back from it fires "backbutton". Chromium passes over entries that came without a
 * gesture of the customer, so a gesture lays the entry, and each back returns to it before it
 * counts: the next press may come before another gesture.
 */
export function watchBackButton(): void {
  for (const gesture of ['click', 'pointerup', 'keydown']) {
    addEventListener(gesture, layGuard, { capture: true });
  }
  addEventListener('popstate', ({ state }) => {
    if (isGuard(state)) document.dispatchEvent(new Event('backbutton', { cancelable: true }));
    else history.forward();
  });
}

/** Leaves the application for the page before it; without one the application stays. */
export function leaveApplication(): void {
  history.go(isGuard(history.state) ? -2 : -1);
}

function layGuard(): void {
  if (!isGuard(history.state)) history.pushState({ guard: true }, '');
}

function isGuard(state: unknown): boolean {
  return typeof state === 'object' && state !== null && 'guard' in state;
}
