import { produce } from 'immer';
import { seededRandom } from '../util/seeded-random';
import { RecordMap } from './record-map';

interface Photo {
  readonly rating: number;
}

describe('RecordMap', () => {
  it.each([1, 2, 3, 4, 5])('keeps every copy as it was, whatever is made from it (%i)', (seed) => {
    const random = seededRandom(seed);
    const keys = Array.from({ length: 12 }, (_, index) => `photo-${index}`);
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

    for (const { actual, expected } of copies) {
      expect([...actual]).toEqual([...expected]);
      expect(actual.size).toBe(expected.size);
      for (const key of keys) expect(actual.get(key)).toBe(expected.get(key));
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
