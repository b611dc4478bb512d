import { Predicate } from './predicate';

it('asks the second of two joined tests only when the first holds', () => {
  const second = vi.fn((value: number) => value > 2);
  const both = new Predicate((value: number) => value > 1).and(second);
  expect([1, 2, 3].filter(Predicate.toFunction(both))).toEqual([3]);
  expect(second).toHaveBeenCalledTimes(2);
  expect(Predicate.TRUE.and(second)).not.toBe(Predicate.TRUE);
});
