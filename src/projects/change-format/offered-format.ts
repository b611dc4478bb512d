import { Component, computed, inject, input, resource } from '@angular/core';
import { priceFromPriceLines } from '@/model/valid-prices';
import type { ProductMetadata } from '@/products/catalogue/catalogue-model';
import type { ProductData } from '@/products/catalogue/product-data';
import { firstPictureOf, ProductPictures } from '@/products/catalogue/product-pictures';
import { productDataOf } from '@/products/presentation/product-data-of';
import { PriceBlock } from '@/products/prices/price-block';
import type { ProjectPriceDetails } from '@/products/project-price/project-price-details-service';

const PRINTED_SIZE = 'displayFormat';

/** What the project would cost in another format; nothing where the shop has no price. */
export type PriceInFormat = (target: ProductData) => Promise<ProjectPriceDetails | undefined>;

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

    lv-price-block {
      justify-content: start;
      justify-items: start;
    }
  `,
})
export class OfferedFormat {
  private readonly pictures = inject(ProductPictures);

  readonly product = input.required<ProductMetadata>();
  readonly priceIn = input.required<PriceInFormat>();

  private readonly productData = productDataOf(computed(() => this.product().key));
  protected readonly picture = computed(
    () => firstPictureOf(this.product()).map((id) => this.pictures.addressOf(id))[0],
  );
  protected readonly size = computed(
    () =>
      this.product().displayInfo.displayAttributeValues?.find(({ key }) => key === PRINTED_SIZE)
        ?.value,
  );
  private readonly priceDetails = resource({
    params: this.productData,
    loader: ({ params }) => this.priceIn()(params),
  });
  protected readonly price = computed(() => {
    const details = this.priceDetails.hasValue() ? this.priceDetails.value() : undefined;
    return details && priceFromPriceLines(details);
  });
}
