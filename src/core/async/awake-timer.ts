const BEAT = 500;

/**
 * For waits that end in "nothing has come". A phone that was locked makes all timers due at once, before
 * any answer is looked at, so only time in which the page is awake counts. Answers how to stop it.
 */
export function startAwakeTimer(milliseconds: number, onEnd: () => void): () => void {
  let remaining = milliseconds;
  const timer = setInterval(() => {
    remaining -= BEAT;
    if (remaining > 0) return;
    clearInterval(timer);
    onEnd();
  }, BEAT);
  return () => clearInterval(timer);
}
