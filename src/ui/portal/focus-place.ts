/** Remembers where the focus is; the answered function gives it back if it got lost since. */
export function rememberFocus(document: Document): () => void {
  const place = document.activeElement;
  return () => {
    const isLost = !document.activeElement || document.activeElement === document.body;
    if (isLost && place instanceof HTMLElement) place.focus({ preventScroll: true });
  };
}
