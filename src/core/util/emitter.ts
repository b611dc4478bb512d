interface Transmitter<T> {
  readonly emit: (value: T) => void;
  /** Ends delivery for good. */
  readonly close: () => void;
}

interface Receiver<T> {
  /** Answers the function that removes the listener again. */
  readonly listen: (listener: (value: T) => void) => () => void;
}

export interface Emitter<T> {
  readonly transmitter: Transmitter<T>;
  readonly receiver: Receiver<T>;
}

/** A one-way channel: those who hold the receiver can only listen. */
export function createEmitter<T>(): Emitter<T> {
  const listeners = new Map<symbol, (value: T) => void>();
  let isClosed = false;
  return {
    transmitter: {
      emit: (value) => {
        for (const listener of [...listeners.values()]) listener(value);
      },
      close: () => {
        isClosed = true;
        listeners.clear();
      },
    },
    receiver: {
      listen: (listener) => {
        if (isClosed) return () => undefined;
        const entry = Symbol();
        listeners.set(entry, listener);
        return () => void listeners.delete(entry);
      },
    },
  };
}
