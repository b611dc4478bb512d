import { inject, Injectable } from '@angular/core';
import { VersionApi } from '@/core/platform-services/version-api';
import { pricesResourceId } from '@/core/resource-kinds';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ProductPricePersistor } from './product-price-persistor';

@Injectable({ providedIn: 'root' })
export class ProductPriceLoader implements PostResourceDownloadListener {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly versionApi = inject(VersionApi);
  private readonly productPricePersistor = inject(ProductPricePersistor);

  async onPostResourceDownload(): Promise<void> {
    const id = pricesResourceId(this.versionApi.appVersion);
    const prices = await this.staticResourceService.getJsonResourceContent(id);
    this.productPricePersistor.loadProductPriceData(prices);
  }
}
