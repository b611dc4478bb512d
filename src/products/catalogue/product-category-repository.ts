import { computed, Injectable, signal } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { ProductCategory } from './catalogue-model';

/** The tree of categories. */
@Injectable({ providedIn: 'root' })
export class ProductCategoryRepository {
  private readonly rootCategory = signal<ProductCategory | undefined>(undefined);
  private readonly categoryByGroup = computed(() => {
    const root = this.rootCategory();
    return new Map(root && groupsWithCategory(root));
  });

  setRootCategory(root: ProductCategory): void {
    this.rootCategory.set(root);
  }

  getRootCategory(): ProductCategory {
    const root = this.rootCategory();
    assertDefined(root, 'The product root category is not initialized');
    return root;
  }

  getCategoryByProductGroup(productGroupId: string): ProductCategory {
    const category = this.categoryByGroup().get(productGroupId);
    assertDefined(
      category,
      `Expected product category for product group with id ${productGroupId} to exist, but id does not.`,
    );
    return category;
  }
}

/** The deepest category comes last, so that it wins in a map. */
export function groupsWithCategory(category: ProductCategory): [string, ProductCategory][] {
  return [
    ...category.productGroups.map((id): [string, ProductCategory] => [id, category]),
    ...category.subCategories.flatMap(groupsWithCategory),
  ];
}
