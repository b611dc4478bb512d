import { inject, Injectable } from '@angular/core';
import { VersionedResourcesService } from '@/backend/rest/versioned-resources-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { pricesResourceId } from '@/core/resource-kinds';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ProductPricePersistor } from './product-price-persistor';

@Injectable({ providedIn: 'root' })
export class ProductPriceLoader implements PostResourceDownloadListener {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly resourcesService = inject(VersionedResourcesService);
  private readonly versionApi = inject(VersionApi);
  private readonly productPricePersistor = inject(ProductPricePersistor);

  async onPostResourceDownload(): Promise<void> {
    const id = pricesResourceId(this.versionApi.appVersion);
    const prices = await this.staticResourceService.getJsonResourceContent(id);
    this.productPricePersistor.loadProductPriceData(prices);
  }

  /** The shop can change them while the application is open. */
  async loadLatest(): Promise<void> {
    const { appVersion } = this.versionApi;
    const id = pricesResourceId(appVersion);
    const prices = await this.resourcesService.getLatestResource(id, appVersion.toString());
    this.productPricePersistor.loadProductPriceData(prices);
  }
}
