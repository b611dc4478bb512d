import { inject } from '@angular/core';
import type { StoreToSnapshot } from './store-snapshot';
import { transaction } from './transaction';
import {
  type UndoRedoHistory,
  UndoRedoHistoryActions,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from './undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from './undo-redo-history-keys';

/** The one gate through which changes of an editor's work become steps that can be undone. */
export abstract class WorkHistory {
  private readonly query = inject(UndoRedoHistoryQuery);
  private readonly persistor = inject(UndoRedoHistoryPersistor);
  private readonly actions = inject(UndoRedoHistoryActions);

  readonly canUndo;
  readonly canRedo;
  /** Emits after each undo and redo. */
  readonly restored$ = this.persistor.restored$;

  constructor(
    private readonly key: string,
    stores: readonly StoreToSnapshot[],
  ) {
    this.canUndo = this.query.canUndoFor(key);
    this.canRedo = this.query.canRedoFor(key);
    inject(UndoRedoHistoryKeyPersistor).setStoresToSnapshotFor(key, stores);
  }

  /**
   * Makes all that `write` does one step, or none if that changed nothing: every undo shows. Who
   * shows a change before it is decided, as a slider does, takes the snapshot beforehand.
   */
  step<T>(write: () => T, before = this.snapshot()): T {
    return transaction(() => {
      const result = write();
      if (!this.query.isLatestSnapshotOf(this.key, before)) {
        this.persistor.updateHistory(this.key, before);
      }
      return result;
    });
  }

  /** The history together with the work as it is now. */
  snapshot(): UndoRedoHistory {
    return this.query.newSnapshotHistoryFor(this.key).unwrap();
  }

  undo(): void {
    this.actions.undoFor(this.key).unwrap();
  }

  redo(): void {
    this.actions.redoFor(this.key);
  }

  reset(): void {
    this.persistor.resetFor(this.key);
  }
}
