import { sleep } from './timing';

export interface RetryOptions {
  /** How often to try again after the first attempt. */
  readonly times: number;
  /** In milliseconds, before each new attempt. */
  readonly pause?: number;
  readonly isRecoverable?: (error: unknown) => boolean;
}

/** @public */
export async function retry<Args extends readonly unknown[], T>(
  run: (...args: Args) => T | Promise<T>,
  { times, pause, isRecoverable = () => true }: RetryOptions,
  ...args: Args
): Promise<{ readonly retries: number; readonly result: T }> {
  for (let retries = 0; ; retries++) {
    try {
      return { retries, result: await run(...args) };
    } catch (error) {
      if (retries >= times || !isRecoverable(error)) throw error;
    }
    if (pause) await sleep(pause);
  }
}

/** Creates a value when it is first needed. A failed attempt is made again by the next call. */
export function lazyAsyncOnce<T>(create: () => Promise<T>): () => Promise<T> {
  let stored: { readonly value: T } | undefined;
  return async () => {
    if (stored) return stored.value;
    const value = await create();
    stored ??= { value };
    return stored.value;
  };
}
