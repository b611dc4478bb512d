import type { Size } from '@/core/geometry/geometry';
import type { ShapeInPlace } from '@/model/project/stored-project';

/** In millimetres; nodes are rounded to pixels. */
const ROUNDING = 0.2;

/** Who has changed the size since has given it a new place. */
export function shapeInPlace(size: Size, known: ShapeInPlace | undefined): ShapeInPlace {
  return known && isSameSize(known.size, size) ? known : { size, place: size };
}

export function isSameSize(a: Size, b: Size): boolean {
  return Math.abs(a.width - b.width) < ROUNDING && Math.abs(a.height - b.height) < ROUNDING;
}
