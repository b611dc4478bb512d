import { inject, Injectable } from '@angular/core';
import type { OnDemandBundle, OnDemandBundleType, OnDemandFile } from '@/backend/rest/models';
import { uniqueByToMap } from '@/core/util/arrays';
import {
  matchesFilter,
  type OnDemandBundleFilter,
  type ResourceCategoryFilter,
} from './on-demand-bundle-filter';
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

  /** To be asked where signals are followed. */
  isMoreOffered(filter: OnDemandBundleFilter): boolean {
    return this.bundlesQuery
      .allIncludingNotDownloaded()
      .some(
        (state) =>
          !state.downloaded &&
          state.originalBundle.status !== 'SOFT_DELETED' &&
          matchesFilter(state, filter),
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
