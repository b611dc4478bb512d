import type { Size } from './geometry';

/** Whether `b` is wider in shape than `a`. @public */
export function isWiderThan(a: Size, b: Size): boolean {
  return b.width / b.height > a.width / a.height;
}

/** The shape of `b` at the width of `a`. */
export function fitToWidth<Length extends number>(a: Size<Length>, b: Size): Size<Length> {
  return { width: a.width, height: ((a.width / b.width) * b.height) as Length };
}

/** The shape of `b` at the height of `a`. @public */
export function fitToHeight<Length extends number>(a: Size<Length>, b: Size): Size<Length> {
  return { width: ((a.height / b.height) * b.width) as Length, height: a.height };
}

/** The shape with its longer side 1. @public */
export function unitSizeContain(width: number, height: number): Size {
  return width > height
    ? { width: 1, height: height / width }
    : { width: width / height, height: 1 };
}

/** The shape with its shorter side 1. @public */
export function unitSizeCover(width: number, height: number): Size {
  return width > height
    ? { width: width / height, height: 1 }
    : { width: 1, height: height / width };
}
