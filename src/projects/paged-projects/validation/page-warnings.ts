import { uniqueByToMap } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import { type PageWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { PageLayout, PageLayoutItem } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import type { DesignRegion } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';

/** Pages with a half that shows no photo. */
export function pageWarnings(
  pages: readonly PageLayout[],
  photos: readonly PlaceablePhoto[],
  { contentLayouts }: ProductData,
): PageWarning[] {
  const photoIds = new Set(photos.map(({ id }) => id));
  const regions = uniqueByToMap(
    contentLayouts.flatMap(({ designRegions }) => designRegions),
    ({ id }) => id,
  );
  return pages.flatMap(({ id, resources }, pageIndex) => {
    const region = regions.get(id);
    assertDefined(region, `could not find design region, something is quite wrong here ${id}`);
    const photoItems = resources.filter((item) => photoIds.has(item.placeableResourceId));
    if (!hasEmptyPart(region, photoItems)) return [];
    return [{ type: WarningKind.Page, warning: WarningType.EMPTY_PAGE, pageIndex }];
  });
}

function hasEmptyPart(
  { renderRegions = [] }: DesignRegion,
  photoItems: readonly PageLayoutItem[],
): boolean {
  const isUndivided = renderRegions.length === 1;
  if (isUndivided && photoItems.length > 0) return false;
  const centers = photoItems.map(({ placement }) => Math.round(placement.centerX));
  return renderRegions.some(({ region: { x, width } }) =>
    centers.every((center) => center < x || center > x + width),
  );
}
