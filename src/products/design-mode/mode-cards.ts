import { inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { isDefined } from '@/core/values';
import type { ProductCategory } from '../catalogue/catalogue-model';
import { ProductCategoryRepository } from '../catalogue/product-category-repository';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import { ProductEditMode } from './product-edit-mode';
import { type ModeCardInfo, ProductModeTranslationQuery } from './product-mode-translation-query';

export type ModeCards = Readonly<Record<ProductEditMode, Signal<ModeCardInfo | undefined>>>;

/** The words and pictures of all ways to design a product of the category. */
export function modeCardsOf(category: Signal<ProductCategory | undefined>): ModeCards {
  const query = inject(ProductModeTranslationQuery);
  const category$ = toObservable(category).pipe(filter(isDefined));
  const cardOf = (mode: ProductEditMode) => toSignal(query.getCardInfo$(category$, mode));
  return {
    AUTOMATIC: cardOf(ProductEditMode.AUTOMATIC),
    MANUAL: cardOf(ProductEditMode.MANUAL),
    TEMPLATE: cardOf(ProductEditMode.TEMPLATE),
  };
}

/** Finds the category in which the shop shows a product. */
export function categoryFinder(): (productKey: string) => ProductCategory {
  const groups = inject(ProductGroupRepository);
  const categories = inject(ProductCategoryRepository);
  return (productKey) =>
    categories.getCategoryByProductGroup(
      groups.getProductGroupByProduct(productKey).productGroupId,
    );
}
