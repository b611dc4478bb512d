/*
 * Pins the geometry helpers down with small numbers that can be checked by hand. The cases run
 * from unit conversion and rounding through rectangles and aspect ratios to the pixel check for
 * prints. Many sit exactly on a boundary, such as a shared edge or the last pixel that is still
 * too few, because that is where a changed comparison shows first. No state is shared, so the
 * cases can run in any order.
 */
import { AspectRatio, capToOriginalCover } from './aspect-ratio';
import { isAngleIn, isImageTooSmallForFrame, roundTo, wrapToRange } from './geometry';
import {
  centerRectToCornerRect,
  centerRectToXywhRect,
  cornerRectToCenterRect,
  rectIntersection,
  rectScale,
  xywhRectToCenterRect,
} from './rectangles';
import { fitToHeight, fitToWidth, isWiderThan } from './sizes';
import { Degree, JpgQuality, MM, PPI, PX, Radian } from './units';

describe('units', () => {
  it('convert into each other', () => {
    // 300 pixels at 300 per inch are one inch, which is 25.4 mm.
    expect(MM.fromPX(PX(300), PPI(300))).toBe(25.4);
    expect(PX.fromMM(MM(25.4), PPI(300))).toBe(300);
    // A point is 1/72 inch and a CSS pixel 1/96 inch, so 12 * 96 / 72 = 16.
    expect(PX.fromPT(12)).toBe(16);
    expect(Degree.fromRadian(Radian.fromDegree(Degree(90)))).toBeCloseTo(90);
  });

  it('refuse what no printer and no encoder understands', () => {
    expect(() => PPI(72.5)).toThrow(TypeError);
    expect(JpgQuality(100)).toBe(100);
    // Each value breaks one rule: above 100, below 0, not a whole number.
    for (const quality of [101, -1, 90.5]) expect(() => JpgQuality(quality)).toThrow(TypeError);
  });
});

it('rounds halves up on both sides of zero', () => {
  // Halves go towards positive infinity, not away from zero, so -2.5 becomes -2 and not -3.
  expect(roundTo(-2.5, 0)).toBe(-2);
  expect(roundTo(2.5, 0)).toBe(3);
});

it('wraps into a range that holds both ends', () => {
  // 10 and 20 both land on the seam and give the upper end, while 0 stays at the lower end.
  expect([12, -1, 10, 20, 0].map((value) => wrapToRange(value, 0, 10))).toEqual([2, 9, 10, 10, 0]);
});

// Angles are compared as whole degrees within one turn: -90 is 270 and 360 is 0, but 359.4 rounds
// to 359 and so misses 0.
it.each([
  [-90, [270], true],
  [359.4, [0], false],
  [360, [0], true],
  [45, [0, 90], false],
])('finds the angle %d among %j: %s', (angle, angles, found) => {
  expect(isAngleIn(angle, angles)).toBe(found);
});

describe('rectangles', () => {
  it('keep their place in every form', () => {
    const rect = { centerX: 20, centerY: 30, width: 10, height: 8 };
    expect(cornerRectToCenterRect(centerRectToCornerRect(rect))).toEqual(rect);
    expect(xywhRectToCenterRect(centerRectToXywhRect(rect))).toEqual(rect);
    expect(centerRectToCornerRect(rect)).toEqual({
      topLeft: { x: 15, y: 26 },
      bottomRight: { x: 25, y: 34 },
    });
  });

  it('share only what lies in both', () => {
    const left = { topLeft: { x: 0, y: 0 }, bottomRight: { x: 10, y: 10 } };
    const touching = { topLeft: { x: 10, y: 0 }, bottomRight: { x: 20, y: 10 } };
    const overlapping = { topLeft: { x: 4, y: -5 }, bottomRight: { x: 20, y: 6 } };
    // The two meet at x = 10 without sharing any area, which counts as no intersection.
    expect(rectIntersection(left, touching)).toBeUndefined();
    expect(rectIntersection(left, overlapping)).toEqual({
      topLeft: { x: 4, y: 0 },
      bottomRight: { x: 10, y: 6 },
    });
  });

  it('grow by a factor for each axis', () => {
    const rect = { topLeft: { x: 10, y: 20 }, bottomRight: { x: 30, y: 40 } };
    // The factors apply to the coordinates, so the rectangle also moves away from the origin: its
    // left edge goes from 10 to 20.
    expect(rectScale(rect, { x: 2, y: 3 })).toEqual({
      topLeft: { x: 20, y: 60 },
      bottomRight: { x: 60, y: 120 },
    });
  });
});

describe('AspectRatio', () => {
  const box = { width: 200, height: 100 };

  it('fits a square into, over and beside a wide box', () => {
    const square = new AspectRatio(1);
    // The square's ratio 1 is below the box's 2, so containing goes by the height of 100 and
    // covering by the width of 200. The same area needs a side of √20000, about 141.42.
    expect(square.objectFitContain(box)).toEqual({ width: 100, height: 100 });
    expect(square.objectFitCover(box)).toEqual({ width: 200, height: 200 });
    expect(square.objectFitSameArea(box).width).toBeCloseTo(141.42, 2);
  });

  it('fits the box itself exactly', () => {
    expect(new AspectRatio(box).objectFitContain(box)).toEqual(box);
    expect(new AspectRatio(box).objectFitCover(box)).toEqual(box);
  });

  it('never enlarges an image to cover the wanted size', () => {
    const wanted = { width: 300, height: 300 };
    expect(capToOriginalCover({ width: 4000, height: 3000 }, wanted)).toEqual({
      width: 400,
      height: 300,
    });
    // Covering 300 × 300 at 2:1 would take 600 × 300, more than the image has, so the very same
    // object comes back.
    expect(capToOriginalCover(box, wanted)).toBe(box);
  });
});

it('fits one shape into another', () => {
  const page = { width: 200, height: 100 };
  const square = { width: 30, height: 30 };
  expect(isWiderThan(square, page)).toBe(true);
  // The first argument gives the side to keep and the second the shape: 30 wide at 2:1 is 15 high.
  expect(fitToWidth(square, page)).toEqual({ width: 30, height: 15 });
  expect(fitToHeight(page, square)).toEqual({ width: 100, height: 100 });
});

it.each([1, -1])('asks a photo at scale %d for the pixels its print needs', (scale) => {
  const frame = { width: MM(100), height: MM(100), scaleX: scale, scaleY: scale };
  const photo = (side: number) => ({ width: PX(side), height: PX(side) });
  // 100 mm at 300 ppi are 1181.1 pixels, so 1181 fall just short and 1182 are enough.
  expect(isImageTooSmallForFrame(photo(1181), frame, PPI(300))).toBe(true);
  expect(isImageTooSmallForFrame(photo(1182), frame, PPI(300))).toBe(false);
});
