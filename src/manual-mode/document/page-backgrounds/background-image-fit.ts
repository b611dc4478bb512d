import type {
  BackgroundImageData,
  NodeCommon,
  PhotoData,
} from '@/canvas/document/manual-mode-node';
import { refitImageTransformation } from '@/canvas/document/photo-fit';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import type { Matrix } from '@/core/geometry/matrix';
import type { PX } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import { ResourceType } from '@/core/resource-kinds';
import type { BackgroundResource } from '@/model/project/resources';
import type { StoredImageTransform } from '@/model/project/stored-project';
import { TransformationEditor } from '@/photos/editor/transformation-editor';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { IDENTITY_TRANSFORM } from '../mapping/placement-mapping';
import type { BackgroundSizes, PageBackgroundData } from './page-backgrounds';

/** A picture that covered a whole spread and now covers one of its halves. */
export interface MovedFromFull {
  /** Of the whole spread. */
  readonly fullRegion: Size;
}

const logger = createNamedLogger('ImageEditUtil');
const UNIFORM_SCALE_TOLERANCE = 0.005;

/**
 * Makes the picture of a background cover its new place, and shows the same part where it can. A
 * photo may come from a place of another shape.
 */
export function fitBackgroundImageTransform<Data extends PageBackgroundData>(
  data: Data,
  { position: frame }: Pick<NodeCommon, 'position'>,
  sizes: BackgroundSizes,
  moved?: MovedFromFull,
  shapeBefore = new AspectRatio(frame),
): Data {
  if (data.type === 'background-color-resource') return data;
  const size = sizes.get(pictureIdOf(data) ?? '');
  if (!size) return withTransform(data, IDENTITY_TRANSFORM);
  const picture = pictureOf(size);
  const current = imageTransformMapper.toFrontend({ imageTransform: transformOf(data) }, picture);
  const half = moved && moveToHalf(current, size, frame, moved, data.position === 'Left');
  const fitted =
    half ?? refitImageTransformation(current, size, shapeBefore, new AspectRatio(frame));
  return withTransform(data, imageTransformMapper.toBackend(picture, fitted));
}

/** Answers nothing for a picture that is distorted: no such move would show the same part. */
function moveToHalf(
  matrix: Matrix,
  picture: Size,
  frame: Size,
  { fullRegion }: MovedFromFull,
  isLeft: boolean,
): Matrix | undefined {
  const editor = new TransformationEditor(matrix, picture);
  const { scaleX, scaleY } = editor.decompose();
  const scale = Math.abs(scaleX);
  if (Math.abs(scale - Math.abs(scaleY)) >= UNIFORM_SCALE_TOLERANCE) {
    logger.wtf(
      'bailing out of full->partial transform: initial scale is not uniform, this is unexpected and would likely lead to broken results',
      editor.decompose(),
    );
    return undefined;
  }
  const halfCrop = new AspectRatio(frame).objectFitContain(picture);
  const { factor, way } = wayToHalf(picture, frame, fullRegion);
  const dx = (isLeft ? way : -way) / scale;
  return editor.scaleAndMove(factor, dx, 0, halfCrop).matrix;
}

/** How much larger the picture becomes, and how far its middle moves, in its own pixels. */
function wayToHalf(picture: Size, half: Size, full: Size) {
  const pictureRatio = new AspectRatio(picture).value;
  const fullRatio = new AspectRatio(full);
  const fullWidth = fullRatio.objectFitContain(picture).width;
  const isFullWider = fullRatio.value > pictureRatio;
  const halfRatio = new AspectRatio(half);
  if (isFullWider && halfRatio.value > pictureRatio) {
    return { factor: full.width / half.width, way: fullWidth / 4 };
  }
  if (isFullWider) {
    return { factor: (picture.height * fullRatio.value) / picture.width, way: fullWidth / 4 };
  }
  const halfWidth = halfRatio.objectFitContain(picture).width;
  return { factor: 1, way: halfRatio.value < pictureRatio ? (fullWidth - halfWidth) / 2 : 0 };
}

function pictureIdOf(data: BackgroundImageData | PhotoData): string | undefined {
  return data.type === 'photo-resource' ? data.projectPageResource.resourceId : data.bundleId;
}

function transformOf(data: BackgroundImageData | PhotoData): StoredImageTransform {
  return data.type === 'photo-resource'
    ? data.projectPageResource.imageTransform
    : data.transformation;
}

function withTransform<Data extends PageBackgroundData>(
  data: Data,
  imageTransform: StoredImageTransform,
): Data {
  return data.type === 'photo-resource'
    ? { ...data, projectPageResource: { ...data.projectPageResource, imageTransform } }
    : { ...data, transformation: imageTransform };
}

/** Photos are laid into their frames like pictures from the shop. */
function pictureOf(originalSize: Size<PX>): BackgroundResource {
  const type = ResourceType.BACKGROUND_RESOURCE;
  return { id: '', type, bundleId: '', position: 'Full', originalSize };
}
