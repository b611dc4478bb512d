import { unreachable } from '@/core/util/assertions';
import { guardsFor } from '@/core/util/type-guard';
import { isNotEmpty } from '@/core/values';
import type { ProductType } from './project-kinds';

export enum ProductAvailability {
  AVAILABLE = 'available',
  PERMANENTLY_NOT_AVAILABLE = 'permanently-not-available',
  TEMPORARILY_NOT_AVAILABLE = 'temporarily-not-available',
}

/** Whether a product is one piece of work or ordered by the number, like prints. */
export enum ProductQuantityKind {
  SINGLE,
  QUANTIFIABLE,
}

/** Width to height of the catalogue's product cards. */
export const PRODUCT_IMAGE_ASPECT_RATIO = 823 / 389;

const QUANTITY_KINDS: Readonly<Record<ProductType, ProductQuantityKind>> = {
  photos: ProductQuantityKind.QUANTIFIABLE,
  book: ProductQuantityKind.SINGLE,
  pageBased: ProductQuantityKind.SINGLE,
  calendar: ProductQuantityKind.SINGLE,
};

export function productQuantityKindOf(type: ProductType): ProductQuantityKind {
  return QUANTITY_KINDS[type] ?? unreachable(type as never);
}

const guardOf = guardsFor<ProductType>();

export const isBookProduct = guardOf('book');
export const isCalendarProduct = guardOf('calendar');
export const isPageBasedProduct = guardOf('pageBased');
export const isPagedProduct = guardOf('book', 'calendar', 'pageBased');

/** @public */
export function hasAddOns(product: { readonly addOns?: readonly unknown[] | undefined }): boolean {
  return isNotEmpty(product.addOns);
}

/** @public */
export function hasContentAreas<Areas>(product: {
  readonly contentAreas?: Areas | undefined;
}): product is { readonly contentAreas: Areas } {
  return product.contentAreas !== undefined;
}

/** Previews of prints in several formats name a group of products instead of one. @public */
export function isProductRef(value: object): value is { readonly productKey: string } {
  return 'productKey' in value;
}

interface WithAttributes {
  readonly attributeValues: readonly { readonly key: string; readonly value: string }[];
}

export function attributeValueOf(product: WithAttributes, key: string): string | undefined {
  return product.attributeValues.find((attribute) => attribute.key === key)?.value;
}
