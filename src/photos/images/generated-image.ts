import type { Size } from '@/core/geometry/geometry';
import { toPxSize } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import type { ImageResourceData } from '@/core/resource-kinds';
import type { ImageRecord } from './image-props';
import type { ImageExistence } from './image-provider';

/** A picture that is drawn for its frame: it fills the size at which it is shown. */
export function generatedImage(
  { id }: ImageRecord,
  imageRes: string,
  shown: Size,
  drawn: Size,
): ImageResourceData {
  const originalDimensions = toPxSize(shown);
  return {
    id,
    originalName: '',
    imageRes,
    originalDimensions,
    cropRectangle: wholeImage(originalDimensions),
    thumbnailDimensions: toPxSize(drawn),
  };
}

export function wholeImage({ width, height }: Size<PX>): ImageResourceData['cropRectangle'] {
  return { topLeft: { x: PX(0), y: PX(0) }, bottomRight: { x: width, y: height } };
}

/** What is drawn when it is needed has no file that could be gone. */
export function allExist(images: readonly ImageRecord[]): Promise<ImageExistence[]> {
  return Promise.resolve(images.map(({ id }) => ({ imageId: id, exists: true })));
}
