import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { uniqueByToMap } from '@/core/util/arrays';
import { isValidAt, type ProductPrice } from '@/model/valid-prices';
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
    super('product-price-store', 'country', { productPriceData: undefined });
  }
}

/** In milliseconds. A single timer until the next change would sleep with the device. */
const CLOCK_INTERVAL = 10_000;

@Injectable({ providedIn: 'root' })
export class ProductPriceQuery extends Query<ProductPriceState> {
  private readonly products = computed(() => this.state().productPriceData?.products ?? []);
  private readonly productsByKey = computed(() =>
    uniqueByToMap(this.products(), ({ productKey }) => productKey),
  );

  private readonly now = signal(new Date());

  /** Changes whenever a price changes, begins or ends. What is computed from prices reads it. */
  readonly validity = computed(() => {
    const prices = this.products().flatMap((product) => product.prices);
    const valid = prices.filter((price) => isValidAt(this.now(), price));
    return valid.map(({ price, promotionPrice = '' }) => `${price}/${promotionPrice}`).join();
  });

  constructor() {
    super(inject(ProductPriceStore));
    const clock = setInterval(() => this.now.set(new Date()), CLOCK_INTERVAL);
    inject(DestroyRef).onDestroy(() => clearInterval(clock));
  }

  getProductPricesByKey(productKey: string): ProductPrice | undefined {
    this.validity();
    return this.productsByKey().get(productKey);
  }

  /** The prices of all variants of a product. */
  getProductGroupPricesByKey(product: Pick<ProductData, 'productVariants'>): ProductPrice[] {
    this.validity();
    const variantKeys = new Set(product.productVariants.map(({ key }) => key));
    return this.products().filter(({ productKey }) => variantKeys.has(productKey));
  }
}
