import { InjectionToken } from '@angular/core';
import type { FormattedPrice, PriceInfo } from '@/model/valid-prices';
import type { ProductData, ProductVariant } from '../catalogue/product-data';
import type { GroupedProductPrice } from './page-range-prices';

/** A variant has no type of its own. */
export type ProductOrVariant = ProductData | ProductVariant;

/** A list of page ranges for books, one price for everything else. */
export type ProductPriceRanges = readonly GroupedProductPrice[] | FormattedPrice;

/** Every question is judged by the time at which it is asked. */
export interface ProductPriceCalculator {
  supportsProduct(product: ProductOrVariant): boolean;
  getFormattedPrice(product: ProductOrVariant): FormattedPrice;
  getFormattedPriceRanges(product: ProductOrVariant): ProductPriceRanges;
}

/** The first entry that supports a product calculates its prices. */
export const ProductPriceCalculators = new InjectionToken<readonly ProductPriceCalculator[]>(
  'ProductPriceCalculators',
);

export class UnsupportedProductPriceError extends Error {
  override readonly name = 'UnsupportedProductPriceError';

  constructor({ key }: ProductOrVariant, calculatorName: string) {
    super(`Cannot calculate prices for ${key} with ${calculatorName}.`);
  }
}

export function mapPriceInfoToFormattedPrice(price: PriceInfo): FormattedPrice {
  return { ...price, isStartingPrice: false };
}
