import { Component, computed, effect, inject, input, output } from '@angular/core';
import { uniqueByToMap } from '@/core/util/arrays';
import { isDefined } from '@/core/values';
import type { ProductCategory, ProductGroup } from '../catalogue/catalogue-model';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import { ProductMetadataRepository } from '../catalogue/product-metadata-repository';
import { firstPictureOf, ProductPictures } from '../catalogue/product-pictures';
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
            [titleAtTop]="isAnyDescribed()"
            (click)="productGroupClicked.emit(entry)"
          />
        }
      } @else {
        <lv-product-category
          [displayInfo]="entry.displayInfo"
          [titleAtTop]="isAnyDescribed()"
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

    /* A picture as wide as a low window would leave no room for its name. */
    @media (width >= 560px) and (height <= 500px) {
      :host {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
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
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly productPictures = inject(ProductPictures);

  readonly productCategory = input<ProductCategory>();
  readonly categoryClicked = output<ProductCategory>();
  readonly productGroupClicked = output<ProductGroup>();

  protected readonly entries = computed(() => {
    const category = this.productCategory();
    return category ? this.entriesOf(category) : [];
  });

  /** Titles with a description under them begin at the top, and the others beside them do so, too. */
  protected readonly isAnyDescribed = computed(() =>
    this.entries().some(({ displayInfo }) => displayInfo.displayBulletPoints?.length),
  );

  constructor() {
    effect(() => void this.readAhead(this.entries()));
  }

  /** The next screen then has its pictures from the first moment on. */
  private async readAhead(entries: readonly (ProductCategory | ProductGroup)[]): Promise<void> {
    await this.productPictures.preload(entries.flatMap(firstPictureOf));
    await this.productPictures.preload(entries.flatMap((entry) => this.picturesBehind(entry)));
  }

  private picturesBehind(entry: ProductCategory | ProductGroup): string[] {
    if (!('productGroupId' in entry)) return this.entriesOf(entry).flatMap(firstPictureOf);
    const values = entry.selectableAttributes.flatMap((attribute) => attribute.values);
    const products = entry.products
      .map((key) => this.productMetadataRepository.getProductMetadataOptional(key))
      .filter(isDefined);
    return [
      ...products.flatMap(firstPictureOf),
      ...values.map(({ imageResource }) => imageResource).filter(isDefined),
    ];
  }

  private entriesOf({ productGroups, subCategories, contentOrder }: ProductCategory) {
    const groups = uniqueByToMap(
      productGroups.map((id) => this.productGroupRepository.getProductGroup(id)),
      ({ productGroupId }) => productGroupId,
    );
    const categories = uniqueByToMap(subCategories, ({ categoryId }) => categoryId);
    return contentOrder.map((id) => categories.get(id) ?? groups.get(id)).filter(isDefined);
  }
}
