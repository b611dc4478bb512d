/**
 * The browser's back button as a phone's: an entry of our own lies on top of the page's history,
 * and going back from it fires "backbutton". Chromium passes over entries that came without a
 * gesture of the customer, so the entry is laid with the first gesture, and returned to after each
 * back: the next press may come before another gesture.
 */
const GESTURES = ['click', 'pointerup', 'keydown'] as const;

let hasGuard = isGuard(history.state);

export function watchBackButton(): void {
  if (!hasGuard) waitForGesture();
  addEventListener('popstate', ({ state }) => {
    if (isGuard(state)) return;
    history.forward();
    document.dispatchEvent(new Event('backbutton', { cancelable: true }));
  });
}

/** Leaves the application for the page before it; without one the application stays. */
export function leaveApplication(): void {
  history.go(hasGuard ? -2 : -1);
}

function waitForGesture(): void {
  const gestures = new AbortController();
  const layGuard = () => {
    gestures.abort();
    history.pushState({ guard: true }, '');
    hasGuard = true;
  };
  for (const gesture of GESTURES) {
    addEventListener(gesture, layGuard, { capture: true, signal: gestures.signal });
  }
}

function isGuard(state: unknown): boolean {
  return typeof state === 'object' && state !== null && 'guard' in state;
}
