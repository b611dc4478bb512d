import type { CenterRect } from '@/core/geometry/geometry';
import {
  isCalendariumV2Resource,
  isPhotoResource,
  isSimpleTextResource,
} from '@/core/resource-kinds';
import { hasMinLength, uniqueBy } from '@/core/util/arrays';
import { ImageTag } from '@/model/image-placement';
import {
  filtersOf,
  NO_FILTERS,
  type PlaceablePhoto,
  type PlaceableResource,
} from '@/model/project/library';
import type { PhotoResource } from '@/model/project/photo';
import type { ProjectResource } from '@/model/project/resources';
import type { PageResource, PageResourceTag } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import { borderStyleMapper } from '../resources/border-style-mapper';
import { imagePlacementMapper, imageTransformMapper } from '../resources/image-placement-mapper';
import { ProjectCorruptedError } from './project-corrupted-error';
import { ProjectResourceToBackendMapper } from './resource-mappers';

type Library = readonly PlaceableResource[];

/** Several entries can show the same resource, which is stored once. */
export function libraryToBackendResources(library: Library): StoredResource[] {
  const resources = uniqueBy(
    library.map(({ resource }) => resource),
    ({ id }) => id,
  );
  return resources.map(ProjectResourceToBackendMapper.map);
}

export function libraryFromBackendProject(
  { pageResources }: { readonly pageResources: readonly PageResource[] },
  resources: ReadonlyMap<string, ProjectResource>,
): PlaceableResource[] {
  return pageResources.map((pageResource) => {
    const resource = resources.get(pageResource.resourceId);
    if (!resource) throw new ProjectCorruptedError('Referenced resource is missing');
    return placedImageToFrontend(pageResource, resource);
  });
}

export function placedImageToBackend(
  entry: PlaceableResource,
  placement?: CenterRect,
): PageResource {
  const { id, resource, imagePlacement, selected, layoutObjectIdentifier } = entry;
  const { imageTransformation, border, frameAspectRatio, frameRotation } = imagePlacement;
  return {
    id,
    resourceId: resource.id,
    imageTransform: imageTransformMapper.toBackend(resource, imageTransformation),
    imageStyle: { borderStyle: borderStyleMapper.toBackend(border), filters: filtersOf(entry) },
    framePlacement: placement,
    frameAspectRatio: frameAspectRatio.value,
    frameRotation,
    addOns: isRaisedPrint(resource) ? [{ type: 'RaisedPrintAddOn' }] : [],
    tags: entry.tags,
    fillsSpread: entry.fillsSpread,
    isSelected: selected,
    modificationFlags: [],
    layoutObjectIdentifier,
  };
}

export function placedImageToFrontend(
  pageResource: PageResource,
  resource: PhotoResource,
): PlaceablePhoto;
export function placedImageToFrontend(
  pageResource: PageResource,
  resource: ProjectResource,
): PlaceableResource;
export function placedImageToFrontend(
  pageResource: PageResource,
  resource: ProjectResource,
): PlaceableResource {
  if (isCalendariumV2Resource(resource)) {
    throw new Error('Image calendarium v2 not supported in automatic mode');
  }
  const { id, isSelected, tags, fillsSpread, layoutObjectIdentifier, imageStyle } = pageResource;
  const entry: PlaceableResource = {
    id,
    resource,
    imagePlacement: imagePlacementMapper.toFrontend(pageResource, resource),
    selected: isSelected,
    tags: tags.filter(isLayoutTag),
    fillsSpread,
    layoutObjectIdentifier,
  };
  if (!isPhotoResource(resource)) return entry;
  const { filters = NO_FILTERS } = imageStyle as Partial<PageResource['imageStyle']>;
  return { ...entry, filters: hasMinLength(filters) ? filters : NO_FILTERS } as PlaceablePhoto;
}

function isRaisedPrint(resource: ProjectResource): boolean {
  return isSimpleTextResource(resource) && resource.isRaisedPrint;
}

/** Backgrounds have tags of their own, which mean nothing to the automatic layout. */
function isLayoutTag(tag: PageResourceTag): tag is ImageTag {
  return tag in ImageTag;
}
