/*
 * Checks when repeated changes to an editor's work merge into one undoable step. A store with a
 * single number stands for the work, and a small subclass of `WorkHistory` registers it. Undoing
 * until nothing is left shows which steps were made.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from './store';
import { WorkHistory } from './work-history';

@Injectable()
class TextStore extends Store<{ readonly size: number }> {
  constructor() {
    super('history-text', 'device', { size: 24 });
  }
}

@Injectable()
class TextHistory extends WorkHistory {
  constructor() {
    super('text', 'device', [{ name: 'history-text' }]);
  }
}

// The first pause comes before the first step and separates nothing. In the second row, 800
// reaches the limit of 750 and splits 25 from 26, while 27 follows after 100 and joins 26. Undo
// therefore shows 25, then 24.
it.each([
  { what: 'quick changes are one', pauses: [100, 600, 749], undone: [24] },
  { what: 'a pause begins another', pauses: [100, 800, 100], undone: [25, 24] },
  { what: 'those that lead back are none', pauses: [100, 100], sizes: [25, 24], undone: [] },
])('of repeated steps $what', ({ pauses, sizes = [25, 26, 27], undone }) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  TestBed.configureTestingModule({ providers: [TextStore, TextHistory] });
  const store = TestBed.inject(TextStore);
  const history = TestBed.inject(TextHistory);
  for (const [index, size] of sizes.entries()) {
    vi.advanceTimersByTime(pauses[index] ?? 0);
    history.repeatableStep('size', () => store.update({ size }));
  }
  const seen: number[] = [];
  while (history.canUndo()) {
    history.undo();
    seen.push(store.getValue().size);
  }
  expect(seen).toEqual(undone);
});

it('what happens between repeated steps keeps them apart', () => {
  TestBed.configureTestingModule({ providers: [TextStore, TextHistory] });
  const store = TestBed.inject(TextStore);
  const history = TestBed.inject(TextHistory);
  const grow = () =>
    history.repeatableStep('size', () => store.update({ size: store.getValue().size + 1 }));
  grow();
  grow();
  // Undo replaces the history that the gesture had left, so the next `grow` begins a new step
  // however soon it comes.
  history.undo();
  grow();
  history.step(() => store.update({ size: 50 }));
  grow();
  history.undo();
  expect(store.getValue().size).toBe(50);
  history.undo();
  history.undo();
  expect([store.getValue().size, history.canUndo()]).toEqual([24, false]);
});
