/*
 * Records which stores make up the work behind each history key, so that the undo history knows
 * what to snapshot and restore for it.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from './store';
import type { StoreToSnapshot } from './store-snapshot';

interface HistoryKey {
  readonly stores: readonly StoreToSnapshot[];
}

type HistoryKeys = Readonly<Record<string, HistoryKey>>;

@Injectable({ providedIn: 'root' })
class UndoRedoHistoryKeyStore extends Store<HistoryKeys> {
  constructor() {
    super('undo-redo-history-key', 'device', {});
  }
}

@Injectable({ providedIn: 'root' })
export class UndoRedoHistoryKeyQuery {
  private readonly store = inject(UndoRedoHistoryKeyStore);

  /** Empty for a key that nobody has registered. */
  storesToSnapshotFor(key: string): readonly StoreToSnapshot[] {
    return this.store.getValue()[key]?.stores ?? [];
  }
}

@Injectable({ providedIn: 'root' })
export class UndoRedoHistoryKeyPersistor {
  private readonly store = inject(UndoRedoHistoryKeyStore);

  /**
   * Replaces the whole list for this key, while the lists registered for other keys stay as they
   * are.
   */
  setStoresToSnapshotFor(key: string, stores: readonly StoreToSnapshot[]): void {
    this.store.update({ [key]: { stores } });
  }
}
