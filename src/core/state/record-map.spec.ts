import { produce } from 'immer';
import { seededRandom } from '../testing/seeded-random';
import { RecordMap, type RecordChanges } from './record-map';

interface Photo {
  readonly rating: number;
}

type Photos = ReadonlyMap<string, Photo>;

const keys = Array.from({ length: 12 }, (_, index) => `photo-${index}`);

/** Copies made from copies, old ones too, each beside an ordinary map with the same records. */
function copiesFrom(seed: number): { actual: RecordMap<Photo>; expected: Photos }[] {
  const random = seededRandom(seed);
  const copies = [{ actual: RecordMap.from<Photo>(), expected: new Map<string, Photo>() }];
  for (let step = 0; step < 400; step++) {
    const { actual, expected } = random.pick(copies.slice(random.pick([0, -1, -1])));
    const chosen = keys.filter(() => random.next() < 0.3);
    const entries = chosen.map((key): [string, Photo] => [key, { rating: random.below(5) }]);
    const isRemoval = random.next() < 0.5;
    const edit = (map: Map<string, Photo>) => {
      for (const [key, photo] of entries) {
        if (isRemoval) map.delete(key);
        else map.set(key, photo);
      }
    };
    const changed = isRemoval ? actual.without(chosen) : actual.with(entries);
    const copy = new Map(expected);
    edit(copy);
    copies.push({
      actual: random.next() < 0.5 ? changed : produce(actual, edit),
      expected: copy,
    });
  }
  return copies;
}

function changesBetween(before: Photos, after: Photos): RecordChanges {
  return {
    added: keys.filter((key) => after.has(key) && !before.has(key)),
    replaced: keys.filter(
      (key) => after.has(key) && before.has(key) && after.get(key) !== before.get(key),
    ),
    removed: keys.filter((key) => before.has(key) && !after.has(key)),
  };
}

const sorted = ({ added, replaced, removed }: RecordChanges) =>
  [added, replaced, removed].map((list) => list.toSorted());

describe('RecordMap', () => {
  it.each([1, 2, 3, 4, 5])('keeps every copy as it was, whatever is made from it (%i)', (seed) => {
    for (const { actual, expected } of copiesFrom(seed)) {
      expect([...actual]).toEqual([...expected]);
      expect(actual.size).toBe(expected.size);
      for (const key of keys) expect(actual.get(key)).toBe(expected.get(key));
    }
  });

  it('tells what differs between any two copies', () => {
    const copies = copiesFrom(6);
    for (const [index, after] of copies.entries()) {
      const before = copies[(index * 7) % copies.length] ?? after;
      const changes = after.actual.changesSince(before.actual);
      expect(sorted(changes)).toEqual(sorted(changesBetween(before.expected, after.expected)));
    }
  });

  it('answers itself when nothing changes', () => {
    const photo = { rating: 1 };
    const photos = RecordMap.from([['a', photo]]);
    expect(photos.with([['a', photo]])).toBe(photos);
    expect(photos.without(['b'])).toBe(photos);
  });

  it('lets a draft edit one record and keeps the others as they are', () => {
    const photos = RecordMap.from([
      ['a', { rating: 1 }],
      ['b', { rating: 1 }],
    ]);
    const changed = produce(photos, (draft) => {
      const photo = draft.get('a');
      if (photo) photo.rating = 5;
    });
    expect([...changed.values()]).toEqual([{ rating: 5 }, { rating: 1 }]);
    expect(changed.get('b')).toBe(photos.get('b'));
    expect(photos.get('a')).toEqual({ rating: 1 });
    expect(() => photos.set('c', { rating: 1 })).toThrow(TypeError);
  });
});
