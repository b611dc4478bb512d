import { Injectable, signal } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import { ProductAvailability } from '@/model/project/product';
import type { ProductMetadata } from './catalogue-model';

/** Every product of the catalogue by its key. */
@Injectable({ providedIn: 'root' })
export class ProductMetadataRepository {
  private readonly products = signal<ReadonlyMap<string, ProductMetadata>>(new Map());
  private readonly productDataVersion = signal<string | number | undefined>(undefined);

  setProductsMetadata(version: string | number, products: readonly ProductMetadata[]): void {
    this.products.set(new Map(products.map((product) => [product.key, product])));
    this.productDataVersion.set(version);
  }

  getProductAvailability(productKey: string): ProductAvailability {
    const product = this.getProductMetadataOptional(productKey);
    if (!product) return ProductAvailability.PERMANENTLY_NOT_AVAILABLE;
    if (product.status === 'Active') return ProductAvailability.AVAILABLE;
    return ProductAvailability.TEMPORARILY_NOT_AVAILABLE;
  }

  getProductMetadata(productKey: string): ProductMetadata {
    const product = this.getProductMetadataOptional(productKey);
    assertDefined(product, `Expected product with key ${productKey} to exist, but id does not.`);
    return product;
  }

  getProductMetadataOptional(productKey: string): ProductMetadata | undefined {
    return this.products().get(productKey);
  }

  getAllProductKeys(): string[] {
    return [...this.products().keys()];
  }

  /** Stored projects carry it. */
  getProductDataVersion(): string | number | undefined {
    return this.productDataVersion();
  }
}
