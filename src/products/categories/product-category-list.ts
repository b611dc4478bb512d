import { Component, computed, inject, input, output } from '@angular/core';
import { uniqueByToMap } from '@/core/util/arrays';
import { isDefined } from '@/core/values';
import type { ProductCategory, ProductGroup } from '../catalogue/catalogue-model';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import { ProductCategoryComponent } from './product-category';
import { HasAvailableProducts, IsProductGroup } from './product-group-pipes';

/** What a category offers, in the order that the catalogue wants. */
@Component({
  selector: 'lv-product-category-list',
  imports: [HasAvailableProducts, IsProductGroup, ProductCategoryComponent],
  template: `
    @for (entry of entries(); track entry) {
      @if (entry | isProductGroup) {
        @if (entry.products.length > 0) {
          <lv-product-category
            [displayInfo]="entry.displayInfo"
            [hasAvailableProducts]="entry | hasAvailableProducts"
            (click)="productGroupClicked.emit(entry)"
          />
        }
      } @else {
        <lv-product-category
          [displayInfo]="entry.displayInfo"
          (click)="categoryClicked.emit(entry)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    @media (width >= 1280px) {
      :host {
        grid-template-columns: repeat(2, minmax(0, 1fr));
        gap: var(--space-6);
      }
    }

    @media (width >= 1680px) {
      :host {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }
    }
  `,
})
export class ProductCategoryList {
  private readonly productGroupRepository = inject(ProductGroupRepository);

  readonly productCategory = input<ProductCategory>();
  readonly categoryClicked = output<ProductCategory>();
  readonly productGroupClicked = output<ProductGroup>();

  protected readonly entries = computed(() => {
    const category = this.productCategory();
    return category ? this.entriesOf(category) : [];
  });

  private entriesOf({ productGroups, subCategories, contentOrder }: ProductCategory) {
    const groups = uniqueByToMap(
      productGroups.map((id) => this.productGroupRepository.getProductGroup(id)),
      ({ productGroupId }) => productGroupId,
    );
    const categories = uniqueByToMap(subCategories, ({ categoryId }) => categoryId);
    return contentOrder.map((id) => categories.get(id) ?? groups.get(id)).filter(isDefined);
  }
}
