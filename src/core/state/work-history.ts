import { inject } from '@angular/core';
import { type Owner, remembersFor } from './memories';
import type { StoreToSnapshot } from './store-snapshot';
import { transaction } from './transaction';
import {
  type UndoRedoHistory,
  UndoRedoHistoryActions,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from './undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from './undo-redo-history-keys';

/** In milliseconds. What follows so soon is still the same gesture. */
const LONGEST_PAUSE = 750;

interface Gesture {
  readonly name: string;
  /** As it was before the gesture, without and with the step that it makes. */
  readonly history: UndoRedoHistory;
  readonly before: UndoRedoHistory;
  /** As the gesture has left it, and when. */
  readonly left: UndoRedoHistory;
  readonly time: number;
}

/** The one gate through which changes of an editor's work become steps that can be undone. */
export class WorkHistory {
  private readonly query = inject(UndoRedoHistoryQuery);
  private readonly persistor = inject(UndoRedoHistoryPersistor);
  private readonly actions = inject(UndoRedoHistoryActions);
  private latestGesture: Gesture | undefined;

  readonly canUndo;
  readonly canRedo;
  /** Emits after each undo and redo. */
  readonly restored$ = this.persistor.restored$;

  constructor(
    private readonly key: string,
    owner: Owner,
    stores: readonly StoreToSnapshot[],
  ) {
    this.canUndo = this.query.canUndoFor(key);
    this.canRedo = this.query.canRedoFor(key);
    inject(UndoRedoHistoryKeyPersistor).setStoresToSnapshotFor(key, stores);
    remembersFor(owner, () => this.reset());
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

  /** A step for what may be repeated quickly, as by a held button: all of that is one step. */
  repeatableStep<T>(name: string, write: () => T, beforeWrite = this.snapshot()): T {
    const { history, before } = this.gestureGoingOn(name) ?? {
      history: this.query.historyFor(this.key),
      before: beforeWrite,
    };
    const result = this.step(write, before);
    // It may have come back to where it began.
    if (this.query.isLatestSnapshotOf(this.key, before)) {
      this.persistor.updateHistory(this.key, history);
    }
    const left = this.query.historyFor(this.key);
    this.latestGesture = { name, history, before, left, time: performance.now() };
    return result;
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

  /** Leads back to now, as if nothing had happened since: no step is left of it. */
  wayBack(): () => void {
    const history = this.query.historyFor(this.key);
    const work = this.query.getSnapshotFor(this.key).unwrap();
    return () => {
      this.persistor.updateHistory(this.key, history);
      this.persistor.returnTo(this.key, work);
    };
  }

  reset(): void {
    this.persistor.resetFor(this.key);
  }

  private gestureGoingOn(name: string): Gesture | undefined {
    const { latestGesture: latest } = this;
    const isSoon = latest && performance.now() - latest.time < LONGEST_PAUSE;
    const goesOn =
      isSoon && latest.name === name && latest.left === this.query.historyFor(this.key);
    return goesOn ? latest : undefined;
  }
}
