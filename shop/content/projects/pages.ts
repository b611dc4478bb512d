import { products } from '../catalogue/catalogue.ts';
import type { Product } from '../catalogue/model.ts';
import type { ContentLayout, LayoutRegion, Rect } from '../geometry/model.ts';
import type { LayoutSlot } from '../geometry/predefined-layout.ts';
import { inset } from '../geometry/rect.ts';

/** A printed piece with all that lies on it, the lowest first. */
export interface FilledPage {
  readonly layout: ContentLayout;
  readonly regionSetId: string;
  readonly slots: readonly LayoutSlot[];
  /** One for each of its sides; designs by hand have backgrounds instead. */
  readonly colors?: readonly string[];
  readonly pageId?: string;
}

/** The pages as a project stores them: places by their ids, and what is shown there only once. */
export function pagedContent(pages: readonly FilledPage[]) {
  const slots = pages.flatMap((page) => page.slots);
  const resources = new Map(slots.map(({ resource }) => [resource.id, resource]));
  return {
    pages: pages.map(({ layout, regionSetId, slots: onPage, colors = [], pageId }) => ({
      designRegionId: layout.id,
      layoutRegionSetId: regionSetId,
      resources: onPage.map(({ pageResource }) => pageResource.id),
      layoutStyles: colors.map((backgroundColor) => ({ backgroundColor })),
      ...(pageId && { pageId }),
    })),
    pageResources: slots.map(({ pageResource }) => pageResource),
    resources: [...resources.values()],
  };
}

export interface PageSide {
  readonly type: LayoutRegion['type'];
  /** What remains after the cut. */
  readonly area: Rect;
}

export function productOf(productKey: string): Product {
  const product = products.find(({ key }) => key === productKey);
  if (!product) throw new Error(`There is no product ${productKey}.`);
  return product;
}

export function layoutOf(product: Product, id: string): ContentLayout {
  const layout = product.contentLayouts.find((candidate) => candidate.id === id);
  if (!layout) throw new Error(`${product.key} has no layout ${id}.`);
  return layout;
}

/** The parts of a page that are laid out by themselves, such as the sides of a spread. */
export function sidesOf(
  product: Product,
  layout: ContentLayout,
  setId: string,
): readonly PageSide[] {
  const sets = layout.designRegions.flatMap((region) => region.layoutRegionSets);
  const set = sets.find(({ layoutId }) => layoutId === setId);
  return (set?.layoutRegions ?? []).flatMap(({ layoutRegionId, x, y }) => {
    const region = product.layoutRegions.find(({ id }) => id === layoutRegionId);
    if (!region) return [];
    const { type, width, height, bleed } = region;
    return [{ type, area: inset({ x, y, width, height }, bleed) }];
  });
}
