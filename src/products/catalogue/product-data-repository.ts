import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { VersionApi } from '@/core/platform-services/version-api';
import { productDataResourceId } from '@/core/resource-kinds';
import { appLocale } from '@/core/tenant';
import { assertDefined } from '@/core/util/assertions';
import { ProductAvailability } from '@/model/project/product';
import { StaticResourceService } from '@/resources/static-resource-service';
import { productData } from './catalogue-checks';
import type { ProductData, ProductVariant } from './product-data';
import { ProductMetadataRepository } from './product-metadata-repository';

export interface ProductWithVariants {
  readonly product: ProductData;
  readonly variants: ReadonlyMap<string, ProductVariant>;
}

type Loading = Promise<ProductWithVariants | undefined>;

/** The full descriptions of products; each is read once, when it is first asked for. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProductDataRepository')
export class ProductDataRepository {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly versionApi = inject(VersionApi);
  private readonly locale = inject(appLocale);
  private readonly logger = inject(Logger);
  private readonly cache = new Map<string, ProductWithVariants>();
  private readonly loading = new Map<string, Loading>();

  async getProduct(productKey: string): Promise<ProductData> {
    const product = await this.getProductOptional(productKey);
    assertDefined(product);
    return product;
  }

  async getProductOptional(productKey: string): Promise<ProductData | undefined> {
    return (await this.getProductData(productKey))?.product;
  }

  async getProductVariantOptional(
    productKey: string,
    variantKey: string,
  ): Promise<ProductVariant | undefined> {
    return (await this.getProductData(productKey))?.variants.get(variantKey);
  }

  getCachedProduct(productKey: string): ProductData | undefined {
    return this.cache.get(productKey)?.product;
  }

  /** Reads ahead, so that a product is there at once when the customer chooses it. */
  async preloadProducts(productKeys: readonly string[]): Promise<void> {
    await Promise.all(productKeys.map((key) => this.getProductData(key)));
  }

  async getProductData(productKey: string): Loading {
    const cached = this.cache.get(productKey);
    if (cached || !productKey) return cached;
    if (!this.isInCatalogue(productKey)) {
      this.logger.warn(this, `Product with key ${productKey} does not exist`);
      return undefined;
    }
    return this.loading.get(productKey) ?? this.load(productKey);
  }

  private isInCatalogue(productKey: string): boolean {
    const availability = this.productMetadataRepository.getProductAvailability(productKey);
    return availability !== ProductAvailability.PERMANENTLY_NOT_AVAILABLE;
  }

  private load(productKey: string): Loading {
    const loading = this.read(productKey).finally(() => this.loading.delete(productKey));
    this.loading.set(productKey, loading);
    return loading;
  }

  private async read(productKey: string): Loading {
    const id = productDataResourceId(productKey, this.versionApi.appVersion, this.locale());
    try {
      const content = await this.staticResourceService.getJsonResourceContent(id);
      const product = v.parse(productData, content);
      const variants = new Map(product.productVariants.map((variant) => [variant.key, variant]));
      this.cache.set(product.key, { product, variants });
      return { product, variants };
    } catch (error) {
      this.logger.warn(this, `Cannot fetch resource with id ${productKey}`, error);
      return undefined;
    }
  }
}
