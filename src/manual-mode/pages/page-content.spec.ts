import { MM } from '@/core/geometry/units';
import { at, photoNode } from '../testing/documents';
import { rect } from '../testing/hand-made-products';
import { wayToOtherHalf } from './page-content';

/** Of 400 mm, 3 mm are cut off on the left and on the right. */
const regions = { Left: rect(3, 3, 197, 194), Right: rect(200, 3, 197, 194) };

it.each([
  { photo: 'laid out on its page', from: [8, 195], to: [205, 392] },
  { photo: 'that fills its page', from: [0, 200], to: [200, 400] },
  { photo: 'cut off at the edge', from: [0, 100], to: [200, 300] },
  { photo: 'that touches the fold', from: [50, 200], to: [250, 400] },
])('a photo $photo has its place on the other half, and back', ({ from, to }) => {
  const [start = 0, end = 0] = from;
  const [otherStart = 0, otherEnd = 0] = to;
  const between = (left: number, right: number) =>
    photoNode('photo', 'lake', { position: at((left + right) / 2, 100, right - left, MM(100)) });
  expect(wayToOtherHalf(between(start, end), regions)).toBe(otherStart - start);
  expect(wayToOtherHalf(between(otherStart, otherEnd), regions)).toBe(start - otherStart);
});
