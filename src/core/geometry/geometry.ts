/*
 * Holds the basic shapes and the small calculations that other geometry code builds on. The
 * functions are pure: they read their arguments and keep no state, so the order of calls does not
 * matter. The Length parameter carries a unit from input to result at compile time. Arithmetic
 * turns such a length into a plain number, so results are either cast back, which checks nothing
 * at run time, or passed through PX.
 */
import * as v from 'valibot';
import { MM, PPI, PX } from './units';

export interface Size<Length extends number = number> {
  readonly width: Length;
  readonly height: Length;
}

export interface Point<Length extends number = number> {
  readonly x: Length;
  readonly y: Length;
}

export interface Range {
  readonly start: number;
  readonly end: number;
}

/** A rectangle by its top left corner. */
export interface XywhRect<Length extends number = number> extends Size<Length>, Point<Length> {}

/** A rectangle by two corners. */
export interface CornerRect<Length extends number = number> {
  readonly topLeft: Point<Length>;
  readonly bottomRight: Point<Length>;
}

/** A rectangle by its centre. */
export interface CenterRect<Length extends number = number> extends Size<Length> {
  readonly centerX: Length;
  readonly centerY: Length;
}

export function clamp(value: number, min: number, max: number): number {
  // NaN fails both comparisons and comes back as NaN.
  if (value < min) return min;
  return value > max ? max : value;
}

/** Both ends belong to the range: `max` stays `max`. */
export function wrapToRange(value: number, min: number, max: number): number {
  // max must lie above min; a length of 0 makes the remainder NaN.
  const length = max - min;
  // The % operator keeps the sign of its left side, so the length is added and the remainder taken
  // again: for -1 in 0 to 10, -1 becomes 9.
  const remainder = (((value - min) % length) + length) % length;
  // Multiples of the length have remainder 0 and could mean either end. From max upwards they give
  // max, so 20 in 0 to 10 becomes 10, while 0 and -10 give 0.
  return value >= max && remainder === 0 ? max : min + remainder;
}

/** Rounds a half up, also below zero. */
export function roundTo(value: number, decimals: number): number {
  const factor = 10 ** decimals;
  return Math.round(value * factor) / factor;
}

export function floorTo(value: number, decimals: number): number {
  const factor = 10 ** decimals;
  // Goes down below zero as well: -1.21 to one decimal is -1.3.
  return Math.floor(value * factor) / factor;
}

export function approxEqual(a: number, b: number, decimals: number): boolean {
  // Allows less than half a unit of the last decimal: with 2 decimals the difference must stay
  // under 0.005.
  return Math.abs(a - b) < 10 ** -decimals / 2;
}

/** @public */
export function lerp(from: number, to: number, progress: number): number {
  // Progress is not clamped: 1.5 between 10 and 20 gives 25.
  return from + (to - from) * progress;
}

export function range(start: number, end: number): Range {
  return { start, end };
}

export function isInRange(value: number, { start, end }: Range): boolean {
  return start <= value && value <= end;
}

export function isAngleIn(angle: number, angles: readonly number[]): boolean {
  return angles.some((candidate) => normalizeAngle(candidate) === normalizeAngle(angle));
}

function normalizeAngle(degrees: number): number {
  // Adding 360 before the second remainder brings negative angles into one turn: -90 becomes 270.
  return Math.round(((degrees % 360) + 360) % 360);
}

export function size<Length extends number>(width: Length, height: Length): Size<Length> {
  return { width, height };
}

export function roundSize<Length extends number>({ width, height }: Size<Length>): Size<Length> {
  // Each side is rounded on its own, so the ratio can shift slightly.
  return { width: Math.round(width) as Length, height: Math.round(height) as Length };
}

export function scaleSize({ width, height }: Size, factor: number): Size<PX> {
  return { width: PX(width * factor), height: PX(height * factor) };
}

export function toPxSize({ width, height }: Size): Size<PX> {
  return { width: PX(width), height: PX(height) };
}

export function toPxRect({ x, y, width, height }: XywhRect): XywhRect<PX> {
  return { x: PX(x), y: PX(y), width: PX(width), height: PX(height) };
}

export function distance(a: Point, b: Point): number {
  return Math.hypot(a.x - b.x, a.y - b.y);
}

/** The size of the upright box around a turned rectangle. */
export function rotatedBoundingSize<Length extends number>(
  { width, height }: Size<Length>,
  radians: number,
): Size<Length> {
  // Absolute values make the box the same whichever way the rectangle turns. At 90 degrees cos is
  // about 0 and sin is 1, so 200 × 100 becomes about 100 × 200.
  const cos = Math.abs(Math.cos(radians));
  const sin = Math.abs(Math.sin(radians));
  return {
    width: (width * cos + height * sin) as Length,
    height: (width * sin + height * cos) as Length,
  };
}

/** Prints need a least number of pixels; a scale below zero only mirrors. */
export function isImageTooSmallForFrame(
  image: Size<PX>,
  frame: Size<MM> & { readonly scaleX: number; readonly scaleY: number },
  ppi: PPI,
): boolean {
  // One short side is enough to fail, and an exact match passes. At scale 2, a 100 mm side at 300
  // ppi needs 2362.2 pixels instead of 1181.1.
  return (
    image.height < PX.fromMM(frame.height, ppi) * Math.abs(frame.scaleY) ||
    image.width < PX.fromMM(frame.width, ppi) * Math.abs(frame.scaleX)
  );
}

export function centerRectSchema<Length extends v.GenericSchema<unknown, number>>(length: Length) {
  // One schema checks all four fields, so a limit in it, such as a minimum, applies to the centre
  // as well as to the sides.
  return v.object({ centerX: length, centerY: length, width: length, height: length });
}
