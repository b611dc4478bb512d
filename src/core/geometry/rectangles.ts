import {
  clamp,
  type CenterRect,
  type CornerRect,
  type Point,
  type Size,
  type XywhRect,
} from './geometry';

export function xywhRectToCornerRect<Length extends number>(
  rect: XywhRect<Length>,
): CornerRect<Length> {
  const { x, y, width, height } = rect;
  return corners(x, y, x + width, y + height);
}

export function cornerRectToXywhRect<Length extends number>(
  rect: CornerRect<Length>,
): XywhRect<Length> {
  return { ...rect.topLeft, ...cornerRectSize(rect) };
}

export function centerRectToCornerRect<Length extends number>(
  rect: CenterRect<Length>,
): CornerRect<Length> {
  return xywhRectToCornerRect(centerRectToXywhRect(rect));
}

/** @public */
export function cornerRectToCenterRect<Length extends number>(
  rect: CornerRect<Length>,
): CenterRect<Length> {
  return xywhRectToCenterRect(cornerRectToXywhRect(rect));
}

export function xywhRectToCenterRect<Length extends number>(
  rect: XywhRect<Length>,
): CenterRect<Length> {
  const { x, y, width, height } = rect;
  return {
    centerX: (x + width / 2) as Length,
    centerY: (y + height / 2) as Length,
    width,
    height,
  };
}

export function centerRectToXywhRect<Length extends number>(
  rect: CenterRect<Length>,
): XywhRect<Length> {
  const { centerX, centerY, width, height } = rect;
  return { x: (centerX - width / 2) as Length, y: (centerY - height / 2) as Length, width, height };
}

export function clampRectToSize<Length extends number>(
  { topLeft, bottomRight }: CornerRect<Length>,
  { width, height }: Size,
): CornerRect<Length> {
  return corners(
    clamp(topLeft.x, 0, width),
    clamp(topLeft.y, 0, height),
    clamp(bottomRight.x, 0, width),
    clamp(bottomRight.y, 0, height),
  );
}

/** What is left of a rectangle inside a margin of one width. */
export function insetRect<Length extends number>(
  { x, y, width, height }: XywhRect<Length>,
  margin: number,
): XywhRect<Length> {
  return {
    x: (x + margin) as Length,
    y: (y + margin) as Length,
    width: (width - 2 * margin) as Length,
    height: (height - 2 * margin) as Length,
  };
}

export function squaredCenterDistance(a: CenterRect, b: CenterRect): number {
  return (a.centerX - b.centerX) ** 2 + (a.centerY - b.centerY) ** 2;
}

/** The common part of two rectangles; touching edges share nothing. */
export function rectIntersection<Length extends number>(
  a: CornerRect<Length>,
  b: CornerRect<Length>,
): CornerRect<Length> | undefined {
  const left = Math.max(a.topLeft.x, b.topLeft.x);
  const top = Math.max(a.topLeft.y, b.topLeft.y);
  const right = Math.min(a.bottomRight.x, b.bottomRight.x);
  const bottom = Math.min(a.bottomRight.y, b.bottomRight.y);
  return left < right && top < bottom ? corners(left, top, right, bottom) : undefined;
}

export function rectContains(outer: CornerRect, { topLeft, bottomRight }: CornerRect): boolean {
  return (
    topLeft.x >= outer.topLeft.x &&
    topLeft.y >= outer.topLeft.y &&
    bottomRight.x <= outer.bottomRight.x &&
    bottomRight.y <= outer.bottomRight.y
  );
}

/** The smallest rectangle around both. */
export function rectUnion<Length extends number>(
  a: CornerRect<Length>,
  b: CornerRect<Length>,
): CornerRect<Length> {
  return corners(
    Math.min(a.topLeft.x, b.topLeft.x),
    Math.min(a.topLeft.y, b.topLeft.y),
    Math.max(a.bottomRight.x, b.bottomRight.x),
    Math.max(a.bottomRight.y, b.bottomRight.y),
  );
}

/** The rectangle as seen from `origin`. */
export function rectTranslate<Length extends number>(
  { topLeft, bottomRight }: CornerRect<Length>,
  origin: Point,
): CornerRect<Length> {
  return corners(
    topLeft.x - origin.x,
    topLeft.y - origin.y,
    bottomRight.x - origin.x,
    bottomRight.y - origin.y,
  );
}

export function rectScale<Length extends number>(
  { topLeft, bottomRight }: CornerRect<Length>,
  factor: Point,
): CornerRect<Length> {
  return corners(
    topLeft.x * factor.x,
    topLeft.y * factor.y,
    bottomRight.x * factor.x,
    bottomRight.y * factor.y,
  );
}

function cornerRectSize<Length extends number>({
  topLeft,
  bottomRight,
}: CornerRect<Length>): Size<Length> {
  return {
    width: (bottomRight.x - topLeft.x) as Length,
    height: (bottomRight.y - topLeft.y) as Length,
  };
}

function corners<Length extends number>(
  left: number,
  top: number,
  right: number,
  bottom: number,
): CornerRect<Length> {
  return {
    topLeft: { x: left as Length, y: top as Length },
    bottomRight: { x: right as Length, y: bottom as Length },
  };
}
