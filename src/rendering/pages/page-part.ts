import type { CenterRect, XywhRect } from '@/core/geometry/geometry';
import { rotatedBoundingSize } from '@/core/geometry/geometry';
import {
  centerRectToXywhRect,
  rectIntersection,
  xywhRectToCornerRect,
} from '@/core/geometry/rectangles';
import { type Degree, Radian } from '@/core/geometry/units';

/** A picture on a page. It is drawn in the lengths of the page. */
export interface PagePart {
  /** The upright box around it. */
  readonly bounds: XywhRect;
  /** Loads it as sharp as a screen with so many pixels for each length shows it. */
  sharpen(zoom: number): Promise<void>;
  /** The colour stands for a photo that is not there. */
  draw(context: CanvasRenderingContext2D, missingPhoto?: string): void;
  /** Lets go of its picture, which is loaded again when it is wanted. */
  free(): void;
}

export function boundsOfTurned(frame: CenterRect, rotation: Degree): XywhRect {
  const size = rotatedBoundingSize(frame, Radian.fromDegree(rotation));
  return centerRectToXywhRect({ ...frame, ...size });
}

export function overlap(a: XywhRect, b: XywhRect): boolean {
  return rectIntersection(xywhRectToCornerRect(a), xywhRectToCornerRect(b)) !== undefined;
}

/** Draws with the middle of the frame as origin, and along its sides. */
export function drawTurned(
  context: CanvasRenderingContext2D,
  { centerX, centerY }: CenterRect,
  rotation: Degree,
  draw: () => void,
): void {
  context.save();
  context.translate(centerX, centerY);
  context.rotate(Radian.fromDegree(rotation));
  draw();
  context.restore();
}
