import { assertDefined } from '@/core/util/assertions';
import type { ContentArea, ContentLayout } from './page-geometry';
import type { ProductData } from './product-data';

type Varied = Pick<ProductData, 'key' | 'contentAreas' | 'productVariants'>;

/** The sequence of covers and pages; the key can be that of the product itself. */
export function contentAreasOfVariant(
  { key, contentAreas, productVariants }: Varied,
  variantKey: string,
): readonly ContentArea[] {
  if (variantKey === key) return contentAreas;
  const variant = productVariants.find((candidate) => candidate.key === variantKey);
  assertDefined(variant, `cannot find expected product variant: ${variantKey} in product: ${key}`);
  assertDefined(variant.contentAreas, `variant: ${variantKey} does not have contentAreas`);
  return variant.contentAreas;
}

export function contentLayoutOfProduct(
  { key, contentLayouts }: Pick<ProductData, 'key' | 'contentLayouts'>,
  id: string,
): ContentLayout {
  const layout = contentLayouts.find((candidate) => candidate.id === id);
  assertDefined(layout, `No contentLayout: ${id} in product ${key}`);
  return layout;
}
