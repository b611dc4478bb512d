import { inject, Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { AddOnOption } from '@/model/project/project';
import { firstValidPrice, type FormattedPrice } from '@/model/valid-prices';
import {
  mapPriceInfoToFormattedPrice,
  type ProductOrVariant,
  type ProductPriceCalculator,
  ProductPriceCalculators,
  type ProductPriceRanges,
} from './product-price-calculator';
import { ProductPriceQuery } from './product-price-store';

/** Answers at once, and reads signals: inside `computed` a price follows its product. */
@Injectable({ providedIn: 'root' })
export class ProductPriceService {
  private readonly calculators = inject(ProductPriceCalculators);

  getProductPriceCalculator(product: ProductOrVariant): ProductPriceCalculator {
    const calculator = this.calculators.find((candidate) => candidate.supportsProduct(product));
    assertDefined(calculator, `No product price calculator for product with key ${product.key}`);
    return calculator;
  }

  getProductPrice(product: ProductOrVariant): FormattedPrice {
    return this.getProductPriceCalculator(product).getFormattedPrice(product);
  }

  getProductPriceRanges(product: ProductOrVariant): ProductPriceRanges {
    return this.getProductPriceCalculator(product).getFormattedPriceRanges(product);
  }
}

@Injectable({ providedIn: 'root' })
export class AddOnProductPriceService {
  private readonly productPriceQuery = inject(ProductPriceQuery);

  getAddOnProductPrice({ productKey }: Pick<AddOnOption, 'productKey'>): FormattedPrice {
    const prices = this.productPriceQuery.getProductPricesByKey(productKey);
    assertDefined(prices);
    return mapPriceInfoToFormattedPrice(firstValidPrice(prices));
  }
}
