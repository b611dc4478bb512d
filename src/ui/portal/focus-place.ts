/** No element has it, or only one that an open dialog covers. */
export function isFocusLost({ activeElement, body }: Document): boolean {
  return !activeElement || activeElement === body || activeElement.closest('[inert]') !== null;
}

/** Remembers where the focus is; the answered function gives it back if it got lost since. */
export function rememberFocus(document: Document): () => void {
  const place = document.activeElement;
  return () => {
    if (isFocusLost(document) && place instanceof HTMLElement) place.focus({ preventScroll: true });
  };
}
