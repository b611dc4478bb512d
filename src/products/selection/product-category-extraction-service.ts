import { inject, Injectable } from '@angular/core';
import { Err, Ok, type Result } from '@/core/result';
import type { ProductCategory, ProductGroup } from '../catalogue/catalogue-model';
import { ProductGroupRepository } from '../catalogue/product-group-repository';

export interface CategoryOfPath {
  readonly selectedCategory: ProductCategory;
  readonly selectedGroup: ProductGroup | undefined;
}

export interface SelectedCategory extends CategoryOfPath {
  readonly categoryNameStack: readonly string[];
}

export class CategoryNotFoundError extends Error {
  override readonly name = 'CategoryNotFoundError';

  constructor(categoryNameStack: readonly string[]) {
    super(`Category with path: ${categoryNameStack.join('/')} not found`);
  }
}

/** Finds the place in the catalogue that an address names. */
@Injectable({ providedIn: 'root' })
export class ProductCategoryExtractionService {
  private readonly productGroupRepository = inject(ProductGroupRepository);

  extractCategoryStack(path: string): string[] {
    const [address = ''] = path.split(/[?#]/, 1);
    return address.split('/').filter(Boolean).map(decodeElement);
  }

  getCategoryFromPath(
    stack: readonly string[],
    root: ProductCategory,
  ): Result<CategoryOfPath, CategoryNotFoundError> {
    let place: CategoryOfPath = { selectedCategory: root, selectedGroup: undefined };
    for (const element of stack) {
      const next = this.enter(place, element);
      if (!next) return new Err(new CategoryNotFoundError(stack));
      place = next;
    }
    return new Ok(place);
  }

  calculateSelectedCategory(
    root: ProductCategory,
    categoryNameStack: readonly string[],
  ): Result<SelectedCategory, CategoryNotFoundError> {
    return this.getCategoryFromPath(categoryNameStack, root).map((place) => ({
      ...place,
      categoryNameStack,
    }));
  }

  private enter(place: CategoryOfPath, element: string): CategoryOfPath | undefined {
    const { subCategories, productGroups } = place.selectedCategory;
    const category = subCategories.find(({ displayInfo }) => displayInfo.name === element);
    if (category) return { ...place, selectedCategory: category };
    const selectedGroup = productGroups
      .map((id) => this.productGroupRepository.getProductGroup(id))
      .find(({ productGroupId }) => productGroupId === element);
    return selectedGroup && { ...place, selectedGroup };
  }
}

/** An address that somebody cut short may end in half a character. */
function decodeElement(element: string): string {
  try {
    return decodeURIComponent(element);
  } catch {
    return element;
  }
}
