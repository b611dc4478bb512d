import { roundTo, type Point } from './geometry';
import { Degree, PX, Radian } from './units';

/** A 2D affine transform: x' = ax + cy + e, y' = bx + dy + f. */
export interface Matrix {
  readonly a: number;
  readonly b: number;
  readonly c: number;
  readonly d: number;
  readonly e: number;
  readonly f: number;
}

export const IDENTITY_MATRIX: Matrix = { a: 1, b: 0, c: 0, d: 1, e: 0, f: 0 };

/** Takes the six numbers out of a browser's matrix, so that they can be stored and compared. */
export function toMatrix({ a, b, c, d, e, f }: Matrix): Matrix {
  return { a, b, c, d, e, f };
}

export function transformPoint({ a, b, c, d, e, f }: Matrix, { x, y }: Point): Point {
  return { x: a * x + c * y + e, y: b * x + d * y + f };
}

/** Does what the inner matrix does, and then the outer one. */
export function multiplyMatrices(outer: Matrix, inner: Matrix): Matrix {
  const origin = transformPoint(outer, { x: inner.e, y: inner.f });
  return {
    a: outer.a * inner.a + outer.c * inner.b,
    b: outer.b * inner.a + outer.d * inner.b,
    c: outer.a * inner.c + outer.c * inner.d,
    d: outer.b * inner.c + outer.d * inner.d,
    e: origin.x,
    f: origin.y,
  };
}

export function scaleMatrix(x: number, y = x): Matrix {
  return { ...IDENTITY_MATRIX, a: x, d: y };
}

/** Turns clockwise on screen. Quarter turns are exact, so that four of them change nothing. */
export function rotationMatrix(angle: Degree): Matrix {
  const radian = Radian.fromDegree(angle);
  const exact = angle % 90 === 0 ? Math.round : Number;
  const [cos, sin] = [exact(Math.cos(radian)), exact(Math.sin(radian))];
  return { a: cos, b: sin, c: -sin, d: cos, e: 0, f: 0 };
}

/** Leads back to where a point came from. */
export function inverseOf({ a, b, c, d, e, f }: Matrix): Matrix {
  const determinant = a * d - b * c;
  return {
    a: d / determinant,
    b: -b / determinant,
    c: -c / determinant,
    d: a / determinant,
    e: (c * f - d * e) / determinant,
    f: (b * e - a * f) / determinant,
  };
}

/** The length of the image's x axis, negative when the image is mirrored along it. */
export function matrixScaleX(matrix: Matrix): number {
  const length = Math.hypot(matrix.a, matrix.b);
  return mirroredAxis(matrix) === 'x' ? -length : length;
}

/** The length of the image's y axis, negative when the image is mirrored along it. */
export function matrixScaleY(matrix: Matrix): number {
  const length = Math.hypot(matrix.c, matrix.d);
  return mirroredAxis(matrix) === 'y' ? -length : length;
}

/** The rotation that is left once the mirroring is taken out. */
export function matrixRotation(matrix: Matrix): Degree {
  const sign = mirroredAxis(matrix) === 'x' ? -1 : 1;
  return Degree.fromRadian(Radian(Math.atan2(sign * matrix.b, sign * matrix.a)));
}

export function matrixOffset({ e, f }: Matrix): Point<PX> {
  return { x: PX(e), y: PX(f) };
}

/** Offsets count relative to the scale, so that a zoomed image may lie further off. */
export function matricesApproxEqual(m: Matrix, n: Matrix, tolerance = 1): boolean {
  const sameScaleAndRotation = (['a', 'b', 'c', 'd'] as const).every(
    (entry) => roundTo(m[entry], 2) === roundTo(n[entry], 2),
  );
  if (!sameScaleAndRotation) return false;
  const [from, to] = [normalizedOffset(m), normalizedOffset(n)];
  return Math.abs(from.x - to.x) <= tolerance && Math.abs(from.y - to.y) <= tolerance;
}

function normalizedOffset({ a, b, c, d, e, f }: Matrix): Point {
  return {
    x: e / Math.max(Math.abs(a), Math.abs(c)),
    y: f / Math.max(Math.abs(b), Math.abs(d)),
  };
}

// A mirrored image can be read as mirrored along either axis; the smaller turn is the one meant.
function mirroredAxis({ a, b, c, d }: Matrix): 'x' | 'y' | undefined {
  if (a * d - b * c >= 0) return undefined;
  const isQuarterTurn = Math.abs(a) < Math.abs(b) * 1e-9;
  return a < 0 || isQuarterTurn ? 'x' : 'y';
}
