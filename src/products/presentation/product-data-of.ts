import { computed, inject, resource, type Signal } from '@angular/core';
import type { ProductData } from '../catalogue/product-data';
import { ProductDataRepository } from '../catalogue/product-data-repository';

/** The full data of a product that may change: at once where it was read before. */
export function productDataOf(key: Signal<string | undefined>): Signal<ProductData | undefined> {
  const repository = inject(ProductDataRepository);
  const reading = resource({
    params: key,
    loader: ({ params }) => repository.getProductOptional(params),
  });
  return computed(() => {
    // Read first, so that the end of the reading is noticed.
    const read = reading.hasValue() ? reading.value() : undefined;
    return repository.getCachedProduct(key() ?? '') ?? read;
  });
}
