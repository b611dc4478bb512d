/*
 * Exercises the undo history on a small store with a text, a zoom and an optional project. Every
 * case starts from `setUp`, which registers that store under one key and hands out short helpers.
 * Among them, `change` records the state and then writes, and `now` condenses the outcome to the
 * shown text and whether undo and redo are possible.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from './store';
import type { StoreToSnapshot } from './store-snapshot';
import {
  UndoRedoHistoryActions,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from './undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from './undo-redo-history-keys';

interface Design {
  readonly shown: string;
  readonly zoom: number;
  readonly project?: { readonly id: string; readonly pages: number };
}

@Injectable()
class DesignStore extends Store<Design> {
  constructor() {
    super('undo-design', 'device', { shown: 's0', zoom: 1 });
  }
}

const KEY = 'design';

/**
 * `registration` adds to what is registered for the store, such as a list of properties; without
 * it the whole state is undone and redone.
 */
function setUp(registration?: Partial<StoreToSnapshot>) {
  TestBed.configureTestingModule({ providers: [DesignStore] });
  const store = TestBed.inject(DesignStore);
  const actions = TestBed.inject(UndoRedoHistoryActions);
  const query = TestBed.inject(UndoRedoHistoryQuery);
  TestBed.inject(UndoRedoHistoryKeyPersistor).setStoresToSnapshotFor(KEY, [
    { name: 'undo-design', ...registration },
  ]);
  const canUndo = query.canUndoFor(KEY);
  const canRedo = query.canRedoFor(KEY);
  return {
    store,
    actions,
    persistor: TestBed.inject(UndoRedoHistoryPersistor),
    // The snapshot has to come before the write, because the history holds what was there before
    // each change. Taken afterwards, it would hold the new text and undo would show nothing.
    change: (shown: string) => {
      actions.createSnapshotFor(KEY).unwrap();
      store.update({ shown });
    },
    undo: () => actions.undoFor(KEY).unwrap(),
    redo: () => actions.redoFor(KEY),
    now: () => [store.getValue().shown, canUndo(), canRedo()],
  };
}

describe('Undo history', () => {
  it('walks back and forth between the recorded states', () => {
    const { change, undo, redo, now } = setUp();
    change('s1');
    change('s2');
    expect(now()).toEqual(['s2', true, false]);
    undo();
    expect(now()).toEqual(['s1', true, true]);
    undo();
    expect(now()).toEqual(['s0', false, true]);
    // Both snapshots are used up by now, so this undo changes neither the state nor the history.
    undo();
    expect(now()).toEqual(['s0', false, true]);
    redo();
    expect(now()).toEqual(['s1', true, true]);
    redo();
    expect(now()).toEqual(['s2', true, false]);
  });

  it('forgets what could be redone when something else is changed', () => {
    const { change, undo, now } = setUp();
    change('s1');
    change('s2');
    undo();
    undo();
    // Two undos have moved the position to -1, so recording s0 cuts off both old snapshots. The
    // history becomes just s0, and the state kept for redo is dropped.
    change('other');
    expect(now()).toEqual(['other', true, false]);
    undo();
    expect(now()).toEqual(['s0', false, true]);
  });

  it('keeps the last 32 changes', () => {
    const { change, undo, now } = setUp();
    for (let step = 1; step <= 40; step++) change(`s${step}`);
    // The 40 changes record s0 to s39, of which s8 to s39 are kept. The 32nd undo reaches s8 and
    // the 33rd finds nothing.
    for (let step = 1; step <= 33; step++) undo();
    expect(now()).toEqual(['s8', false, true]);
  });

  it('restores only the listed properties', () => {
    const { store, change, undo } = setUp({ properties: ['shown'] });
    change('s1');
    store.update({ zoom: 5 });
    undo();
    expect(store.getValue()).toEqual({ shown: 's0', zoom: 5 });
  });

  it('leaves a project what a save has given it', () => {
    const mark = Symbol('mark');
    const { store, actions, undo, redo, now } = setUp({ untouched: { project: ['id', mark] } });
    const marked = { id: 'new', pages: 1, [mark]: true };
    store.update({ project: marked });
    actions.createSnapshotFor(KEY);
    store.update({ project: { id: 'saved', pages: 1 } });
    // Records nothing: with `id` left untouched, restoring the first snapshot would give the
    // project that is there already. That is why a single undo below uses up the history.
    actions.createSnapshotFor(KEY);
    store.update({ project: { id: 'saved again', pages: 2 } });

    undo();
    expect(store.getValue().project).toEqual({ id: 'saved again', pages: 1 });
    expect(now()).toEqual(['s0', false, true]);
    redo();
    expect(store.getValue().project).toEqual({ id: 'saved again', pages: 2 });
  });

  it('drops the snapshot of an edit that changed nothing', () => {
    const { actions, persistor, change, undo, now } = setUp();
    change('s1');
    actions.createSnapshotFor(KEY);
    persistor.deleteLatestSnapshotFor(KEY);
    undo();
    expect(now()).toEqual(['s0', false, true]);
    // Empties the list, yet redo would still be possible through the state kept at the undo, until
    // the next line removes that too.
    persistor.deleteLatestSnapshotFor(KEY);
    persistor.deleteTempSnapshotFor(KEY);
    expect(now()).toEqual(['s0', false, false]);
  });

  it('answers an error for a key without stores', () => {
    const { actions } = setUp();
    const result = actions.createSnapshotFor('unknown');
    expect(() => result.unwrap()).toThrow('No stores set for history key: unknown');
  });
});
