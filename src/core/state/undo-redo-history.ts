/*
 * Keeps an undo history per key and moves the registered stores back and forth along it. The query
 * works out what a history would become, the persistor writes it and restores stores, and the
 * actions join the two. A snapshot is recorded before a change, so the state after the latest
 * change is in no snapshot; the first undo of a series keeps it separately for redo. Undo and redo
 * only move a position, and snapshots ahead of it last until something new is recorded.
 */
import { computed, inject, Injectable, type Signal } from '@angular/core';
import { Subject } from 'rxjs';
import { err, ok, type Result } from '../result';
import { deepEqual } from '../util/equality';
import { Store } from './store';
import { asRestored, restoreSnapshot, takeSnapshot, type StoreSnapshot } from './store-snapshot';
import { transaction } from './transaction';
import { UndoRedoHistoryKeyQuery } from './undo-redo-history-keys';

const MAX_SNAPSHOTS = 32;

/**
 * With s0 and s1 recorded and s2 on show, the position is 1. One undo restores s1, sets the
 * position to 0 and keeps s2 as `tempCurrentState`; a second restores s0 and sets it to -1. Redo
 * then shows s1 at position 0, and s2 at position 1.
 */
export interface UndoRedoHistory {
  /** Each holds what was there before a change; the oldest comes first. */
  readonly history: readonly StoreSnapshot[];
  /** The snapshot that the next undo restores; -1 when there is none. */
  readonly currentHistoryPosition: number;
  /** What was there before the first undo of a series, so that redo can return to it. */
  readonly tempCurrentState?: StoreSnapshot;
}

/**
 * One shared object stands for every key without an entry, so repeated reads of such a key give
 * the same reference. `WorkHistory` compares histories by reference.
 */
const EMPTY_HISTORY: UndoRedoHistory = { history: [], currentHistoryPosition: -1 };

@Injectable({ providedIn: 'root' })
class UndoRedoHistoryStore extends Store<Readonly<Record<string, UndoRedoHistory>>> {
  constructor() {
    super('undo-redo-history', 'device', {});
  }
}

function canUndo({ history, currentHistoryPosition }: UndoRedoHistory): boolean {
  return history[currentHistoryPosition] !== undefined;
}

function canRedo({ history, currentHistoryPosition, tempCurrentState }: UndoRedoHistory): boolean {
  // The state on show after an undo is the snapshot at position + 1, so the next one to redo is at
  // position + 2. Past the end of the list, only the state kept at the first undo is left.
  return history[currentHistoryPosition + 2] !== undefined || tempCurrentState !== undefined;
}

/** Computes histories without writing anything. */
@Injectable({ providedIn: 'root' })
export class UndoRedoHistoryQuery {
  private readonly store = inject(UndoRedoHistoryStore);
  private readonly keyQuery = inject(UndoRedoHistoryKeyQuery);

  canUndoFor(key: string): Signal<boolean> {
    return computed(() => canUndo(this.store.state()[key] ?? EMPTY_HISTORY));
  }

  canRedoFor(key: string): Signal<boolean> {
    return computed(() => canRedo(this.store.state()[key] ?? EMPTY_HISTORY));
  }

  getSnapshotFor(key: string): Result<StoreSnapshot, Error> {
    const stores = this.keyQuery.storesToSnapshotFor(key);
    if (stores.length === 0) return err(new Error(`No stores set for history key: ${key}`));
    return ok(takeSnapshot(stores));
  }

  /** The history after recording the present state. Snapshots that could be redone are dropped. */
  newSnapshotHistoryFor(key: string): Result<UndoRedoHistory, Error> {
    return this.getSnapshotFor(key).map((snapshot) => {
      const present = this.historyFor(key);
      // Answering the very same object keeps what could be redone, since nothing has changed since
      // the snapshot.
      if (this.isLatestSnapshotOf(key, present, snapshot)) return present;
      const end = present.currentHistoryPosition + 1;
      // Cuts off the snapshots after the position and, beyond the limit, the oldest ones.
      // `tempCurrentState` is left out of the result because it belongs to the series of undos
      // that ends here.
      const history = [...present.history.slice(0, end), snapshot].slice(-MAX_SNAPSHOTS);
      return { history, currentHistoryPosition: history.length - 1 };
    });
  }

  /** Whether an undo would bring back the state that is there already. */
  isLatestSnapshotOf(
    key: string,
    { history, currentHistoryPosition }: UndoRedoHistory,
    present = this.getSnapshotFor(key).unwrap(),
  ): boolean {
    const latest = history[currentHistoryPosition];
    const stores = this.keyQuery.storesToSnapshotFor(key);
    // Compares with what a restore would yield rather than with the raw snapshot, as parts
    // registered as untouched keep their present value and must not count as a difference.
    return latest !== undefined && deepEqual(asRestored(latest, stores), present);
  }

  undoneSnapshotHistoryFor(key: string): Result<UndoRedoHistory | undefined, Error> {
    const present = this.historyFor(key);
    // Having nothing to undo is no error: the answer is ok, but without a history.
    if (!canUndo(present)) return ok(undefined);
    const undone = { ...present, currentHistoryPosition: present.currentHistoryPosition - 1 };
    // Later undos of a series pass through here and keep the `tempCurrentState` of the first.
    // Taking it anew would replace the newest state with an older one, and redo could no longer
    // reach it.
    if (canRedo(present)) return ok(undone);
    return this.getSnapshotFor(key).map((tempCurrentState) => ({ ...undone, tempCurrentState }));
  }

  redoneSnapshotHistoryFor(key: string): UndoRedoHistory | undefined {
    const present = this.historyFor(key);
    if (!canRedo(present)) return undefined;
    const { history, currentHistoryPosition, tempCurrentState } = present;
    const position = currentHistoryPosition + 1;
    const redone = { history, currentHistoryPosition: position };
    return history[position] ? { ...redone, tempCurrentState } : redone;
  }

  historyFor(key: string): UndoRedoHistory {
    return this.store.getValue()[key] ?? EMPTY_HISTORY;
  }
}

@Injectable({ providedIn: 'root' })
export class UndoRedoHistoryPersistor {
  private readonly store = inject(UndoRedoHistoryStore);
  private readonly keyQuery = inject(UndoRedoHistoryKeyQuery);
  private readonly restored = new Subject<void>();

  /** Emits after each undo and redo, whatever the history. */
  readonly restored$ = this.restored.asObservable();

  updateHistory(key: string, history: UndoRedoHistory): void {
    this.store.update({ [key]: history });
  }

  resetFor(key: string): void {
    this.updateHistory(key, EMPTY_HISTORY);
  }

  /**
   * Leaves `tempCurrentState` alone, so redo may remain possible even when the list is empty. On
   * an empty history the position stays at -1.
   */
  deleteLatestSnapshotFor(key: string): void {
    const present = this.store.getValue()[key] ?? EMPTY_HISTORY;
    this.updateHistory(key, {
      ...present,
      history: present.history.slice(0, -1),
      currentHistoryPosition: Math.max(present.currentHistoryPosition - 1, -1),
    });
  }

  deleteTempSnapshotFor(key: string): void {
    const { history, currentHistoryPosition } = this.store.getValue()[key] ?? EMPTY_HISTORY;
    // The entry is rebuilt without the property, as `canRedo` goes by whether it is defined.
    this.updateHistory(key, { history, currentHistoryPosition });
  }

  /** Takes the history that `undoneSnapshotHistoryFor` answered. */
  undoFor(key: string, undone: UndoRedoHistory): void {
    transaction(() => {
      // `undone` has already stepped back, so the snapshot to restore is one further on: from
      // position 1 it arrives with 0, and the snapshot at 1 is restored.
      this.restore(key, undone.history[undone.currentHistoryPosition + 1]);
      this.updateHistory(key, undone);
    });
    this.restored.next();
  }

  /** Takes the history that `redoneSnapshotHistoryFor` answered. */
  redoFor(key: string, redone: UndoRedoHistory): void {
    const { history, currentHistoryPosition, tempCurrentState } = redone;
    const snapshot = history[currentHistoryPosition + 1];
    transaction(() => {
      this.restore(key, snapshot ?? tempCurrentState);
      // Without a further snapshot, redo has arrived at the newest state. The kept copy is then
      // dropped, which makes the next undo take a fresh one.
      this.updateHistory(key, snapshot ? redone : { history, currentHistoryPosition });
    });
    // Comes after the transaction, so that listeners find both the stores and the history written.
    this.restored.next();
  }

  /** Leaves no trace in the history, so that what could be redone still can. */
  returnTo(key: string, snapshot: StoreSnapshot): void {
    transaction(() => this.restore(key, snapshot));
    this.restored.next();
  }

  private restore(key: string, snapshot: StoreSnapshot = {}): void {
    restoreSnapshot(snapshot, this.keyQuery.storesToSnapshotFor(key));
  }
}

@Injectable({ providedIn: 'root' })
export class UndoRedoHistoryActions {
  private readonly query = inject(UndoRedoHistoryQuery);
  private readonly persistor = inject(UndoRedoHistoryPersistor);

  createSnapshotFor(key: string): Result<UndoRedoHistory, Error> {
    // A key without stores gives an error, and then nothing is written.
    return this.query
      .newSnapshotHistoryFor(key)
      .onOk((history) => this.persistor.updateHistory(key, history));
  }

  undoFor(key: string): Result<UndoRedoHistory | undefined, Error> {
    return this.query.undoneSnapshotHistoryFor(key).onOk((undone) => {
      if (undone) this.persistor.undoFor(key, undone);
    });
  }

  redoFor(key: string): void {
    const redone = this.query.redoneSnapshotHistoryFor(key);
    if (redone) this.persistor.redoFor(key, redone);
  }
}
