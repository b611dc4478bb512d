import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { rotatedBoundingSize, type Size } from '@/core/geometry/geometry';
import { type Degree, type PX, Radian } from '@/core/geometry/units';

/** So much may a picture be enlarged before it looks soft. */
const TOLERATED_GROWTH = 10;

/** Whether a picture that was loaded for one box no longer does for another. */
export function needsNewPicture(loaded: Size, box: Size): boolean {
  return (
    box.width > loaded.width + TOLERATED_GROWTH ||
    box.height > loaded.height + TOLERATED_GROWTH ||
    AspectRatio.calculate(box) !== AspectRatio.calculate(loaded)
  );
}

/** The size of the upright frame whose turned copy fills the box; turns are quarters. */
export function turnBack(box: Size<PX>, frameRotation: Degree): Size<PX> {
  return rotatedBoundingSize(box, Radian.fromDegree(frameRotation));
}
