import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { deepEqual } from '../util/equality';
import { seededRandom, type SeededRandom } from '../testing/seeded-random';
import { EntityQuery, Query } from './query';
import { EntityStore, Store } from './store';
import { transaction } from './transaction';
import { UndoRedoHistoryActions } from './undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from './undo-redo-history-keys';
import { combineValues$, valueOf$, valueOfAll$ } from './value-observable';

interface Photo {
  readonly id: string;
  readonly rating: number;
}

@Injectable()
class PhotoStore extends EntityStore<Photo> {
  constructor() {
    super('random-photos', 'device', {}, ({ id }) => id);
  }

  protected override preUpdateEntity(_previous: Photo, next: Photo): Photo {
    if (next.rating > 90) throw new Error('Too good to be true');
    return next;
  }
}

/** Always agrees with the photos, as long as transactions are whole. */
interface Summary {
  readonly order: readonly string[];
  readonly points: number;
}

@Injectable()
class SummaryStore extends Store<Summary> {
  constructor() {
    super('random-summary', 'device', { order: [], points: 0 });
  }
}

const HISTORY = 'random';

function summaryOf(photos: readonly Photo[]): Summary {
  const points = photos.reduce((sum, { rating }) => sum + rating, 0);
  return { order: photos.map(({ id }) => id), points };
}

function setUp() {
  TestBed.configureTestingModule({ providers: [PhotoStore, SummaryStore] });
  const photoStore = TestBed.inject(PhotoStore);
  const summaryStore = TestBed.inject(SummaryStore);
  TestBed.inject(UndoRedoHistoryKeyPersistor).setStoresToSnapshotFor(HISTORY, [
    { name: 'random-photos' },
    { name: 'random-summary' },
  ]);
  return {
    photoStore,
    summaryStore,
    photos: new EntityQuery(photoStore),
    summary: new Query(summaryStore),
    history: TestBed.inject(UndoRedoHistoryActions),
  };
}

function writePhotos(store: PhotoStore, random: SeededRandom): void {
  const present = [...store.getValue().entities.values()];
  const randomId = () => `photo-${random.below(15)}`;
  const ids = Array.from({ length: 1 + random.below(4) }, randomId);
  const writes = [
    () => store.upsert(ids.map((id) => ({ id, rating: random.below(100) }))),
    () => store.updateEntities(ids, { rating: random.below(100) }),
    () =>
      store.updateEntities(ids, (photo) => {
        photo.rating++;
      }),
    () => store.remove(ids),
    () => store.set(present.toSorted(() => random.next() - 0.5)),
  ];
  random.pick(writes)();
}

describe('Any sequence of writes, transactions, failures, undo and redo', () => {
  it.each([1, 2, 3, 4, 5, 6, 7, 8])(
    'leaves stores, entities and order in agreement (%i)',
    (seed) => {
      const random = seededRandom(seed);
      const { photoStore, summaryStore, photos, summary, history } = setUp();
      const shown = () => photos.getAll();

      const seen: (readonly [readonly Photo[], Summary])[] = [];
      combineValues$([valueOfAll$(photos), valueOf$(summary)]).subscribe((both) => seen.push(both));

      /** What each undo and redo must bring back, the next one last. */
      const done: (readonly Photo[])[] = [];
      let undone: (readonly Photo[])[] = [];

      const change = () => {
        const before = shown();
        const fails = random.next() < 0.2;
        try {
          transaction(() => {
            history.createSnapshotFor(HISTORY).unwrap();
            for (let count = random.below(4); count >= 0; count--) writePhotos(photoStore, random);
            summaryStore.update(summaryOf(photos.getAll()));
            if (fails) throw new Error('Failed on purpose');
          });
          if (!deepEqual(done.at(-1), before)) done.push(before);
          if (done.length > 32) done.shift();
          undone = [];
        } catch {
          expect(shown()).toEqual(before);
        }
      };

      const undo = () => {
        const expected = done.pop();
        if (expected) undone.push(shown());
        history.undoFor(HISTORY).unwrap();
        if (expected) expect(shown()).toEqual(expected);
      };

      const redo = () => {
        const expected = undone.pop();
        if (expected) done.push(shown());
        history.redoFor(HISTORY);
        if (expected) expect(shown()).toEqual(expected);
      };

      for (let step = 0; step < 300; step++) {
        const seenBefore = seen.length;
        random.pick([change, change, change, undo, undo, redo])();
        expect(seen.length - seenBefore).toBeLessThanOrEqual(1);
        expect(seen.at(-1)).toEqual([shown(), summaryOf(shown())]);
      }
    },
  );
});
