import { computed, inject, Injectable } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { AddOnOption } from '@/core/project-model/project';
import { productDisplayName } from '@/products/catalogue/product-variants';
import type { ProductInfo } from '@/products/project-price/product-info';
import {
  type ProjectPriceDetails,
  ProjectPriceDetailsService,
} from '@/products/project-price/project-price-details-service';
import {
  type SelectedProductAndVariant,
  SelectedProductQuery,
} from '@/products/selection/selected-product-store';

/** What the open book or calendar costs as it is at the moment. */
@Injectable()
@NamedLogger('GenericBookProjectPriceDetailsQuery')
export class GenericBookProjectPriceDetailsQuery {
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly priceDetailsService = inject(ProjectPriceDetailsService);
  private readonly logger = inject(Logger);

  private readonly ordered = computed(() => ({
    selected: this.selectedProductQuery.selectedProductAndVariant(),
    addOns: this.selectedProductQuery.selectedAddOns(),
  }));
  readonly projectPriceDetails = toSignal(
    toObservable(this.ordered).pipe(
      switchMap(({ selected, addOns }) => this.priceOf(selected, addOns)),
    ),
  );

  readonly productInfo = computed((): ProductInfo | undefined => {
    const selected = this.selectedProductQuery.selectedProductAndVariant();
    const projectPriceDetails = this.projectPriceDetails();
    if (!selected || !projectPriceDetails) return undefined;
    const { product, productVariant } = selected;
    return { productName: productDisplayName(productVariant, product), projectPriceDetails };
  });

  /** Answers nothing where the shop has no price; the project can be designed all the same. */
  private async priceOf(
    selected: SelectedProductAndVariant | undefined,
    addOns: readonly AddOnOption[],
  ): Promise<ProjectPriceDetails | undefined> {
    if (!selected) return undefined;
    const { product, productVariant } = selected;
    const line = {
      type: 'product',
      productKey: product.key,
      variantKey: productVariant?.key,
      productType: product.type,
      quantity: 1,
    } as const;
    try {
      return await this.priceDetailsService.computeProjectPriceDetails([line], addOns);
    } catch (error) {
      this.logger.error(this, 'failed to compute the price of', product.key, error);
      return undefined;
    }
  }
}
