import { at, photoNode } from '../../testing/documents';
import { sortPlaceholdersForFilling } from './placeholder-order';

const placeholders = [
  photoNode('right', undefined, { position: at(220, 60, 100, 40) }),
  photoNode('left', undefined, { position: at(60, 60, 80, 40) }),
  photoNode('middle', undefined, { position: at(140, 200, 60, 40) }),
  photoNode('lower-left', undefined, { position: at(40, 150, 60, 40) }),
];

const order = (nodes: typeof placeholders, middle?: number) =>
  sortPlaceholdersForFilling(nodes, middle).map(({ id }) => id);

it('fills the left page of a spread first, then what lies over the middle', () => {
  expect(order(placeholders, 150)).toEqual(['left', 'lower-left', 'middle', 'right']);
  expect(order(placeholders)).toEqual(['left', 'right', 'lower-left', 'middle']);
});

it.each([
  { lower: 0.3, expected: ['a', 'b'] },
  { lower: 0.6, expected: ['b', 'a'] },
])('takes frames for a row that are $lower mm apart, or not', ({ lower, expected }) => {
  const a = photoNode('a', undefined, { position: at(50, 50 + lower) });
  const b = photoNode('b', undefined, { position: at(150, 50) });
  expect(order([b, a])).toEqual(expected);
});

it('has one order for frames that begin lower step by step, wherever it starts from', () => {
  const frames = [0, 0.4, 0.8].map((lower, index) =>
    photoNode(`${index}`, undefined, { position: at(150 - 50 * index, 50 + lower) }),
  );
  expect(order(frames)).toEqual(['1', '0', '2']);
  expect(order(frames.toReversed())).toEqual(['1', '0', '2']);
});
