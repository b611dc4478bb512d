import { inject, Injectable } from '@angular/core';
import {
  combineLatest,
  distinctUntilChanged,
  map,
  type Observable,
  of,
  shareReplay,
  switchMap,
} from 'rxjs';
import type { OnDemandBundle, OnDemandBundleType, OnDemandFile } from '@/backend/rest/models';
import { countWhere } from '@/core/util/collections';
import { uniqueByToMap } from '@/core/util/arrays';
import { matchesFilter, type ResourceCategoryFilter } from './on-demand-bundle-filter';
import { OnDemandBundlesQuery } from './on-demand-bundles-query';
import { OnDemandResourceInfoService } from './on-demand-resource-info-service';

/** What a download needs to know, each by its id. */
export interface OnDemandDownloadInformation {
  readonly availableBundles: ReadonlyMap<string, OnDemandBundle>;
  readonly onlineFiles: ReadonlyMap<string, OnDemandFile>;
}

type Category = ResourceCategoryFilter | undefined;

/** Tells whether the shop has more bundles than the device, and which. */
@Injectable({ providedIn: 'root' })
export class OnDemandBundlesAdditionalDownloadQuery {
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly infoService = inject(OnDemandResourceInfoService);

  downloadableBundleCount$(
    type: OnDemandBundleType,
    category$: Observable<Category>,
    productKey$: Observable<string | undefined>,
  ): Observable<number> {
    const latest$ = combineLatest([
      category$.pipe(distinctUntilChanged()),
      productKey$.pipe(distinctUntilChanged()),
    ]);
    return latest$.pipe(
      switchMap(([category, productKey]) => {
        if (isWithoutDownloads(category)) return of(0);
        return this.bundlesQuery
          .bundlesOfTypeIncludingNotDownloaded$(type, category, productKey)
          .pipe(map((states) => countWhere(states, ({ downloaded }) => !downloaded)));
      }),
    );
  }

  canDownloadMoreResources$(
    type: OnDemandBundleType,
    category$: Observable<Category>,
    productKey$: Observable<string | undefined>,
    canExecute$: Observable<boolean>,
  ): Observable<boolean> {
    const hasMore$ = this.downloadableBundleCount$(type, category$, productKey$).pipe(
      map((count) => count > 0),
    );
    return canExecute$.pipe(
      switchMap((canExecute) => (canExecute ? hasMore$ : of(false))),
      distinctUntilChanged(),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  async fetchCurrentDownloadInformation(
    type: OnDemandBundleType,
    category?: Category,
    productKey?: string,
  ): Promise<OnDemandDownloadInformation> {
    if (isWithoutDownloads(category)) {
      return { availableBundles: new Map(), onlineFiles: new Map() };
    }
    const { bundles, files } = await this.infoService.getAllOnDemandResources();
    const known = this.bundlesQuery.getValue().entities;
    const isOffered = (bundle: OnDemandBundle) => {
      const state = known.get(bundle.id);
      if (!state || bundle.type !== type || bundle.status === 'SOFT_DELETED') return false;
      return matchesFilter(state, { type, category, productKey });
    };
    return {
      availableBundles: uniqueByToMap(bundles.filter(isOffered), ({ id }) => id),
      onlineFiles: uniqueByToMap(files, ({ id }) => id),
    };
  }
}

function isWithoutDownloads(category: Category): boolean {
  return category === 'USED' || category === 'COLORS';
}
