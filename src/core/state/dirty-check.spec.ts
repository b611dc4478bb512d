import { DirtyCheck } from './dirty-check';
import { Query } from './query';
import { Store } from './store';

class LetterStore extends Store<{
  readonly text: { readonly body: string };
  readonly zoom: number;
}> {
  constructor() {
    super('letter', 'device', { text: { body: '' }, zoom: 1 });
  }
}

it('DirtyCheck compares the watched part by value with the last save point', () => {
  const store = new LetterStore();
  const check = new DirtyCheck(new Query(store), ({ text }) => text);
  const seen: boolean[] = [];
  check.isDirty$.subscribe((isDirty) => seen.push(isDirty));

  store.update({ zoom: 2 });
  expect(check.isDirty()).toBe(false);
  store.update({ text: { body: 'Dear' } });
  expect(check.isDirty()).toBe(true);
  store.update({ text: { body: '' } });
  expect(check.isDirty()).toBe(false);
  store.update({ text: { body: 'Dear' } });
  check.setHead();
  expect(check.isDirty()).toBe(false);
  expect(seen).toEqual([false, true, false, true, false]);
});
