/*
 * Checks that a matrix can be split into rotation and scales and put together again, that
 * near-equal matrices are recognised, and that an inverse undoes its matrix. The browser's
 * DOMMatrix builds the inputs, so the split is measured against an independent implementation.
 */
import {
  IDENTITY_MATRIX,
  matricesApproxEqual,
  matrixRotation,
  matrixScaleX,
  matrixScaleY,
  inverseOf,
  toMatrix,
  transformPoint,
} from './matrix';

const degrees = [-180, -135, -90, -30, 0, 10, 45, 90, 170];
const scales = [
  [1, 1],
  [-2, 2],
  [2, -2],
  [-1, -1],
  [1.5, 0.5],
  [-1.5, 0.5],
] as const;

/**
 * DOMMatrix applies the last call to a point first, so the picture is scaled along its own axes
 * and then turned.
 */
const placed = (rotation: number, scaleX: number, scaleY: number) =>
  toMatrix(new DOMMatrix().rotate(rotation).scale(scaleX, scaleY));

describe('a matrix taken apart', () => {
  it.each(degrees.flatMap((rotation) => scales.map(([x, y]) => [rotation, x, y] as const)))(
    'gives the same picture again: turned by %d, scaled by %d and %d',
    (rotation, scaleX, scaleY) => {
      const matrix = placed(rotation, scaleX, scaleY);
      // The parts may differ from the inputs: 170 degrees with scales 2 and -2 comes back as -10
      // degrees with -2 and 2. That is the same picture, so the matrices are compared instead.
      const rebuilt = placed(matrixRotation(matrix), matrixScaleX(matrix), matrixScaleY(matrix));
      for (const entry of ['a', 'b', 'c', 'd'] as const) {
        expect(rebuilt[entry]).toBeCloseTo(matrix[entry], 9);
      }
    },
  );

  it.each([
    [-1, 1],
    [1, -1],
  ])('tells the mirrored axis of an upright picture scaled by %d and %d', (scaleX, scaleY) => {
    const matrix = placed(0, scaleX, scaleY);
    expect([matrixScaleX(matrix), matrixScaleY(matrix)]).toEqual([scaleX, scaleY]);
    expect(matrixRotation(matrix)).toBeCloseTo(0);
  });
});

describe('matricesApproxEqual', () => {
  // 1.004 rounds to 1, but 1.006 rounds to 1.01.
  it.each([
    [1.004, true],
    [1.006, false],
  ])('compares scales to two decimals: 1 and %d', (a, equal) => {
    expect(matricesApproxEqual(IDENTITY_MATRIX, { ...IDENTITY_MATRIX, a })).toBe(equal);
  });

  it('compares offsets relative to the scale', () => {
    const zoomed = { a: 2, b: 0, c: 0, d: 2, e: 10, f: 0 };
    // Divided by the scale of 2 the offsets are 5 and 5.75, which is 0.75 apart: within the
    // default tolerance of 1 but beyond 0.5.
    const moved = { ...zoomed, e: 11.5 };
    expect(matricesApproxEqual(zoomed, moved)).toBe(true);
    expect(matricesApproxEqual(zoomed, moved, 0.5)).toBe(false);
  });
});

it('leads a point there and back', () => {
  const matrix = { a: 2, b: 1, c: -1, d: 3, e: 5, f: -4 };
  const there = transformPoint(matrix, { x: 7, y: -2 });
  // x is 2·7 + 2 + 5 = 21 and y is 7 - 6 - 4 = -3.
  expect(there).toEqual({ x: 21, y: -3 });
  const back = transformPoint(inverseOf(matrix), there);
  expect([back.x, back.y]).toEqual([expect.closeTo(7), expect.closeTo(-2)]);
});
