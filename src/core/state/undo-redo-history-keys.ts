import { inject, Injectable } from '@angular/core';
import { Store } from './store';

/** A store whose state belongs to a history; all of it, or only the listed properties. */
export interface StoreToSnapshot {
  readonly name: string;
  readonly properties?: readonly string[];
}

interface HistoryKey {
  readonly stores: readonly StoreToSnapshot[];
}

type HistoryKeys = Readonly<Record<string, HistoryKey>>;

@Injectable({ providedIn: 'root' })
class UndoRedoHistoryKeyStore extends Store<HistoryKeys> {
  constructor() {
    super('undo-redo-history-key', {});
  }
}

@Injectable({ providedIn: 'root' })
export class UndoRedoHistoryKeyQuery {
  private readonly store = inject(UndoRedoHistoryKeyStore);

  storesToSnapshotFor(key: string): HistoryKey | undefined {
    return this.store.getValue()[key];
  }
}

@Injectable({ providedIn: 'root' })
export class UndoRedoHistoryKeyPersistor {
  private readonly store = inject(UndoRedoHistoryKeyStore);

  setStoresToSnapshotFor(key: string, stores: readonly StoreToSnapshot[]): void {
    this.store.update({ [key]: { stores } });
  }
}
