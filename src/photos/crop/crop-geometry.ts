import type { CornerRect, Point, Size } from '@/core/geometry/geometry';
import { inverseOf, transformPoint } from '@/core/geometry/matrix';
import { boundsOf, type Corners } from '@/core/geometry/polygon';
import { rectIntersection, rectScale, rectTranslate } from '@/core/geometry/rectangles';
import { PX } from '@/core/geometry/units';
import type { ImageResourceData } from '@/core/resource-kinds';
import type { ImagePlacementFields } from '@/model/image-placement';

/** The part of a placement that decides what of an image is seen. */
export type Crop = Pick<ImagePlacementFields, 'imageTransformation' | 'frameAspectRatio'>;

/** The corners of the frame, in pixels of the whole image. */
export function cropCorners(image: Size, { imageTransformation, frameAspectRatio }: Crop): Corners {
  const { width, height } = frameAspectRatio.objectFitContain(image);
  const toImage = inverseOf(imageTransformation);
  const cornerAt = (x: number, y: number): Point => {
    const fromCenter = transformPoint(toImage, { x, y });
    return { x: fromCenter.x + image.width / 2, y: fromCenter.y + image.height / 2 };
  };
  return {
    topLeft: cornerAt(-width / 2, -height / 2),
    bottomLeft: cornerAt(-width / 2, height / 2),
    bottomRight: cornerAt(width / 2, height / 2),
    topRight: cornerAt(width / 2, -height / 2),
  };
}

/** The upright rectangle around the frame; it reaches out of the image where the frame does. */
export function visibleCropRectangle(image: Size, crop: Crop): CornerRect<PX> {
  const { min, max } = boundsOf(Object.values(cropCorners(image, crop)));
  return {
    topLeft: { x: PX(min.x), y: PX(min.y) },
    bottomRight: { x: PX(max.x), y: PX(max.y) },
  };
}

const SMALLEST_HIDDEN_PART = 0.01;

/** Frames are rounded to whole pixels and so hide a little of every picture. */
export function isWholeSide(visiblePart: number): boolean {
  return 1 - visiblePart < SMALLEST_HIDDEN_PART;
}

/** The visible part of a loaded thumbnail, in its own pixels. @public */
export function cropRectangleInThumbnail(
  {
    originalDimensions,
    cropRectangle,
    thumbnailDimensions,
  }: Pick<ImageResourceData, 'originalDimensions' | 'cropRectangle' | 'thumbnailDimensions'>,
  crop: Crop,
): CornerRect<PX> {
  const visible = visibleCropRectangle(originalDimensions, crop);
  const shown = rectIntersection(cropRectangle, visible);
  if (!shown) {
    const [loaded, wanted] = [cropRectangle, visible].map((rectangle) => JSON.stringify(rectangle));
    throw new Error(`No overlap between rectangles ${loaded} and ${wanted}!`);
  }
  const { topLeft, bottomRight } = cropRectangle;
  return rectScale(rectTranslate(shown, topLeft), {
    x: thumbnailDimensions.width / (bottomRight.x - topLeft.x),
    y: thumbnailDimensions.height / (bottomRight.y - topLeft.y),
  });
}
