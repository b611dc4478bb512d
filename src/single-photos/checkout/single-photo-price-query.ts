import { computed, inject, Injectable } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { groupBy } from '@/core/util/arrays';
import { deepEqual } from '@/core/util/equality';
import { ProductPriceQuery } from '@/products/prices/product-price-store';
import {
  type ProductWithQuantity,
  type ProjectPriceDetails,
  ProjectPriceDetailsService,
} from '@/products/project-price/project-price-details-service';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { type SinglePhoto, totalQuantityOf } from '../model/single-photo';

/** What the ordered prints cost. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SinglePhotoPriceQuery')
export class SinglePhotoPriceQuery {
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  private readonly priceDetailsService = inject(ProjectPriceDetailsService);
  private readonly priceQuery = inject(ProductPriceQuery);
  private readonly logger = inject(Logger);

  readonly totalQuantity = computed(() =>
    totalQuantityOf(this.libraryQuery.selectedSinglePhotos()),
  );

  private readonly priceLines = computed(
    () => priceLinesOf(this.libraryQuery.selectedSinglePhotos()),
    { equal: deepEqual },
  );
  private readonly request = computed(() => ({
    lines: this.priceLines(),
    validity: this.priceQuery.validity(),
  }));
  readonly priceDetails = toSignal(
    toObservable(this.request).pipe(switchMap(({ lines }) => this.priceOf(lines))),
  );

  /** Answers nothing where the shop has no price; the prints can be edited all the same. */
  private async priceOf(
    lines: readonly ProductWithQuantity[],
  ): Promise<ProjectPriceDetails | undefined> {
    try {
      return await this.priceDetailsService.computeProjectPriceDetails(lines, []);
    } catch (error) {
      this.logger.error(this, 'failed to compute the price of the prints', error);
      return undefined;
    }
  }
}

/** One line for each format, in the order in which they are seen. */
function priceLinesOf(photos: readonly SinglePhoto[]): ProductWithQuantity[] {
  const groups = groupBy(photos, ({ productSpecification }) => productSpecification.variantKey);
  return [...groups].flatMap(([variantKey, prints]) => {
    const [print] = prints;
    const quantity = totalQuantityOf(prints);
    if (!print || quantity === 0) return [];
    const { type, key: productKey, productType } = print.productSpecification;
    return [{ type, productKey, variantKey, productType, quantity }];
  });
}
