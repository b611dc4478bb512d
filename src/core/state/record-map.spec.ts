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
      const copy = new Map(expected);
      if (random.next() < 0.4) {
        for (const key of chosen) copy.delete(key);
        copies.push({ actual: actual.without(chosen), expected: copy });
      } else {
        const entries = chosen.map((key): [string, Photo] => [key, { rating: random.below(5) }]);
        for (const [key, photo] of entries) copy.set(key, photo);
        copies.push({ actual: actual.with(entries), expected: copy });
      }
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
});
