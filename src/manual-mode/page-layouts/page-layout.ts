import type { DefaultTextSettings } from '@/canvas/rich-text/default-text-settings';
import type { StoredResource } from '@/core/project-model/stored-resources';
import { uniqueByToMap } from '@/core/util/arrays';
import type { ProductData } from '@/products/catalogue/product-data';
import { hasFramePlacement } from '@/products/catalogue/project-resources';
import type { PredefinedLayout } from '@/projects/predefined-layouts/predefined-layout-service';
import type { CalendariumConfiguration } from '@/rendering/calendar-grids/calendariums';
import type { PlacedPageResource } from '../model/mapping/placement-mapping';

/** A design for a page: from the shop, from a template of a whole product or the customer's own. */
export interface PageLayout extends PredefinedLayout {
  readonly productKey: string;
  /** That of the page on which it was designed. */
  readonly contentLayoutId: string;
  /** Those that it fits. */
  readonly contentLayoutIds: readonly string[];
  /** Whether it was designed for one half of a spread. */
  readonly singlePageLayout: boolean;
}

/** Decides what happens to that which lies on the page already. */
export enum PageLayoutKind {
  /** Takes up the photos and texts of the page. */
  Layout,
  /** Takes up its photos, and brings texts and cliparts of its own. */
  Template,
  /** Like a template, and takes the place of photos in the background too. */
  CustomDesign,
}

/** What layouts need to know of the product whose pages they arrange. */
export interface PredefinedLayoutData {
  readonly product: ProductData;
  /** What pages have on them from the start, by the ids that their content layouts name. */
  readonly predefinedLayouts: ReadonlyMap<string, PredefinedLayout>;
  /** The grids that its calendars can have. */
  readonly calendariums: readonly CalendariumConfiguration[];
  /** How texts look that nobody has written yet. */
  readonly textDefaults: DefaultTextSettings;
}

/** A place of a layout, and what belongs there. */
export interface LayoutSlot {
  readonly pageResource: PlacedPageResource;
  readonly resource: StoredResource | undefined;
}

export function slotsOf({
  pageResources,
  resources,
}: Pick<PredefinedLayout, 'pageResources' | 'resources'>): LayoutSlot[] {
  const resourcesById = uniqueByToMap(resources, ({ id }) => id);
  return pageResources.filter(hasFramePlacement).map((pageResource) => ({
    pageResource,
    resource: resourcesById.get(pageResource.resourceId),
  }));
}
