import type { DestroyRef } from '@angular/core';
import { createNamedLogger } from '../logger/logger';

const logger = createNamedLogger('lv-destroy-ref');

/** A `DestroyRef` that is ended by hand. */
export class ManualDestroyRef implements DestroyRef {
  private readonly callbacks = new Map<symbol, () => void>();
  private isDestroyed = false;

  get destroyed(): boolean {
    return this.isDestroyed;
  }

  /** Answers the function that removes the callback again. */
  onDestroy(callback: () => void): () => void {
    if (this.isDestroyed) {
      callback();
      return () => undefined;
    }
    const entry = Symbol();
    this.callbacks.set(entry, callback);
    return () => void this.callbacks.delete(entry);
  }

  destroy(): void {
    if (this.isDestroyed) {
      logger.error('Destroy ref is already destroyed');
      return;
    }
    this.isDestroyed = true;
    for (const callback of this.callbacks.values()) callback();
    this.callbacks.clear();
  }
}
