/*
 * Checks that the current value of a `ValueObservable` and its stream follow the same rules,
 * though each is worked out on its own. Small cover and photo stores serve as sources next to
 * plain subjects. The cases read `value` with and without subscribers, and collect in `seen` what
 * a subscriber receives.
 */
import { BehaviorSubject, combineLatest, firstValueFrom, of, switchMap } from 'rxjs';
import { EntityQuery, Query } from './query';
import { EntityStore, Store } from './store';
import { transaction } from './transaction';
import {
  combineValues$,
  constantValue$,
  filterNotNullValue,
  filterValue,
  mapValue,
  switchMapValue,
  tapValue,
  valueOf$,
  valueOfEntity$,
  valueOfMany$,
} from './value-observable';

interface Cover {
  readonly title: string;
  readonly width: number;
}

class CoverStore extends Store<Cover> {
  constructor(storeName = 'cover') {
    super(storeName, 'device', { title: 'Summer', width: 20 });
  }
}

class PhotoStore extends EntityStore<{ readonly id: string; readonly name: string }> {
  constructor() {
    super('cover-photos', 'device', {}, ({ id }) => id);
  }
}

describe('ValueObservable', () => {
  it('answers the present state without a subscriber, also inside a transaction', () => {
    const store = new CoverStore();
    const size = valueOf$(new Query(store), ['width']);
    const title = valueOf$(new Query(store), 'title').pipe(mapValue((text) => text.length));
    transaction(() => {
      store.update({ title: 'Fun', width: 30 });
      // Nobody has subscribed and the transaction is still open, yet the reads already see the
      // update: the width is 30 and 'Fun' has 3 letters.
      expect([size.value, title.value]).toEqual([{ width: 30 }, 3]);
    });
  });

  it('has no value while a filter holds it back', () => {
    const source = new BehaviorSubject<string | undefined>(undefined);
    const present = valueOf$(source).pipe(filterNotNullValue());
    const pair = combineValues$([present, constantValue$(1)]);
    const seen: unknown[] = [];
    pair.subscribe((values) => seen.push(values));

    // A single source without a value leaves the whole pair without one, although the constant
    // beside it is present.
    expect([present.value, pair.value, seen]).toEqual([undefined, undefined, []]);
    source.next('here');
    expect([present.value, pair.value, seen]).toEqual(['here', ['here', 1], [['here', 1]]]);
  });

  it('runs a tap for subscribers only', () => {
    const effect = vi.fn();
    const tapped = constantValue$(1).pipe(tapValue(effect));
    // Reading `value` passes 1 through without calling the effect; only the subscription below
    // does that.
    expect(tapped.value).toBe(1);
    expect(effect).not.toHaveBeenCalled();
    tapped.subscribe();
    expect(effect).toHaveBeenCalledOnce();
  });

  it('follows the observable it switches to', () => {
    const which = new BehaviorSubject('a');
    const sources = { a: new BehaviorSubject(1), b: new BehaviorSubject(2) };
    const chosen = valueOf$(which).pipe(
      switchMapValue((name) => valueOf$(name === 'a' ? sources.a : sources.b)),
      filterValue((value) => value !== 3),
    );
    const seen: number[] = [];
    chosen.subscribe((value) => seen.push(value));
    which.next('b');
    // The stream has moved on to `b`, so this 10 reaches nobody. The subscriber sees 1 from `a`,
    // then 2 and 20 from `b`.
    sources.a.next(10);
    sources.b.next(20);
    expect([chosen.value, seen]).toEqual([20, [1, 2, 20]]);
  });

  it('reads entities by id in the order asked for', () => {
    const store = new PhotoStore();
    const query = new EntityQuery(store);
    store.upsert([
      { id: 'b', name: 'Lake' },
      { id: 'a', name: 'Beach' },
    ]);
    // The entities were inserted as b, a but come back in the order of the ids. The unknown id is
    // skipped and leaves no gap, whereas `valueOfEntity$` answers undefined for it.
    expect(valueOfMany$(query, ['a', 'missing', 'b'], ({ name }) => name).value).toEqual([
      'Beach',
      'Lake',
    ]);
    expect(valueOfEntity$(query, 'b', 'name').value).toBe('Lake');
    expect(valueOfEntity$(query, 'missing', 'name').value).toBeUndefined();
  });

  it('combines stores without ever showing half a transaction', () => {
    const front = new CoverStore('front');
    const back = new CoverStore('back');
    const frontWidth = valueOf$(new Query(front), 'width');
    const backWidth = valueOf$(new Query(back), 'width');
    const both = combineValues$([frontWidth, backWidth]);
    // Both stores reach this combination twice, directly and through `both`, so a careless
    // combination could emit mixtures of old and new widths. Flattened, each emission holds four
    // numbers.
    const nested = combineValues$([backWidth, both, frontWidth]);
    const seen: unknown[] = [];
    nested.subscribe((values) => seen.push(values.flat()));

    transaction(() => {
      front.update({ width: 30 });
      back.update({ width: 30 });
    });
    // One emission on subscribing and one for the transaction, with no mixture such as 30 beside
    // 20 in between.
    expect(seen).toEqual([
      [20, 20, 20, 20],
      [30, 30, 30, 30],
    ]);
  });

  it('is taken by rxjs wherever a stream is', async () => {
    const value = constantValue$('x');
    // `combineLatest` takes the value as a source here, and `switchMap` below takes it as an inner
    // stream.
    expect(await firstValueFrom(combineLatest([value, of(1)]))).toEqual(['x', 1]);
    expect(await firstValueFrom(of(1).pipe(switchMap(() => value)))).toBe('x');
  });
});
