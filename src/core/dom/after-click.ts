/**
 * What moves under a button while it is pressed makes the click miss it. So this waits until a click
 * that has begun is over; without one it runs at once.
 */
export function afterClick(run: () => void): void {
  if (!document.querySelector(':active')) return run();
  const ended = new AbortController();
  const end = (): void => {
    ended.abort();
    // The click itself comes right after the button is up.
    setTimeout(run);
  };
  // A finger is up before its tap moves the focus; only the mouse events that imitate it follow.
  for (const event of ['pointerup', 'mouseup', 'pointercancel', 'dragend']) {
    window.addEventListener(event, end, { capture: true, signal: ended.signal });
  }
}
