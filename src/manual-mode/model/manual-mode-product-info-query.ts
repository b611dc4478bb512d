import { computed, inject, Injectable } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, switchMap } from 'rxjs';
import type { AddOnReference } from '@/core/project-model/stored-project';
import { deepEqual } from '@/core/util/equality';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { productInfoOf } from '@/products/project-price/product-info-of';
import { ManualModePrunedStateQuery } from './manual-mode-pruned-state-query';
import { ManualModeQuery } from './manual-mode-query';

/** What the open project costs as it is. What nobody would see of it costs nothing. */
@Injectable({ providedIn: 'root' })
export class ManualModeProductInfoQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly prunedStateQuery = inject(ManualModePrunedStateQuery);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  private readonly addOns = toSignal(
    toObservable(this.query.persistedData).pipe(
      switchMap((document) => this.prunedStateQuery.prunedProductAddonsOf(document)),
      distinctUntilChanged<readonly AddOnReference[]>(deepEqual),
    ),
    { initialValue: [] },
  );

  readonly productInfo = productInfoOf(
    computed(() => {
      const product = this.query.selectedProductOptional();
      const { productVariantKey } = this.query.metadata();
      return (
        product && {
          product,
          productVariant: product.productVariants.find(({ key }) => key === productVariantKey),
          addOns: this.productAddOnOptionsQuery.availableAddOnOptionsOfSelectedAddOns(
            this.addOns(),
          ),
        }
      );
    }),
  );
}
