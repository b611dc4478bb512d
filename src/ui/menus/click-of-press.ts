/** Browsers send the click of a press a moment after the pointer is released. */
const CLICK_DELAY = 400;

/**
 * What is pressed may be gone when the click of the same press follows. The click would then hit
 * whatever lay beneath; this keeps it away.
 */
export function keepClickOfPress(pressed: Element): void {
  const document = pressed.ownerDocument;
  const listening = new AbortController();
  const { signal } = listening;
  const stop = (click: Event): void => {
    if (pressed.isConnected) return;
    click.preventDefault();
    click.stopImmediatePropagation();
  };
  const end = (): void => void setTimeout(() => listening.abort(), CLICK_DELAY);
  document.addEventListener('click', stop, { capture: true, once: true, signal });
  document.addEventListener('pointerup', end, { capture: true, signal });
  document.addEventListener('pointercancel', end, { capture: true, signal });
}
