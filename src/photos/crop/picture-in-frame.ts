import { type Point, type Size } from '@/core/geometry/geometry';
import { type Matrix, transformPoint } from '@/core/geometry/matrix';
import type { ImageResourceData } from '@/core/resource-kinds';
import type { Crop } from './crop-geometry';

/** Where a loaded picture lies in a frame: drawn at `size`, then moved by `matrix`, both centred. */
export interface PictureInFrame {
  readonly size: Size;
  readonly matrix: Matrix;
}

type Picture = Pick<ImageResourceData, 'originalDimensions' | 'cropRectangle'>;

/** Whatever part of the image the picture holds, the frame shows the same. */
export function pictureInFrame(
  { originalDimensions, cropRectangle: { topLeft, bottomRight } }: Picture,
  { imageTransformation, frameAspectRatio }: Crop,
  frame: Size,
): PictureInFrame {
  const frameInImage = frameAspectRatio.objectFitContain(originalDimensions);
  const scale = Math.max(frame.width / frameInImage.width, frame.height / frameInImage.height);
  const fromImageCenter: Point = {
    x: (topLeft.x + bottomRight.x - originalDimensions.width) / 2,
    y: (topLeft.y + bottomRight.y - originalDimensions.height) / 2,
  };
  const center = transformPoint(imageTransformation, fromImageCenter);
  return {
    size: {
      width: (bottomRight.x - topLeft.x) * scale,
      height: (bottomRight.y - topLeft.y) * scale,
    },
    matrix: { ...imageTransformation, e: center.x * scale, f: center.y * scale },
  };
}
