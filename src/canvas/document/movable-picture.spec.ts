import { roundTo } from '@/core/geometry/geometry';
import { IDENTITY_MATRIX, type Matrix, rotationMatrix } from '@/core/geometry/matrix';
import { Degree } from '@/core/geometry/units';
import {
  canMoveInFrame,
  movedInFrame,
  type MovablePicture,
  zoomedInFrame,
} from './movable-picture';

/** A picture of 400 by 200 pixels in a square of 20 mm, each of which shows 10 pixels. */
const inSquare = (matrix: Matrix = IDENTITY_MATRIX): MovablePicture => ({
  id: '',
  size: { width: 400, height: 200 },
  opening: { width: 20, height: 20 },
  matrix,
  lyingBy: () => {
    throw new Error('not needed');
  },
});

describe('a picture in its frame', () => {
  it.each<{ what: string; matrix?: Matrix; way: [number, number]; to: [number, number] }>([
    { what: 'follows the pointer', way: [3, 0], to: [30, 0] },
    { what: 'leaves no gap', way: [15, 4], to: [100, 0] },
    {
      what: 'follows it when it is turned in the frame',
      matrix: rotationMatrix(Degree(90)),
      way: [0, -3],
      to: [0, -30],
    },
    {
      what: 'and when it is mirrored',
      matrix: { ...IDENTITY_MATRIX, a: -1 },
      way: [3, 0],
      to: [30, 0],
    },
  ])('$what', ({ matrix, way: [x, y], to }) => {
    const { e, f } = movedInFrame(inSquare(matrix), { x, y });
    expect([roundTo(e, 3), roundTo(f, 3)]).toEqual(to);
  });

  it('is never smaller than the frame', () => {
    expect(zoomedInFrame(inSquare(), 2).a).toBe(2);
    expect(zoomedInFrame(inSquare(), 0.5).a).toBe(1);
  });

  it('cannot be moved when all of it is seen', () => {
    expect(canMoveInFrame(inSquare())).toBe(true);
    const almost = { width: 40.1, height: 20 };
    expect(canMoveInFrame({ ...inSquare(), opening: almost })).toBe(false);
  });
});
