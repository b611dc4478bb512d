import { computed, inject, Injectable } from '@angular/core';
import type { OnDemandBundleType } from '@/backend/rest/models';
import { ADDITIONAL_ON_DEMAND_RESOURCE_DOWNLOAD } from '@/resources/on-demand-download/download-tokens';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import { OnDemandBundlesAdditionalDownloadQuery } from '@/resources/on-demand/on-demand-bundles-additional-download-query';
import { ManualModeQuery } from '../../document/query';

/** Designs that the shop has and the device has not. */
@Injectable({ providedIn: 'root' })
export class MoreDesigns {
  private readonly download = inject(ADDITIONAL_ON_DEMAND_RESOURCE_DOWNLOAD);
  private readonly downloadQuery = inject(OnDemandBundlesAdditionalDownloadQuery);
  private readonly product = inject(ManualModeQuery).selectedProduct;

  readonly canChoose = computed(() => this.download.canExecute());

  /** To be asked where signals are followed. */
  areOffered(type: OnDemandBundleType, category: ResourceCategoryFilter): boolean {
    const productKey = this.product().key;
    return this.canChoose() && this.downloadQuery.isMoreOffered({ type, category, productKey });
  }

  /** Lets the customer choose among all of a kind. */
  choose(bundleType: OnDemandBundleType): Promise<void> {
    return this.download.startAdditionalResourceDownload({
      type: 'DownloadAnyResources',
      bundleType,
      product: this.product(),
    });
  }

  /** Where there is no room for a choice. */
  getAll(bundleType: OnDemandBundleType, category: ResourceCategoryFilter): Promise<void> {
    return this.download.startAdditionalResourceDownload({
      type: 'DownloadAllResourcesOfCategory',
      bundleType,
      category,
      product: this.product(),
    });
  }
}
