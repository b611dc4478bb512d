import { computed, inject, Injectable, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { catchError, debounceTime, EMPTY, from, switchMap } from 'rxjs';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductPriceQuery } from '@/products/prices/product-price-store';
import type { ProjectPriceDetails } from '@/products/project-price/project-price-details-service';
import { ManualModeProductInfoQuery } from '../../document/product-info-query';
import { ManualModeQuery } from '../../document/query';
import type { ManualModeDocument } from '../../document/state';
import { AddOnsOnProductQuery } from './add-ons-on-product';
import { variantKeyFor } from './pages-on-product';

/** In milliseconds. While customers are designing, nobody looks at these prices. */
const PAUSE = 200;

/** What the open project would cost as another product, without laying it out for that. */
@Injectable({ providedIn: 'root' })
export class PriceOnProductQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly addOnsQuery = inject(AddOnsOnProductQuery);
  private readonly productInfoQuery = inject(ManualModeProductInfoQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly priceQuery = inject(ProductPriceQuery);

  async priceOn(target: ProductData): Promise<ProjectPriceDetails | undefined> {
    return this.productInfoQuery.priceDetailsOf(await this.projectAs(target));
  }

  /** By key, as they are written for the customer. Needs an injection context. */
  pricesOn(productKeys: Signal<readonly string[]>): Signal<ReadonlyMap<string, string>> {
    const request = computed(() => ({
      keys: productKeys(),
      document: this.query.persistedData(),
      validity: this.priceQuery.validity(),
    }));
    return toSignal(
      toObservable(request).pipe(
        debounceTime(PAUSE),
        // An error would stay with the signal.
        switchMap(({ keys }) => from(this.writtenPricesOn(keys)).pipe(catchError(() => EMPTY))),
      ),
      { initialValue: new Map<string, string>() },
    );
  }

  private async writtenPricesOn(keys: readonly string[]): Promise<ReadonlyMap<string, string>> {
    const prices = keys.map(async (key) => {
      const target = await this.productDataRepository.getProduct(key);
      return [key, await this.productInfoQuery.priceOf(await this.projectAs(target))] as const;
    });
    return new Map((await Promise.all(prices)).filter(hasPrice));
  }

  private async projectAs(target: ProductData): Promise<ManualModeDocument> {
    const document = this.query.persistedData();
    const metadata = {
      ...(await this.addOnsQuery.metadataWithAddOnsOf(target)),
      productKey: target.key,
      productVariantKey: variantKeyFor(document, target),
    };
    return { ...document, app: { ...document.app, metadata } };
  }
}

function hasPrice(
  entry: readonly [string, string | undefined],
): entry is readonly [string, string] {
  return entry[1] !== undefined;
}
