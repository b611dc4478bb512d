import { filter, type OperatorFunction, type Subscribable } from 'rxjs';
import { CompletablePromise } from '../async/promises';
import { isDefined } from '../values';

/** @public */
export function filterNotNull<T>(): OperatorFunction<T, NonNullable<T>> {
  return filter(isDefined);
}

/** The last value that the stream delivers at once, if it does. @public */
export function currentValueOf<T>(stream: Subscribable<T>): T | undefined {
  let current: T | undefined;
  stream.subscribe({ next: (value) => (current = value) }).unsubscribe();
  return current;
}

type Reader<T> = CompletablePromise<IteratorResult<T, undefined>>;

/** Subscribes at once and keeps what nobody has read yet. Ending the loop early unsubscribes. */
export function toAsyncIterable<T>(stream: Subscribable<T>): AsyncIterableIterator<T, undefined> {
  const done = { value: undefined, done: true } as const;
  const unread: T[] = [];
  const readers: Reader<T>[] = [];
  let turnAway: ((reader: Reader<T>) => void) | undefined;

  const end = (answer: (reader: Reader<T>) => void) => {
    turnAway = answer;
    readers.splice(0).forEach(answer);
  };

  const subscription = stream.subscribe({
    next: (value) => {
      const reader = readers.shift();
      if (reader) reader.resolve({ value });
      else unread.push(value);
    },
    error: (reason) => end((reader) => reader.reject(reason)),
    complete: () => end((reader) => reader.resolve(done)),
  });

  return {
    next() {
      const reader: Reader<T> = new CompletablePromise();
      if (unread.length > 0) reader.resolve({ value: unread.shift() as T });
      else if (turnAway) turnAway(reader);
      else readers.push(reader);
      return reader;
    },
    return() {
      subscription.unsubscribe();
      unread.length = 0;
      end((reader) => reader.resolve(done));
      return Promise.resolve(done);
    },
    [Symbol.asyncIterator]() {
      return this;
    },
  };
}
