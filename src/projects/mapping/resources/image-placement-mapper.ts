import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { size, type Size } from '@/core/geometry/geometry';
import { type Matrix, matrixRotation, matrixScaleX, matrixScaleY } from '@/core/geometry/matrix';
import { Degree, Radian } from '@/core/geometry/units';
import { isBackgroundResource, isPhotoResource } from '@/core/resource-kinds';
import { borderWidthOf, ImagePlacement } from '@/model/image-placement';
import type { ProjectResource } from '@/model/project/resources';
import type { PageResource, StoredImageTransform } from '@/model/project/stored-project';
import { borderStyleMapper } from './border-style-mapper';

type StoredTransform = Pick<PageResource, 'imageTransform' | 'framePlacement'>;
type StoredFrame = Pick<PageResource, 'imageStyle' | 'framePlacement' | 'frameAspectRatio'>;
type StoredPlacement = StoredTransform & StoredFrame & Pick<PageResource, 'frameRotation'>;

const NO_SIZE: Size = size(1, 1);
/** Offsets of pictures are stored in per cent of their size, all others as they are. */
const PER_CENT = 100;

/** Between the matrix that lays an image into its frame and its stored parts. */
export const imageTransformMapper = {
  toFrontend(
    { imageTransform, framePlacement }: StoredTransform,
    resource: ProjectResource,
  ): Matrix {
    const { width, height } = pictureSizeOf(resource) ?? framePlacement ?? NO_SIZE;
    const { rotation, scaleX, scaleY, offsetX, offsetY } = imageTransform;
    const angle = Radian.fromDegree(Degree(rotation));
    const [sin, cos] = [Math.sin(angle), Math.cos(angle)];
    return {
      a: cos * scaleX,
      b: sin * scaleX,
      // Subtracted: an image that is not turned has no -0 in its matrix.
      c: 0 - sin * scaleY,
      d: cos * scaleY,
      e: (width * offsetX) / PER_CENT,
      f: (height * offsetY) / PER_CENT,
    };
  },

  toBackend(resource: ProjectResource, matrix: Matrix): StoredImageTransform {
    const picture = pictureSizeOf(resource);
    return {
      rotation: matrixRotation(matrix),
      // Mirroring lies in the signs of the scales.
      mirrorX: false,
      mirrorY: false,
      scaleX: matrixScaleX(matrix),
      scaleY: matrixScaleY(matrix),
      offsetX: picture ? (matrix.e / picture.width) * PER_CENT : matrix.e,
      offsetY: picture ? (matrix.f / picture.height) * PER_CENT : matrix.f,
    };
  },
};

export const imagePlacementMapper = {
  toFrontend(stored: StoredPlacement, resource: ProjectResource): ImagePlacement {
    return new ImagePlacement({
      imageTransformation: imageTransformMapper.toFrontend(stored, resource),
      frameAspectRatio: frameAspectRatioOf(stored, resource),
      frameRotation: Degree(stored.frameRotation),
      border: borderStyleMapper.toFrontend(stored.imageStyle.borderStyle),
    });
  },
};

/** The shape of the picture inside its border. */
export function frameAspectRatioOf(
  { imageStyle, framePlacement, frameAspectRatio }: StoredFrame,
  resource: ProjectResource,
): AspectRatio {
  if (!framePlacement) {
    return new AspectRatio(frameAspectRatio ?? pictureSizeOf(resource) ?? NO_SIZE);
  }
  const borderWidth = borderWidthOf(borderStyleMapper.toFrontend(imageStyle.borderStyle));
  const { width, height } = framePlacement;
  return new AspectRatio(size(width - 2 * borderWidth, height - 2 * borderWidth));
}

function pictureSizeOf(resource: ProjectResource): Size | undefined {
  if (isPhotoResource(resource)) return resource.exif;
  return isBackgroundResource(resource) ? resource.originalSize : undefined;
}
