import { inject, Injectable, InjectionToken } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { AddOnOption } from '@/model/project/project';
import type { ProductData } from '../catalogue/product-data';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { ComingProduct } from './coming-product';

/** What a type of product still asks once its configuration is done, like a calendar's start. */
export interface ProductConfigurationFinalizer {
  /** Answers false when the customer has stepped back. */
  postProductConfiguration(product: ProductData): Promise<boolean>;
}

export interface ProductConfigurationFinalizerEntry extends ProductConfigurationFinalizer {
  supportsProduct(product: ProductData): boolean;
}

/**
 * The first entry that supports a product finishes its configuration;
 * see `provideProjectCreation`.
 */
export const ProductConfigurationFinalizers = new InjectionToken<
  readonly ProductConfigurationFinalizerEntry[]
>('ProductConfigurationFinalizers');

@Injectable({ providedIn: 'root' })
export class ProductConfigurationFinalizerService {
  private readonly finalizers = inject(ProductConfigurationFinalizers, { optional: true }) ?? [];
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly comingProduct = inject(ComingProduct);

  async postProductConfiguration(
    productKey: string,
    selectedAddOns: readonly AddOnOption[],
  ): Promise<boolean> {
    const product = await this.productDataRepository.getProduct(productKey);
    const finalizer = this.finalizers.find((candidate) => candidate.supportsProduct(product));
    assertDefined(
      finalizer,
      `No product configuration finalizer found for product with key ${productKey}`,
    );
    this.comingProduct.design(product, selectedAddOns);
    return finalizer.postProductConfiguration(product);
  }
}
