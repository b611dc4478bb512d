import { inject, Injectable } from '@angular/core';
import { PROJECT_IDENTITY } from '@/core/project-model/project';
import { transaction } from '@/core/state/transaction';
import {
  type UndoRedoHistory,
  UndoRedoHistoryActions,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from '@/core/state/undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from '@/core/state/undo-redo-history-keys';
import { ManualModeStore } from './manual-mode-store';

export const MANUAL_MODE_HISTORY_KEY = 'manual-mode-history-key';

/** The palette of the customer is no part of the design. */
const UNTOUCHED_METADATA = [...PROJECT_IDENTITY, 'customColors'] as const;

/** The one gate through which changes of the document become steps that can be undone. */
@Injectable({ providedIn: 'root' })
export class ManualModeHistory {
  private readonly query = inject(UndoRedoHistoryQuery);
  private readonly persistor = inject(UndoRedoHistoryPersistor);
  private readonly actions = inject(UndoRedoHistoryActions);

  readonly canUndo = this.query.canUndoFor(MANUAL_MODE_HISTORY_KEY);
  readonly canRedo = this.query.canRedoFor(MANUAL_MODE_HISTORY_KEY);
  /** Emits after each undo and redo. */
  readonly restored$ = this.persistor.restored$;

  constructor() {
    inject(UndoRedoHistoryKeyPersistor).setStoresToSnapshotFor(MANUAL_MODE_HISTORY_KEY, [
      {
        name: inject(ManualModeStore).storeName,
        properties: ['persisted'],
        untouched: { persisted: { app: { metadata: UNTOUCHED_METADATA } } },
      },
    ]);
  }

  /**
   * Makes all that `write` does one step. Who shows a change before it is decided, as a slider
   * does, takes the snapshot beforehand.
   */
  step<T>(write: () => T, before = this.snapshot()): T {
    return transaction(() => {
      this.persistor.updateHistory(MANUAL_MODE_HISTORY_KEY, before);
      return write();
    });
  }

  /** The history together with the document as it is now. */
  snapshot(): UndoRedoHistory {
    return this.query.newSnapshotHistoryFor(MANUAL_MODE_HISTORY_KEY).unwrap();
  }

  undo(): void {
    this.actions.undoFor(MANUAL_MODE_HISTORY_KEY).unwrap();
  }

  redo(): void {
    this.actions.redoFor(MANUAL_MODE_HISTORY_KEY);
  }

  reset(): void {
    this.persistor.resetFor(MANUAL_MODE_HISTORY_KEY);
  }
}
