import * as v from 'valibot';
import type { DefaultTextSettings } from '@/canvas/rich-text/default-text-settings';
import { uniqueByToMap } from '@/core/util/arrays';
import type { PageResource } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { hasFramePlacement } from '@/products/catalogue/project-resources';
import type { PredefinedLayout } from '@/projects/predefined-layouts/predefined-layout-service';
import type { CalendariumConfiguration } from '@/rendering/calendar-grids/calendariums';
import type { PlacedPageResource } from '../document/mapping/placement-mapping';

/** A design for a page: from the shop, from a template of a whole product or the customer's own. */
export interface PageDesign extends PredefinedLayout {
  readonly productKey: string;
  /** That of the page on which it was designed. */
  readonly contentLayoutId: string;
  /** Those that it fits. */
  readonly contentLayoutIds: readonly string[];
  /** Whether it was designed for one half of a spread. */
  readonly singlePageLayout: boolean;
}

const placed = v.object({
  id: v.string(),
  resourceId: v.string(),
  framePlacement: v.optional(
    v.object({
      centerX: v.number(),
      centerY: v.number(),
      width: v.number(),
      height: v.number(),
    }),
  ),
  frameRotation: v.number(),
  modificationFlags: v.array(v.string()),
  imageStyle: v.object({ filters: v.array(v.unknown()) }),
  imageTransform: v.looseObject({}),
  tags: v.array(v.string()),
  addOns: v.array(v.unknown()),
});
const kept = v.object({ id: v.string(), type: v.string() });

/** Designs also come from the editor of the shop's designers. */
export const pageDesign: v.GenericSchema<unknown, PageDesign> = v.looseObject({
  id: v.string(),
  productKey: v.string(),
  contentLayoutId: v.string(),
  contentLayoutIds: v.array(v.string()),
  singlePageLayout: v.boolean(),
  resources: v.array(v.custom<StoredResource>((value) => v.is(kept, value))),
  pageResources: v.array(v.custom<PageResource>((value) => v.is(placed, value))),
});

/** Decides what happens to that which lies on the page already. */
export enum PageDesignKind {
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
