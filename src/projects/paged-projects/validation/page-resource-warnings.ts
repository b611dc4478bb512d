import { isImageTooSmallForFrame } from '@/core/geometry/geometry';
import { groupBy, uniqueByToMap } from '@/core/util/arrays';
import {
  type ProjectWarning,
  type ResourceWarning,
  WarningKind,
  WarningType,
} from '@/model/project-warnings';
import type { PageLayout, PageLayoutItem } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import { minimumResolution } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';

/** What is wrong with photos at the place where they lie; a photo on two pages is checked twice. */
export function pageResourceWarnings(
  pages: readonly PageLayout[],
  photos: readonly PlaceablePhoto[],
  product: ProductData,
  runtimeErrors: readonly ResourceWarning[],
): ProjectWarning[] {
  const photosById = uniqueByToMap(photos, ({ id }) => id);
  const errorsByPhoto = groupBy(runtimeErrors, ({ resourceId }) => resourceId);
  const items = pages.flatMap(({ resources }) => resources);
  return items.flatMap((item) => {
    const photo = photosById.get(item.placeableResourceId);
    if (!photo) return [];
    return [
      ...resolutionWarnings(photo, item, product),
      ...(errorsByPhoto.get(photo.resource.id) ?? []).map(({ warning }) => ({
        type: WarningKind.PlacedResourceRuntime as const,
        warning,
        placeableResourceId: photo.id,
      })),
    ];
  });
}

function resolutionWarnings(
  { resource, imagePlacement }: PlaceablePhoto,
  { placement, placeableResourceId }: PageLayoutItem,
  product: ProductData,
): ProjectWarning[] {
  const ppi = minimumResolution(product);
  const { width, height } = placement;
  const { scaleX, scaleY } = imagePlacement;
  const frame = { width, height, scaleX, scaleY };
  if (!ppi || !isImageTooSmallForFrame(resource.exif, frame, ppi)) return [];
  const warning = WarningType.RESOLUTION_TOO_LOW;
  return [{ type: WarningKind.PlacedResource, warning, placeableResourceId }];
}
