import { computed, inject, Injectable } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { catchError, distinctUntilChanged, EMPTY, from, switchMap } from 'rxjs';
import { deepEqual } from '@/core/util/equality';
import { isDefined } from '@/core/values';
import type { AddOnReference } from '@/model/project/stored-project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import {
  type ConfiguredProduct,
  priceOf,
  pricesOf,
  productInfoOf,
} from '@/products/project-price/product-info-of';
import {
  type ProjectPriceDetails,
  ProjectPriceDetailsService,
} from '@/products/project-price/project-price-details-service';
import { LvCurrencyPipe } from '@/ui/pipes/currency';
import type { ManualModeMetadata } from './metadata';
import { ManualModePrunedStateQuery } from './pruned-state-query';
import { ManualModeQuery } from './query';
import type { ManualModeDocument } from './state';

/** What the open project costs as it is. What nobody would see of it costs nothing. */
@Injectable({ providedIn: 'root' })
export class ManualModeProductInfoQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly prunedStateQuery = inject(ManualModePrunedStateQuery);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly priceService = inject(ProjectPriceDetailsService);
  private readonly currency = inject(LvCurrencyPipe);

  private readonly addOns = toSignal(
    toObservable(this.query.persistedData).pipe(
      // An error would stay with the signal; so the price is that of before until the next change.
      switchMap((document) =>
        from(this.prunedStateQuery.prunedProductAddonsOf(document)).pipe(catchError(() => EMPTY)),
      ),
      distinctUntilChanged<readonly AddOnReference[]>(deepEqual),
    ),
    { initialValue: [] },
  );

  readonly productInfo = productInfoOf(
    computed(() => {
      const product = this.query.selectedProductOptional();
      return product && this.configured(product, this.query.metadata(), this.addOns());
    }),
  );

  private readonly variantPrices = pricesOf(
    computed(() => {
      const product = this.query.selectedProductOptional();
      return (product?.productVariants ?? []).flatMap(({ key }) =>
        product ? this.configured(product, { productVariantKey: key }, this.addOns()) : [],
      );
    }),
  );
  /** What the project costs in each variant of its product, such as one with more pages. */
  readonly pricesByVariant = computed(() => {
    const prices = this.variantPrices().filter(isDefined);
    return new Map(prices.map((price) => [variantKeyOf(price), this.written(price)]));
  });

  /** As it is written for the customer; nothing where the shop has no price. */
  async priceOf(document: ManualModeDocument): Promise<string | undefined> {
    const details = await this.priceDetailsOf(document);
    return details && this.written(details);
  }

  async priceDetailsOf(document: ManualModeDocument): Promise<ProjectPriceDetails | undefined> {
    const { metadata } = document.app;
    const product = await this.productDataRepository.getProduct(metadata.productKey);
    const addOns = await this.prunedStateQuery.prunedProductAddonsOf(document);
    return priceOf(this.configured(product, metadata, addOns), this.priceService);
  }

  private written({ totalPrice, totalPromotionPrice }: ProjectPriceDetails): string {
    return this.currency.transform(totalPromotionPrice ?? totalPrice);
  }

  private configured(
    product: ProductData,
    { productVariantKey }: Pick<ManualModeMetadata, 'productVariantKey'>,
    addOns: readonly AddOnReference[],
  ): ConfiguredProduct {
    return {
      product,
      productVariant: product.productVariants.find(({ key }) => key === productVariantKey),
      addOns: this.productAddOnOptionsQuery.availableAddOnOptionsOfSelectedAddOns(addOns),
    };
  }
}

function variantKeyOf({ priceLines }: ProjectPriceDetails): string | undefined {
  return priceLines.find((line) => line.type === 'product')?.variantKey;
}
