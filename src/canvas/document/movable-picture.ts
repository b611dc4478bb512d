import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Point, Size } from '@/core/geometry/geometry';
import type { Matrix } from '@/core/geometry/matrix';
import { ResourceType } from '@/core/resource-kinds';
import { noBorder } from '@/model/image-placement';
import type { PhotoResource } from '@/model/project/photo';
import type { BackgroundResource } from '@/model/project/resources';
import { isWholeSide, visibleCropRectangle } from '@/photos/crop/crop-geometry';
import { openingOf } from '@/photos/crop/framed-picture';
import { TransformationEditor } from '@/photos/editor/transformation-editor';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import type {
  BackgroundImageData,
  BackgroundImageNode,
  ManualModeNode,
  PhotoNode,
} from './manual-mode-node';
import { cropInFrame, withPhoto } from './photo-fit';

/** A picture of which a node shows a part. */
export interface MovablePicture {
  readonly id: string;
  readonly size: Size;
  /** What it fills, in millimetres. */
  readonly opening: Size;
  readonly matrix: Matrix;
  /** The node when the picture lies in another way. */
  lyingBy(matrix: Matrix): ManualModeNode;
}

export function pictureOfPhoto(node: PhotoNode, photo: PhotoResource): MovablePicture {
  const { common, custom } = node;
  return {
    id: photo.id,
    size: photo.exif,
    opening: openingOf(common.position, custom.borderStyle),
    matrix: cropInFrame(custom, photo, common.position).imageTransformation,
    lyingBy: (matrix) =>
      withPhoto(node, { imageTransform: imageTransformMapper.toBackend(photo, matrix) }),
  };
}

export function pictureOfBackground(node: BackgroundImageNode, size: Size): MovablePicture {
  const { common, custom } = node;
  const resource = backgroundResourceOf(custom, size);
  return {
    id: custom.bundleId,
    size,
    opening: openingOf(common.position, noBorder),
    matrix: imageTransformMapper.toFrontend({ imageTransform: custom.transformation }, resource),
    lyingBy(matrix) {
      const transformation = imageTransformMapper.toBackend(resource, matrix);
      return { ...node, custom: { ...custom, transformation } };
    },
  };
}

export function backgroundResourceOf(
  { bundleId, position }: BackgroundImageData,
  originalSize: Size,
): BackgroundResource {
  return { id: '', type: ResourceType.BACKGROUND_RESOURCE, bundleId, position, originalSize };
}

/** The way is one in millimetres of the frame, which stays covered. */
export function movedInFrame(picture: MovablePicture, { x, y }: Point): Matrix {
  const { size, opening, matrix } = picture;
  const window = windowOf(picture);
  const scale = window.width / opening.width;
  const moved = { ...matrix, e: matrix.e + x * scale, f: matrix.f + y * scale };
  return new TransformationEditor(moved, size).correctTransformation(window).matrix;
}

export function zoomedInFrame(picture: MovablePicture, factor: number): Matrix {
  const editor = new TransformationEditor(picture.matrix, picture.size);
  return editor.scale(factor, windowOf(picture)).matrix;
}

/** Not when all of it is seen. */
export function canMoveInFrame({ size, opening, matrix }: MovablePicture): boolean {
  const crop = { imageTransformation: matrix, frameAspectRatio: new AspectRatio(opening) };
  const { topLeft, bottomRight } = visibleCropRectangle(size, crop);
  const seen = [
    (bottomRight.x - topLeft.x) / size.width,
    (bottomRight.y - topLeft.y) / size.height,
  ];
  return !seen.every(isWholeSide);
}

/** As large as its shape allows inside the picture, in whose pixels matrices count. */
function windowOf({ size, opening }: MovablePicture): Size {
  return new AspectRatio(opening).objectFitContain(size);
}
