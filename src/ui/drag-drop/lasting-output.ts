import type { OutputRef, OutputRefSubscription } from '@angular/core';

/** An output that can speak to those who listen now even when its element will be gone. */
export class LastingOutput<Value> implements OutputRef<Value> {
  private listeners: readonly ((value: Value) => void)[] = [];

  subscribe(listener: (value: Value) => void): OutputRefSubscription {
    this.listeners = [...this.listeners, listener];
    return {
      unsubscribe: () => {
        this.listeners = this.listeners.filter((other) => other !== listener);
      },
    };
  }

  toPresentListeners(): (value: Value) => void {
    const { listeners } = this;
    return (value) => listeners.forEach((listener) => listener(value));
  }
}
