import { isNotEmpty } from '@/core/values';
import type { ProductType } from '@/model/project/project-kinds';
import type { ProductDisplayInfo } from './catalogue-model';
import type { LengthRange } from './page-geometry';
import { pageCountOf } from './product-attributes';
import type { ProductData, ProductVariant } from './product-data';

export interface VariantPageCount {
  readonly productVariantKey: string;
  readonly pageCount: number;
}

type WithVariants = Pick<ProductData, 'productVariants'>;

export function isPhotosProduct(product: { readonly type: ProductType }): boolean {
  return product.type === 'photos';
}

/** @public */
export function hasFixedContentWidth({
  contentArea,
}: {
  readonly contentArea: { readonly width: LengthRange };
}): boolean {
  return contentArea.width.from === contentArea.width.to;
}

export function productDisplayName(
  variant: Pick<ProductVariant, 'displayInfo'> | undefined,
  product: Pick<ProductData, 'displayInfo'>,
): string {
  const variantInfo = variant?.displayInfo;
  if (variantInfo?.variantTitle) return variantInfo.variantTitle;
  return fullNameOf(variantInfo?.name ? variantInfo : product.displayInfo);
}

function fullNameOf({ name, subName }: ProductDisplayInfo): string {
  return [name, subName].filter(isNotEmpty).join(', ');
}

export function pageCountOfVariantKey(
  product: WithVariants | undefined,
  variantKey: string | undefined,
): number | undefined {
  const variant = product?.productVariants.find(({ key }) => key === variantKey);
  return variant && pageCountOf(variant);
}

/** The smallest first. */
export function variantsByPageCount({ productVariants }: WithVariants): VariantPageCount[] {
  return productVariants
    .map((variant) => ({ productVariantKey: variant.key, pageCount: pageCountOf(variant) }))
    .sort((a, b) => a.pageCount - b.pageCount);
}

/** The smallest one for a key that the product does not have. */
export function nextVariantByPages(
  product: WithVariants,
  variantKey: string,
): VariantPageCount | undefined {
  const variants = variantsByPageCount(product);
  return variants[positionOf(variants, variantKey) + 1];
}

export function previousVariantByPages(
  product: WithVariants,
  variantKey: string,
): VariantPageCount | undefined {
  const variants = variantsByPageCount(product);
  return variants[positionOf(variants, variantKey) - 1];
}

function positionOf(variants: readonly VariantPageCount[], variantKey: string): number {
  return variants.findIndex(({ productVariantKey }) => productVariantKey === variantKey);
}

export function variantWithPageCount(
  product: WithVariants,
  pages: number,
): VariantPageCount | undefined {
  return variantsByPageCount(product).find(({ pageCount }) => pageCount === pages);
}

export function pageCountDifference(
  product: WithVariants,
  variantKeyA: string | undefined,
  variantKeyB: string | undefined,
): number | undefined {
  const a = pageCountOfVariantKey(product, variantKeyA);
  const b = pageCountOfVariantKey(product, variantKeyB);
  return a === undefined || b === undefined ? undefined : Math.abs(a - b);
}
