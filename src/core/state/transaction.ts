import { untracked } from '@angular/core';
import { Observable, type MonoTypeOperatorFunction, type Subject } from 'rxjs';

/** The stores written so far, each by the subject that announces its changes, and the way back. */
type Writes = Map<Subject<void>, () => void>;

let openWrites: Writes | undefined;

/**
 * Makes all writes of `action` one change for every reader. If it throws, nothing has changed.
 * Code inside `action` already reads the new state.
 */
export function transaction<T>(action: () => T): T {
  const outerWrites = openWrites;
  const writes: Writes = new Map();
  openWrites = writes;
  try {
    const result = action();
    if (result instanceof Promise) throw new Error('A transaction cannot wait: await before it');
    return result;
  } catch (error) {
    for (const restore of writes.values()) restore();
    throw error;
  } finally {
    openWrites = outerWrites;
    // An effect that writes must not run again because of what the readers read.
    if (outerWrites) handOver(writes, outerWrites);
    else untracked(() => announce(writes.keys()));
  }
}

function handOver(writes: Writes, outerWrites: Writes): void {
  for (const [changed, restore] of writes) {
    if (!outerWrites.has(changed)) outerWrites.set(changed, restore);
  }
}

/** Must be called inside a transaction, before the write. */
export function recordWrite(changed: Subject<void>, restore: () => void): void {
  if (!openWrites) throw new Error('A store was written outside a transaction');
  if (!openWrites.has(changed)) openWrites.set(changed, restore);
}

let announcing = false;
const waitingReaders = new Map<number, () => void>();
let readerCount = 0;

function announce(changes: Iterable<Subject<void>>): void {
  const isOutermost = !announcing;
  announcing = true;
  try {
    for (const changed of changes) changed.next();
    while (isOutermost && waitingReaders.size > 0) serveReader(Math.max(...waitingReaders.keys()));
  } finally {
    announcing = !isOutermost;
  }
}

function serveReader(reader: number): void {
  const serve = waitingReaders.get(reader);
  waitingReaders.delete(reader);
  serve?.();
}

/**
 * For a stream that combines several stores: of all it emits for one transaction, lets only the
 * last value through. Sources are subscribed after the stream that combines them, so the latest
 * reader is served first and nobody combines a source that is out of date.
 */
export function oncePerTransaction<T>(): MonoTypeOperatorFunction<T> {
  return (source) =>
    new Observable<T>((subscriber) => {
      const reader = readerCount++;
      let isSubscribing = true;
      const subscription = source.subscribe({
        next: (value) => {
          if (isSubscribing || !announcing) subscriber.next(value);
          else waitingReaders.set(reader, () => subscriber.next(value));
        },
        error: (error) => subscriber.error(error),
        complete: () => {
          serveReader(reader);
          subscriber.complete();
        },
      });
      isSubscribing = false;
      return subscription;
    });
}
