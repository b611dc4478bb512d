import { Component, computed, inject, input } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { FormattedPrice } from '@/model/valid-prices';
import type { ProductMetadata } from '@/products/catalogue/catalogue-model';
import type { ProductData } from '@/products/catalogue/product-data';
import { firstPictureOf, ProductPictures } from '@/products/catalogue/product-pictures';
import { productDataOf } from '@/products/presentation/product-data-of';
import { PriceBlock } from '@/products/prices/price-block';
import { ProductPriceService } from '@/products/prices/product-price-service';

const PRINTED_SIZE = 'displayFormat';

/** What a project would look like in another format, how large it would be, and what it would cost. */
@Component({
  selector: 'lv-offered-format',
  imports: [PriceBlock],
  template: `
    <img alt="" [src]="picture()" />
    <span class="name">{{ product().displayInfo.name }}</span>
    <span class="size">{{ size() }}</span>
    @if (price(); as price) {
      <lv-price-block [price]="price" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 120px 1fr;
      gap: 0 var(--space-4);
      align-content: center;
      justify-items: start;
      min-height: 80px;
      text-align: left;
    }

    img {
      grid-row: 1 / 4;
      width: 100%;
      aspect-ratio: 3 / 2;
      border-radius: var(--radius-sm);
      background: var(--color-sand-soft);
      object-fit: cover;
    }

    .name {
      font-weight: var(--weight-bold);
    }

    .size {
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }
  `,
})
@NamedLogger('OfferedFormat')
export class OfferedFormat {
  private readonly pictures = inject(ProductPictures);
  private readonly priceService = inject(ProductPriceService);
  private readonly logger = inject(Logger);

  readonly product = input.required<ProductMetadata>();

  private readonly productData = productDataOf(computed(() => this.product().key));
  protected readonly picture = computed(
    () => firstPictureOf(this.product()).map((id) => this.pictures.addressOf(id))[0],
  );
  protected readonly size = computed(
    () =>
      this.product().displayInfo.displayAttributeValues?.find(({ key }) => key === PRINTED_SIZE)
        ?.value,
  );
  protected readonly price = computed(() => {
    const product = this.productData();
    return product && this.priceOf(product);
  });

  /** A gap in the price list hides the price, not the format. */
  private priceOf(product: ProductData): FormattedPrice | undefined {
    try {
      return this.priceService.getProductPrice(product);
    } catch (error) {
      this.logger.warn(this, `There is no price for ${product.key}`, error);
      return undefined;
    }
  }
}
