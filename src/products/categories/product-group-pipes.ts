import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { ProductCategory, ProductGroup } from '../catalogue/catalogue-model';
import { ProductMetadataRepository } from '../catalogue/product-metadata-repository';

@Pipe({ name: 'isProductGroup' })
export class IsProductGroup implements PipeTransform {
  transform(entry: ProductCategory | ProductGroup): entry is ProductGroup {
    return 'productGroupId' in entry;
  }
}

/** Whether any product of a group can be ordered today. */
@Pipe({ name: 'hasAvailableProducts' })
export class HasAvailableProducts implements PipeTransform {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);

  transform({ products }: ProductGroup): boolean {
    return products.some(
      (key) => this.productMetadataRepository.getProductMetadataOptional(key)?.status === 'Active',
    );
  }
}
