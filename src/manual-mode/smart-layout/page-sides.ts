import { findLayoutRegionById, regionWithoutBleed } from '@/analysis/layout/product-lookups';
import type { PhotoNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import type { XywhRect } from '@/core/geometry/geometry';
import { squaredCenterDistance, xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';
import type { LayoutRegionPosition } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';

/** One half of a spread. A single page counts as one of them. */
export type PageHalf = Exclude<PageOrHalf, 'Full'>;

/** What is printed of each half, and photos may fill; the same region twice on a single page. */
export type SideRegions = Readonly<Record<PageHalf, XywhRect<MM>>>;

export function layoutRegionsOf(
  product: Pick<ProductData, 'key' | 'layoutRegions'>,
  { custom: { designRegion } }: UserEditableAreaNode,
  layoutRegionSetId: string,
): SideRegions | undefined {
  const set = designRegion.layoutRegionSets.find(({ layoutId }) => layoutId === layoutRegionSetId);
  const regions = (set?.layoutRegions ?? []).map((entry) => regionAt(entry, product));
  // Between the halves of a cover lies the spine.
  const [left, right] = [regions.at(0), regions.at(-1)];
  return left && right && { Left: left, Right: right };
}

/** What is as near to the left half as to the right one belongs to the left. */
function nearestSide({ common }: PhotoNode, { Left, Right }: SideRegions): PageHalf {
  const distanceTo = (region: XywhRect<MM>) =>
    squaredCenterDistance(xywhRectToCenterRect(region), common.position);
  return distanceTo(Left) <= distanceTo(Right) ? 'Left' : 'Right';
}

export function photosOfSide(
  photos: readonly PhotoNode[],
  regions: SideRegions | undefined,
  side: PageOrHalf,
): readonly PhotoNode[] {
  if (!regions || regions.Left === regions.Right) return photos;
  return photos.filter((photo) => nearestSide(photo, regions) === side);
}

function regionAt(
  { layoutRegionId, x, y }: LayoutRegionPosition,
  product: Pick<ProductData, 'key' | 'layoutRegions'>,
): XywhRect<MM> {
  const region = regionWithoutBleed(findLayoutRegionById(product, layoutRegionId));
  return {
    x: MM(region.x + x),
    y: MM(region.y + y),
    width: MM(region.width),
    height: MM(region.height),
  };
}
