import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { readableEntries } from '@/core/util/readable-entries';
import type { ProductPrice } from '@/model/valid-prices';
import { ProductPriceStore } from './product-price-store';

const instant = v.pipe(
  v.string(),
  v.transform((text) => new Date(text)),
  v.date(),
);

/** An empty end is no end. */
const end = v.pipe(
  v.optional(v.string()),
  v.transform((text) => text || undefined),
  v.optional(instant),
);

const productPrice: v.GenericSchema<unknown, ProductPrice> = v.object({
  productKey: v.string(),
  prices: readableEntries(
    v.looseObject({
      price: v.number(),
      promotionPrice: v.optional(v.number()),
      validFrom: instant,
      validTo: end,
      priceUnit: v.string(),
      formattedOmnibusPrice: v.optional(v.string()),
    }),
  ),
});

export const priceResource = v.object({ products: v.optional(readableEntries(productPrice), []) });

@Injectable({ providedIn: 'root' })
export class ProductPricePersistor {
  private readonly store = inject(ProductPriceStore);

  loadProductPriceData(resource: unknown): void {
    this.store.update({ productPriceData: v.parse(priceResource, resource) });
  }
}
