import { assertDefined } from '@/core/util/assertions';
import { type ProjectWarning, WarningKind } from '@/model/project-warnings';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import { isPhotoEntry, type PlaceablePhoto, type PlaceableResource } from '@/model/project/library';
import { toBackendProjectBase } from '@/model/project/project';
import type {
  Complete,
  PhotosProjectModel,
  StoredPrint,
  StoredWarning,
} from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  libraryToBackendResources,
  placedImageToBackend,
  placedImageToFrontend,
} from '@/projects/mapping/automatic-mode/library-mapping';
import { ProjectCorruptedError } from '@/projects/mapping/automatic-mode/project-corrupted-error';
import { PageResourceToFrontendMapper } from '@/projects/mapping/automatic-mode/resource-mappers';
import { warningMapper } from '@/projects/mapping/resources/warning-mapper';
import { SinglePhotoFactory, type SinglePhotoEntry } from '../model/single-photo';
import { mostCommonProductKey, type SinglePhotoProject } from '../model/single-photo-project';
import type { PrintWarning } from '../validation/single-photo-validation-query';

/** What a stored order says beside the order itself. */
export type StorageContext = Pick<
  PhotosProjectModel,
  'clientVersion' | 'productDataVersion' | 'fileVersions'
> & { readonly warnings: readonly PrintWarning[] };

export function singlePhotosToBackend(
  project: SinglePhotoProject,
  { clientVersion, warnings, ...context }: StorageContext,
): PhotosProjectModel {
  const { singlePhotos } = project;
  const productKey = mostCommonProductKey(singlePhotos);
  assertDefined(productKey, 'An order without prints cannot be stored');
  const stored: Complete<PhotosProjectModel> = {
    ...toBackendProjectBase(project, clientVersion),
    ...context,
    type: 'photos',
    productKey,
    photosSort: '',
    resources: libraryToBackendResources(singlePhotos.map(({ photo }) => photo)),
    photos: singlePhotos.map(printToBackend),
    warnings: warningsToBackend(warnings, singlePhotos),
    customColors: [],
  };
  return isTempCloudProject(project) ? markAsTempCloudProject(stored) : stored;
}

/** One photo for each print, in the order in which they are stored. */
export function photosOfStoredOrder(
  project: PhotosProjectModel,
  product: ProductData,
): PlaceablePhoto[] {
  const resources = new Map(project.resources.map((stored) => [stored.id, stored]));
  return project.photos.map(({ resource: place }) => {
    const stored = resources.get(place.resourceId);
    if (!stored) throw new ProjectCorruptedError('Referenced resource is missing');
    const resource = PageResourceToFrontendMapper.map(stored, place, project, product);
    return requirePhoto(placedImageToFrontend(place, resource));
  });
}

export function requirePhoto(entry: PlaceableResource): PlaceablePhoto {
  if (isPhotoEntry(entry)) return entry;
  throw new ProjectCorruptedError('A print shows something else than a photo');
}

function printToBackend(print: SinglePhotoEntry): StoredPrint {
  const { photo, productSpecification, quantity, addedTimestamp } = print;
  return {
    resource: placedImageToBackend(photo),
    bounds: { ...SinglePhotoFactory.getProducedDimensions(print), x: 0, y: 0 },
    isSelected: photo.selected,
    productKey: productSpecification.key,
    productVariantKey: productSpecification.variantKey,
    quantity,
    addedTimestamp,
  };
}

/** A problem of a file is stored with the file. */
function warningsToBackend(
  warnings: readonly PrintWarning[],
  photos: readonly SinglePhotoEntry[],
): StoredWarning[] {
  const resourceIds = new Map(photos.map(({ photo }) => [photo.id, photo.resource.id]));
  return warnings.flatMap((warning) => {
    const resourceId = resourceIds.get(warning.placeableResourceId);
    if (resourceId === undefined) return [];
    const stored: ProjectWarning =
      warning.type === WarningKind.PlacedResource
        ? warning
        : { type: WarningKind.Resource, warning: warning.warning, resourceId };
    return [warningMapper.toBackend(stored)];
  });
}
