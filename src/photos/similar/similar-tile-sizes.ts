import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { fitToWidth } from '@/core/geometry/sizes';
import { PX } from '@/core/geometry/units';

const DESKTOP_COLUMNS = 3;
const SCROLL_BAR_WIDTH = 17;

/** Each photo is as wide as the screen; two upright ones that follow each other share a row. */
export function mobileTileSizes(photos: readonly Size[], screenWidth: number): Size<PX>[] {
  const isHalf = photos.map(() => false);
  photos.forEach((photo, index) => {
    if (isHalf[index] || !isUpright(photo)) return;
    const next = photos[index + 1];
    if (!next) isHalf[index] = true;
    else if (isUpright(next)) isHalf[index] = isHalf[index + 1] = true;
  });
  return photos.map((photo, index) => {
    const width = PX(isHalf[index] ? Math.floor(screenWidth / 2) : screenWidth);
    return fitToWidth({ width, height: PX(0) }, photo);
  });
}

/** All tiles are as high as the narrowest photo needs. */
export function desktopTileSizes(photos: readonly Size[], screenWidth: number): Size<PX>[] {
  const narrowest = Math.min(...photos.map((photo) => AspectRatio.calculate(photo)));
  const width = PX((screenWidth - SCROLL_BAR_WIDTH) / DESKTOP_COLUMNS);
  return photos.map(() => ({ width, height: PX(width / narrowest) }));
}

function isUpright({ width, height }: Size): boolean {
  return height > width;
}
