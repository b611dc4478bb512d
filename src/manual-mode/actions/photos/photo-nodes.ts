import type {
  PhotoData,
  PhotoNode,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { withPhoto } from '@/canvas/document/photo-fit';
import type { AspectRatio } from '@/core/geometry/aspect-ratio';
import { rotatedBoundingSize } from '@/core/geometry/geometry';
import { type Degree, MM, Radian } from '@/core/geometry/units';
import { noBorder } from '@/model/image-placement';
import { IDENTITY_TRANSFORM } from '../../document/mapping/placement-mapping';
import { newNodeAt } from '../../document/new-nodes';
import { placedAt } from '../../document/node-changes';

/** As it comes from the gallery, whole and without filters. */
const UNCHANGED_PHOTO = { imageStyle: { filters: [] }, imageTransform: IDENTITY_TRANSFORM };

/** Empty where no photo is given. */
export function newPhotoData(resourceId?: string): PhotoData {
  return {
    type: 'photo-resource',
    borderStyle: noBorder,
    projectPageResource: { ...UNCHANGED_PHOTO, resourceId, isSelected: true, addOns: [] },
    opacity: 1,
    wasSinglePageImageInAutomaticMode: false,
    wasDoublePageImageInAutomaticMode: false,
  };
}

/** Covers all that can be designed of a page. */
export function fullSizePhotoNode(
  resourceId: string,
  { common: { position: area } }: UserEditableAreaNode,
  rotation: Degree,
): PhotoNode {
  const center = { centerX: MM(area.width / 2), centerY: MM(area.height / 2) };
  const size = rotatedBoundingSize(area, Radian.fromDegree(rotation));
  return newNodeAt(newPhotoData(resourceId), { ...center, ...size }, rotation);
}

export function placePhotoInNode(resourceId: string | undefined, node: PhotoNode): PhotoNode {
  return withPhoto(node, { ...UNCHANGED_PHOTO, resourceId });
}

/** The store lets photos grow until they cover their frames, and none is wanted any larger. */
const SMALLEST = 2 ** -10;

/** Its filters, how it is turned and mirrored come along; its crop was made for the other frame. */
export function movePhotoIntoNode(source: PhotoNode, target: PhotoNode): PhotoNode {
  const { resourceId, imageStyle, imageTransform } = source.custom.projectPageResource;
  return withPhoto(target, {
    resourceId,
    imageStyle: { filters: imageStyle.filters },
    imageTransform: {
      ...IDENTITY_TRANSFORM,
      rotation: imageTransform.rotation,
      scaleX: SMALLEST * Math.sign(imageTransform.scaleX),
      scaleY: SMALLEST * Math.sign(imageTransform.scaleY),
    },
  });
}

/** Keeps its middle and how much of the page it takes. */
export function reshaped(node: PhotoNode, shape: AspectRatio): PhotoNode {
  const { position } = node.common;
  return placedAt(node, { ...position, ...shape.objectFitSameArea(position) });
}
