import { inject, Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import { firstValidPrice, type FormattedPrice } from '@/model/valid-prices';
import {
  mapPriceInfoToFormattedPrice,
  type ProductOrVariant,
  type ProductPriceCalculator,
  UnsupportedProductPriceError,
} from './product-price-calculator';
import { ProductPriceQuery } from './product-price-store';

/** For everything that has one price: variants, and all products but books. */
@Injectable({ providedIn: 'root' })
export class SingleProductPriceCalculator implements ProductPriceCalculator {
  private readonly productPriceQuery = inject(ProductPriceQuery);

  supportsProduct(product: ProductOrVariant): boolean {
    return !('type' in product) || product.type !== 'book';
  }

  getFormattedPrice(product: ProductOrVariant): FormattedPrice {
    if (!this.supportsProduct(product)) {
      throw new UnsupportedProductPriceError(product, 'SingleProductPriceCalculator');
    }
    const prices = this.productPriceQuery.getProductPricesByKey(product.key);
    assertDefined(prices);
    return mapPriceInfoToFormattedPrice(firstValidPrice(prices));
  }

  getFormattedPriceRanges(product: ProductOrVariant): FormattedPrice {
    return this.getFormattedPrice(product);
  }
}
