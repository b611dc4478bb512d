import { computed, inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { uniqueByToMap } from '@/core/util/arrays';
import type { ProductPrice } from '@/model/valid-prices';
import type { ProductData } from '../catalogue/product-data';

interface ProductPriceData {
  readonly products: readonly ProductPrice[];
}

interface ProductPriceState {
  /** Absent until the prices are loaded. */
  readonly productPriceData: ProductPriceData | undefined;
}

@Injectable({ providedIn: 'root' })
export class ProductPriceStore extends Store<ProductPriceState> {
  constructor() {
    super('product-price-store', { productPriceData: undefined });
  }
}

@Injectable({ providedIn: 'root' })
export class ProductPriceQuery extends Query<ProductPriceState> {
  private readonly products = computed(() => this.state().productPriceData?.products ?? []);
  private readonly productsByKey = computed(() =>
    uniqueByToMap(this.products(), ({ productKey }) => productKey),
  );

  constructor() {
    super(inject(ProductPriceStore));
  }

  getProductPricesByKey(productKey: string): ProductPrice | undefined {
    return this.productsByKey().get(productKey);
  }

  /** The prices of all variants of a product. */
  getProductGroupPricesByKey(product: Pick<ProductData, 'productVariants'>): ProductPrice[] {
    const variantKeys = new Set(product.productVariants.map(({ key }) => key));
    return this.products().filter(({ productKey }) => variantKeys.has(productKey));
  }
}
