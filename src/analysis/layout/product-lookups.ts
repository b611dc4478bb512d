import type { PageType } from '@/backend/rest/catalogue-kinds';
import type { XywhRect } from '@/core/geometry/geometry';
import type { ProductAttributeValue } from '@/products/catalogue/catalogue-model';
import type { ContentLayout, LayoutRegion } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductModelError } from './layout-errors';

/** What is left of a layout region after the cut, measured from its uncut corner. */
export interface PageRegion extends XywhRect {
  readonly id: string;
}

type WithRegions = Pick<ProductData, 'key' | 'layoutRegions'>;
type WithLayouts = Pick<ProductData, 'key' | 'contentLayouts'>;

export function regionWithoutBleed({ id, width, height, bleed }: LayoutRegion): PageRegion {
  return {
    id,
    x: bleed.left,
    y: bleed.top,
    width: width - bleed.left - bleed.right,
    height: height - bleed.top - bleed.bottom,
  };
}

export function findLayoutRegionById(product: WithRegions, id: string): LayoutRegion {
  return findOptionalLayoutRegion(product, id) ?? missing(`layout region with id "${id}"`, product);
}

export function findOptionalLayoutRegion(
  { layoutRegions }: WithRegions,
  id: string,
): LayoutRegion | undefined {
  return layoutRegions.find((region) => region.id === id);
}

export function findLayoutRegionByType(product: WithRegions, type: PageType): LayoutRegion {
  return (
    product.layoutRegions.find((region) => region.type === type) ??
    missing(`layout region of type "${type}"`, product)
  );
}

export function findContentLayout(product: WithLayouts, id: string): ContentLayout {
  return (
    product.contentLayouts.find((layout) => layout.id === id) ??
    missing(`content layout with id "${id}"`, product)
  );
}

/** Takes a product or one of its variants. @public */
export function requireAttributeValue(
  product: { readonly key: string; readonly attributeValues: readonly ProductAttributeValue[] },
  key: string,
): ProductAttributeValue {
  return (
    product.attributeValues.find((attribute) => attribute.key === key) ??
    missing(`attribute value with key "${key}"`, product)
  );
}

/** The regions that a content layout's sets of this name place, in the product's order. */
export function layoutRegionsOfSet(
  { layoutRegions }: Pick<ProductData, 'layoutRegions'>,
  { designRegions }: ContentLayout,
  setId: string,
): LayoutRegion[] {
  const sets = designRegions
    .flatMap((region) => region.layoutRegionSets)
    .filter((set) => set.layoutId === setId);
  if (sets.length === 0) throw new Error(`no layoutregionset found with id ${setId}`);
  const ids = new Set(
    sets.flatMap((set) => set.layoutRegions.map((entry) => entry.layoutRegionId)),
  );
  return layoutRegions.filter(({ id }) => ids.has(id));
}

function missing(part: string, product: { readonly key: string }): never {
  throw ProductModelError.missing(part, product);
}
