import { CancellablePromise } from './promises';

export class TimeoutException extends Error {
  constructor(milliseconds: number) {
    super(`timeout reached after ${milliseconds}ms`);
  }
}

/** Never settles once it is cancelled. */
export function sleep(milliseconds: number): CancellablePromise<void> {
  return CancellablePromise.create((token, resolve) => {
    const timer = setTimeout(resolve, milliseconds);
    token.onCancel(() => clearTimeout(timer));
  });
}

export async function raceWithTimeout<T>(
  milliseconds: number,
  promise: PromiseLike<T>,
): Promise<T> {
  const timeout = sleep(milliseconds);
  const reachTimeout = async () => {
    await timeout;
    if (promise instanceof CancellablePromise) promise.cancel();
    throw new TimeoutException(milliseconds);
  };
  try {
    return await Promise.race([promise, reachTimeout()]);
  } finally {
    timeout.cancel();
  }
}

/** Runs once, with the latest arguments, when the calls have paused for the given time. */
export function debounce<Args extends readonly unknown[]>(
  run: (...args: Args) => void,
  milliseconds: number,
): (...args: Args) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args) => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...args), milliseconds);
  };
}

export function waitForIdle(timeout: number): Promise<void> {
  return new Promise((resolve) => {
    // Some web views have no idle callback.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout });
    else setTimeout(resolve, Math.min(timeout, 1));
  });
}

export function nextAnimationFrame(): Promise<void> {
  return new Promise((resolve) => requestAnimationFrame(() => resolve()));
}

/** Answers the function that stops the repetition. */
export function repeatWithDecreasingInterval(
  run: () => void,
  firstDelay: number,
  minimumDelay: number,
  step: number,
): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const schedule = (delay: number) => {
    timer = setTimeout(() => {
      schedule(Math.max(delay - step, minimumDelay));
      run();
    }, delay);
  };
  schedule(firstDelay);
  return () => clearTimeout(timer);
}
