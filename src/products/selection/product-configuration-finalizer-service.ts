import { inject, Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { AddOnOption } from '@/model/project/project';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { ComingProduct } from './coming-product';
import { ProductConfigurationFinalizers } from './product-configuration-finalizer';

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
