import { omit } from 'es-toolkit';
import type { NodeCommon, PhotoData, PhotoNode } from '@/canvas/document/manual-mode-node';
import { createNamedLogger } from '@/core/logger/logger';
import type { BackgroundPosition } from '@/model/project/resources';
import type { PageResource, PageResourceTag } from '@/model/project/stored-project';
import type { StoredPhoto, StoredPlaceholder } from '@/model/project/stored-resources';
import { borderStyleMapper } from '@/projects/mapping/resources/border-style-mapper';
import {
  BELOW_ALL,
  fromBackendPlacement,
  opacityFilters,
  opacityOf,
  type PlacedPageResource,
  type StoredNode,
  toBackendPlacement,
} from './placement-mapping';
import { withUnknownFields } from './unknown-fields';

const logger = createNamedLogger('PhotoResourceMapper');

const BACKGROUND_TAGS: Readonly<Record<BackgroundPosition, PageResourceTag>> = {
  Full: 'BACKGROUND_IMAGE_FULL',
  Left: 'BACKGROUND_IMAGE_LEFT',
  Right: 'BACKGROUND_IMAGE_RIGHT',
};

export const photoNodeMapper = {
  toManualMode(pageResource: PlacedPageResource, photo: StoredPhoto, index: number): PhotoNode {
    const { filters } = pageResource.imageStyle;
    return newPhotoNode(pageResource, index, {
      resourceId: photo.id,
      filters: filters.filter(({ type }) => type !== 'Opacity'),
      opacity: opacityOf(pageResource),
    });
  },

  /** The photos are those of the gallery; a frame without a photo gets a placeholder. */
  toBackend(node: PhotoNode, photos: ReadonlyMap<string, StoredPhoto>): StoredNode | undefined {
    const { projectPageResource } = node.custom;
    const { resourceId } = projectPageResource;
    const resource = resourceId === undefined ? placeholderFor(node) : photos.get(resourceId);
    if (resource) return { resource, pageResource: photoPageResource(node, resource.id) };
    logger.error('tried to make a page resource without resource', projectPageResource);
    return undefined;
  },
};

export const placeholderNodeMapper = {
  toManualMode(pageResource: PlacedPageResource, index: number): PhotoNode {
    const { filters } = pageResource.imageStyle;
    return newPhotoNode(pageResource, index, { filters, opacity: 1 });
  },

  /** Lets a frame take the place that a layout has for it. */
  applyPredefinedResource(node: PhotoNode, pageResource: PlacedPageResource): PhotoNode {
    const { borderStyle } = pageResource.imageStyle;
    return {
      ...node,
      common: onItsLevel({ ...node.common, ...fromBackendPlacement(pageResource) }, pageResource),
      custom: {
        ...omit(node.custom, ['position']),
        ...dataOfTags(pageResource),
        borderStyle: borderStyleMapper.toFrontend(borderStyle),
      },
    };
  },
};

type Tagged = Pick<PageResource, 'tags' | 'fillsSpread'>;

type PhotoInFrame = Pick<PhotoData, 'opacity'> &
  Pick<PhotoData['projectPageResource'], 'resourceId'> &
  Pick<PageResource['imageStyle'], 'filters'>;

function newPhotoNode(
  pageResource: PlacedPageResource,
  zIndex: number,
  { resourceId, filters, opacity }: PhotoInFrame,
): PhotoNode {
  const { id, isSelected, imageTransform, addOns } = pageResource;
  const { borderStyle, ...imageStyle } = pageResource.imageStyle;
  const node: PhotoNode = {
    id,
    common: onItsLevel(
      { ...fromBackendPlacement(pageResource), zIndex, selectable: true },
      pageResource,
    ),
    custom: {
      type: 'photo-resource',
      borderStyle: borderStyleMapper.toFrontend(borderStyle),
      projectPageResource: {
        ...(resourceId !== undefined && { resourceId }),
        isSelected,
        imageStyle: { ...imageStyle, filters },
        imageTransform,
        addOns,
      },
      opacity,
      ...dataOfTags(pageResource),
    },
  };
  return withUnknownFields(node, { pageResource });
}

function photoPageResource(node: PhotoNode, resourceId: string): PageResource {
  const { borderStyle, opacity, projectPageResource } = node.custom;
  const { imageStyle, ...placement } = toBackendPlacement(node.common, borderStyle);
  const filters = projectPageResource.imageStyle.filters.filter(({ type }) => type !== 'Opacity');
  return {
    ...node.unknownFields?.pageResource,
    ...projectPageResource,
    ...placement,
    id: node.id,
    resourceId,
    imageStyle: {
      ...projectPageResource.imageStyle,
      ...imageStyle,
      filters: [...filters, ...opacityFilters(opacity)],
    },
    tags: tagsOf(node.custom),
  };
}

/** Photos from automatic projects lie in frames with their own ids, so those are taken. */
function placeholderFor({ id }: PhotoNode): StoredPlaceholder {
  return { id: `placeholder-${id}`, type: 'placeHolderProjectResource', mimeType: '' };
}

/** What is behind a page lies below all that can be sent to the back. */
function onItsLevel(common: NodeCommon, pageResource: Tagged): NodeCommon {
  return backgroundPositionOf(pageResource) ? { ...common, zIndex: BELOW_ALL } : common;
}

function backgroundPositionOf({ tags }: Tagged): BackgroundPosition | undefined {
  const positions = Object.keys(BACKGROUND_TAGS) as BackgroundPosition[];
  return positions.find((each) => tags.includes(BACKGROUND_TAGS[each]));
}

function dataOfTags(pageResource: Tagged) {
  const { tags, fillsSpread = false } = pageResource;
  const position = backgroundPositionOf(pageResource);
  return {
    ...(position && { position }),
    wasSinglePageImageInAutomaticMode: tags.includes('SINGLE_PAGE_IMAGE'),
    wasDoublePageImageInAutomaticMode: fillsSpread || tags.includes('DOUBLE_PAGE_IMAGE'),
  };
}

function tagsOf(photo: PhotoData): PageResourceTag[] {
  return [
    ...(photo.position ? [BACKGROUND_TAGS[photo.position]] : []),
    ...(photo.wasSinglePageImageInAutomaticMode ? (['SINGLE_PAGE_IMAGE'] as const) : []),
    ...(photo.wasDoublePageImageInAutomaticMode ? (['DOUBLE_PAGE_IMAGE'] as const) : []),
  ];
}
