import { computed, inject, Injectable } from '@angular/core';
import { productInfoOf } from '@/products/project-price/product-info-of';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';

/** What the open book or calendar costs as it is at the moment. */
@Injectable()
export class GenericBookProjectPriceDetailsQuery {
  private readonly selectedProductQuery = inject(SelectedProductQuery);

  readonly productInfo = productInfoOf(
    computed(() => {
      const selected = this.selectedProductQuery.selectedProductAndVariant();
      return selected && { ...selected, addOns: this.selectedProductQuery.selectedAddOns() };
    }),
  );
}
