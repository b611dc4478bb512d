import { inject, Injectable } from '@angular/core';
import { type FormattedPrice, withValidPrices } from '@/model/valid-prices';
import type { ProductData } from '../catalogue/product-data';
import { pageCountOfVariantKey } from '../catalogue/product-variants';
import { type GroupedProductPrice, pageRangePrices, startingPriceOf } from './page-range-prices';
import {
  type ProductOrVariant,
  type ProductPriceCalculator,
  UnsupportedProductPriceError,
} from './product-price-calculator';
import { ProductPriceQuery } from './product-price-store';

/** For books, whose price grows with their pages. */
@Injectable({ providedIn: 'root' })
export class ProductGroupPriceCalculator implements ProductPriceCalculator {
  private readonly productPriceQuery = inject(ProductPriceQuery);

  supportsProduct(product: ProductOrVariant): product is ProductData {
    return 'type' in product && product.type === 'book';
  }

  getFormattedPrice(product: ProductOrVariant): FormattedPrice {
    return startingPriceOf(product.key, this.getFormattedPriceRanges(product));
  }

  getFormattedPriceRanges(product: ProductOrVariant): readonly GroupedProductPrice[] {
    if (!this.supportsProduct(product)) {
      throw new UnsupportedProductPriceError(product, 'ProductGroupPriceCalculator');
    }
    const variants = this.productPriceQuery.getProductGroupPricesByKey(product);
    return pageRangePrices(
      variants.map((variant) => ({
        ...withValidPrices(variant),
        pageCount: pageCountOfVariantKey(product, variant.productKey) ?? 0,
      })),
    );
  }
}
