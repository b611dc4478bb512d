/**
 * The browser's back button as a phone's: an entry of our own lies on top of the page's history,
 * and going back from it fires "backbutton". Chromium passes over entries that came without a
 * gesture of the customer, so the entry is laid with the first gesture, and again after each back.
 */
const GESTURES = ['click', 'pointerup', 'keydown'] as const;

const isGuard = (state: unknown): boolean =>
  typeof state === 'object' && state !== null && 'guard' in state;

export function watchBackButton(): void {
  waitForGesture();
  addEventListener('popstate', ({ state }) => {
    if (isGuard(state)) return;
    waitForGesture();
    document.dispatchEvent(new Event('backbutton', { cancelable: true }));
  });
}

/** Leaves the application for the page before it; without one the application stays. */
export function leaveApplication(): void {
  history.go(isGuard(history.state) ? -2 : -1);
}

function waitForGesture(): void {
  const gestures = new AbortController();
  const layGuard = () => {
    gestures.abort();
    if (!isGuard(history.state)) history.pushState({ guard: true }, '');
  };
  for (const gesture of GESTURES) {
    addEventListener(gesture, layGuard, { capture: true, signal: gestures.signal });
  }
}
