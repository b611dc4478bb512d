import { progressOf } from './progress';

it.each([
  [3, 0, 0],
  [5, 4, 100],
  [1, 4, 25],
])('has done %d of %d: %d per cent', (finished, total, percent) => {
  expect(progressOf(finished, total)).toEqual({ finished, total, percent });
});
