import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { approxEqual, type Size } from '@/core/geometry/geometry';
import type { Matrix } from '@/core/geometry/matrix';
import { deepEqual } from '@/core/util/equality';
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

/** Covers the whole new frame, and is zoomed as in the one before. */
export function refitImageTransformation(
  transformation: Matrix,
  image: Size,
  before: AspectRatio,
  frame: AspectRatio,
): Matrix {
  const editor = new TransformationEditor(transformation, image);
  return editor.refit(before.objectFitContain(image), frame.objectFitContain(image)).matrix;
}

/** What a frame shows of its photo, which covers all of it, also while it gets another size. */
export function cropInFrame(
  { projectPageResource: { imageTransform }, borderStyle }: PhotoData,
  photo: PhotoResource,
  frame: Size,
  newFrame = frame,
): Crop {
  const shape = frameAspectRatio(newFrame, borderStyle);
  const before = frameAspectRatio(frame, borderStyle);
  const transformation = imageTransformMapper.toFrontend({ imageTransform }, photo);
  return {
    imageTransformation: refitImageTransformation(transformation, photo.exif, before, shape),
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
    window: windowOf({ common, custom }, photo),
  };
}

function windowOf({ common, custom }: Pick<PhotoNode, 'common' | 'custom'>, photo: PhotoResource) {
  return frameAspectRatio(common.position, custom.borderStyle).objectFitContain(photo.exif);
}

/** Changes what a frame shows, not the frame. */
export function withPhoto<Node extends PhotoNode>(
  node: Node,
  change: Partial<PhotoData['projectPageResource']>,
): Node {
  const projectPageResource = { ...node.custom.projectPageResource, ...change };
  return { ...node, custom: { ...node.custom, projectPageResource } };
}

/**
 * Answers the node itself when its photo covers the frame, or is not known. A photo that lay in the
 * same way in a frame of another shape is zoomed as it was there.
 */
export function refitPhotoImageTransform<Node extends ManualModeNode>(
  node: Node,
  stored: StoredPhoto | undefined,
  before?: ManualModeNode,
): Node {
  if (!stored || !isFilledPhotoNode(node)) return node;
  const { photo, editor, window } = photoInFrame(node, stored);
  const windowBefore = before && liesAsIn(before, node) ? windowOf(before, photo) : window;
  const { matrix } = editor.refit(windowBefore, window);
  if (ENTRIES.every((entry) => approxEqual(matrix[entry], editor.matrix[entry], 6))) return node;
  return withPhoto(node, { imageTransform: imageTransformMapper.toBackend(photo, matrix) });
}

function liesAsIn(before: ManualModeNode, { custom }: PhotoNode): before is PhotoNode {
  if (!isFilledPhotoNode(before)) return false;
  const [then, now] = [before.custom.projectPageResource, custom.projectPageResource];
  return then.resourceId === now.resourceId && deepEqual(then.imageTransform, now.imageTransform);
}
