import {
  PageRegionKind,
  type DesignRegion,
  type LayoutRegionSet,
} from '@/products/catalogue/page-geometry';
import { ProductModelError } from './layout-errors';
import type { CalendarLayoutInput } from './layout-generator-model';
import { positionsOf, type LayoutRegionPositionEntry } from './layout-region-positions';
import { findContentLayout } from './product-lookups';

const COVER_PAGE = 'calendar-cover-page';

type CalendarPages = Pick<CalendarLayoutInput, 'product' | 'calendariumModel'>;

/** The places of the cover and of each month's photos, in print order. */
export function calendarPositionsOf(calendar: CalendarPages): LayoutRegionPositionEntry[] {
  const { product } = calendar;
  return product.contentAreas.flatMap(({ contentLayout }, contentAreaIndex) => {
    const { id, designRegions } = findContentLayout(product, contentLayout);
    const [designRegion] = designRegions;
    const set = designRegion && regionSetOf(id, designRegion, calendar);
    return set ? positionsOf(set, { contentAreaIndex, designRegion }) : [];
  });
}

/** A month leaves its photos what the chosen grid does not take. */
function regionSetOf(
  contentLayoutId: string,
  { id, layoutRegionSets }: DesignRegion,
  { product, calendariumModel }: CalendarPages,
): LayoutRegionSet | undefined {
  const monthSetId = calendariumModel.innerPageLayoutRegionSetId;
  switch (contentLayoutId) {
    case COVER_PAGE: {
      const detail = `empty design region with id ${id} for calendar cover page`;
      return layoutRegionSets[0] ?? fail(ProductModelError.inconsistent(product, detail));
    }
    case PageRegionKind.CALENDAR_PAGE: {
      const set = layoutRegionSets.find(({ layoutId }) => layoutId === monthSetId);
      const part = `layout region set with id "${monthSetId}" in
            content layout with id ${contentLayoutId}`;
      return set ?? fail(ProductModelError.missing(part, product));
    }
    default:
      return undefined;
  }
}

function fail(error: Error): never {
  throw error;
}
