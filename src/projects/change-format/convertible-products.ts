import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  type SwitchableProductGroup,
  SwitchableProductService,
} from '@/products/catalogue/switchable-product-service';

/** What customers are offered to change a project to. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ConvertibleProducts')
export class ConvertibleProducts {
  private readonly switchableProductService = inject(SwitchableProductService);
  private readonly logger = inject(Logger);

  /** The shop can list a product without showing it anywhere. */
  productsFor(product: ProductData): readonly SwitchableProductGroup[] {
    try {
      return this.switchableProductService.getGroupedSwitchableProductsFor(product);
    } catch (error) {
      this.logger.error(
        this,
        `There are some product(s) that are not correctly assigned to its product group.\nError caught when trying to find convertible products for product: ${product.key}.`,
        error,
      );
      return [];
    }
  }
}
