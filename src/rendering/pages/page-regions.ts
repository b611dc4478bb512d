import type { XywhRect } from '@/core/geometry/geometry';
import { type LayoutRegion, PAGE_REGIONS } from '@/products/catalogue/page-geometry';
import type { OverviewPageLayout } from './overview-page-layout';

/** A cover has one colour, spine included. */
const COVER_REGIONS = 'single-region';

/** The printed pages that lie side by side, from left to right. */
export function pageRegionsOf(
  { designRegions: [designRegion] }: Pick<OverviewPageLayout, 'designRegions'>,
  layoutRegions: readonly LayoutRegion[],
): XywhRect[] {
  if (!designRegion) return [];
  const { id, region, layoutRegionSets } = designRegion;
  const wanted = id.includes('cover') ? COVER_REGIONS : PAGE_REGIONS;
  const set = layoutRegionSets.find(({ layoutId }) => layoutId === wanted) ?? layoutRegionSets[0];
  return (set?.layoutRegions ?? [])
    .flatMap(({ layoutRegionId, x, y }) => {
      const page = layoutRegions.find((candidate) => candidate.id === layoutRegionId);
      if (!page) return [];
      const { width, height } = page;
      return [{ x: region.x + x, y: region.y + y, width, height }];
    })
    .toSorted((a, b) => a.x - b.x);
}
