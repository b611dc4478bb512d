import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { approxEqual, type Size } from '@/core/geometry/geometry';
import type { Matrix } from '@/core/geometry/matrix';
import { type Border, borderWidthOf } from '@/model/image-placement';
import type { PhotoResource } from '@/model/project/photo';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { Crop } from '@/photos/crop/crop-geometry';
import { TransformationEditor } from '@/photos/editor/transformation-editor';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import type { ManualModeNode, PhotoData, PhotoNode } from './manual-mode-node';
import { isFilledPhotoNode } from './node-kinds';

const ENTRIES = ['a', 'b', 'c', 'd', 'e', 'f'] as const;

/** The shape of what a photo fills inside its border. */
export function frameAspectRatio({ width, height }: Size, border: Border): AspectRatio {
  const taken = 2 * borderWidthOf(border);
  return new AspectRatio({ width: Math.abs(width - taken), height: Math.abs(height - taken) });
}

/** Zooms and moves a photo as little as is needed to cover its whole frame. */
export function correctImageTransformation(
  transformation: Matrix,
  image: Size,
  frame: AspectRatio,
): Matrix {
  const editor = new TransformationEditor(transformation, image);
  return editor.correctTransformation(frame.objectFitContain(image)).matrix;
}

/** What a frame of this size shows of its photo, which covers all of it. */
export function cropInFrame(
  { projectPageResource: { imageTransform }, borderStyle }: PhotoData,
  photo: PhotoResource,
  frame: Size,
): Crop {
  const shape = frameAspectRatio(frame, borderStyle);
  const transformation = imageTransformMapper.toFrontend({ imageTransform }, photo);
  return {
    imageTransformation: correctImageTransformation(transformation, photo.exif, shape),
    frameAspectRatio: shape,
  };
}

/** A photo in its frame while it is cropped. */
export interface PhotoInFrame {
  readonly photo: PhotoResource;
  readonly editor: TransformationEditor;
  /** What the frame shows at most, in pixels of the photo. */
  readonly window: Size;
}

export function photoInFrame({ common, custom }: PhotoNode, stored: StoredPhoto): PhotoInFrame {
  const photo = photoResourceMapper.backendToAutomaticModeWithoutCloudHandling(stored);
  const { imageTransform } = custom.projectPageResource;
  const transformation = imageTransformMapper.toFrontend({ imageTransform }, photo);
  return {
    photo,
    editor: new TransformationEditor(transformation, photo.exif),
    window: frameAspectRatio(common.position, custom.borderStyle).objectFitContain(photo.exif),
  };
}

/** Changes what a frame shows, not the frame. */
export function withPhoto<Node extends PhotoNode>(
  node: Node,
  change: Partial<PhotoData['projectPageResource']>,
): Node {
  const projectPageResource = { ...node.custom.projectPageResource, ...change };
  return { ...node, custom: { ...node.custom, projectPageResource } };
}

/** Answers the node itself when its photo covers the frame, or is not known. */
export function refitPhotoImageTransform<Node extends ManualModeNode>(
  node: Node,
  stored: StoredPhoto | undefined,
): Node {
  if (!stored || !isFilledPhotoNode(node)) return node;
  const { photo, editor, window } = photoInFrame(node, stored);
  const { matrix } = editor.correctTransformation(window);
  if (ENTRIES.every((entry) => approxEqual(matrix[entry], editor.matrix[entry], 6))) return node;
  return withPhoto(node, { imageTransform: imageTransformMapper.toBackend(photo, matrix) });
}
