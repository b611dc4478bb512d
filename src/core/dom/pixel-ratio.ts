/**
 * Calls back when the page has other pixels than before: its window came to another screen, or the
 * browser zooms it. Follows until the answered function is called.
 */
export function followPixelRatio(changed: () => void): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  const follow = (): void => {
    const sameRatio = matchMedia(`(resolution: ${devicePixelRatio}dppx)`);
    const tell = (): void => {
      follow();
      changed();
    };
    sameRatio.addEventListener('change', tell, { once: true, signal });
  };
  follow();
  return () => listening.abort();
}
