import { inject, Injectable } from '@angular/core';
import { groupByToList } from '@/core/util/arrays';
import { attributeValueOf, ProductAvailability } from '@/model/project/product';
import type {
  ProductAttributeValue,
  ProductCategory,
  ProductGroup,
  ProductMetadata,
} from './catalogue-model';
import { ProductAttributeKey } from './product-attributes';
import { ProductCategoryRepository } from './product-category-repository';
import { ProductGroupRepository } from './product-group-repository';
import { ProductMetadataRepository } from './product-metadata-repository';

export interface SwitchableProductGroup {
  readonly products: readonly ProductMetadata[];
  readonly productGroup: ProductGroup;
  readonly productCategory: ProductCategory;
}

/** The products that a project may be converted to. */
@Injectable({ providedIn: 'root' })
export class SwitchableProductService {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly productGroupRepository = inject(ProductGroupRepository);
  private readonly productCategoryRepository = inject(ProductCategoryRepository);

  getGroupedSwitchableProductsFor(product: {
    readonly attributeValues: readonly ProductAttributeValue[];
  }): SwitchableProductGroup[] {
    const keys = attributeValueOf(product, ProductAttributeKey.SWITCHABLE_PRODUCTS)?.split(',');
    const products = (keys ?? [])
      .filter((key) => this.isAvailable(key))
      .map((key) => this.productMetadataRepository.getProductMetadata(key));
    const groups = groupByToList(products, ({ key }) => this.groupIdOf(key));
    return groups.map(({ key, elements }) => ({
      products: elements,
      productGroup: this.productGroupRepository.getProductGroup(key),
      productCategory: this.productCategoryRepository.getCategoryByProductGroup(key),
    }));
  }

  private isAvailable(productKey: string): boolean {
    const availability = this.productMetadataRepository.getProductAvailability(productKey);
    return availability === ProductAvailability.AVAILABLE;
  }

  private groupIdOf(productKey: string): string {
    return this.productGroupRepository.getProductGroupByProduct(productKey).productGroupId;
  }
}
