import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { RouteNames } from '@/core/routes';
import type { ProductMetadata } from '../catalogue/catalogue-model';
import type { ProductData } from '../catalogue/product-data';
import { PriceInformationComponent } from '../prices/price-information';
import type { ProductPriceRanges } from '../prices/product-price-calculator';
import { ProductPriceService } from '../prices/product-price-service';
import { productDataOf } from './product-data-of';

/** What a product is and what it costs. */
@Component({
  selector: 'lv-product-description',
  imports: [PriceInformationComponent, RouterLink, TranslatePipe],
  template: `
    <!-- A screen reader tells what another size or paper changes. -->
    <h2 aria-live="polite" [textContent]="product().displayInfo.name"></h2>
    @if (product().displayInfo.subName; as subName) {
      <h3 [textContent]="subName"></h3>
    }
    <p [textContent]="product().displayInfo.description"></p>
    <!-- No link: in a window of its own the application would begin anew. -->
    <button type="button" lv-button-unstyled [routerLink]="['/', informationRoute, product().key]">
      {{ 'PRODUCTS.MORE.NAME' | translate }}
    </button>
    @if (price(); as price) {
      <lv-price-information aria-live="polite" [productPrice]="price" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    h3 {
      margin-top: var(--space-1);
      color: var(--color-ink-soft);
      font-family: var(--font-text);
      font-size: var(--text-md);
      font-weight: var(--weight-medium);
    }

    p {
      margin-top: var(--space-3);
      color: var(--color-ink-soft);
    }

    button {
      min-height: 44px;
      color: var(--color-primary);
      font-weight: var(--weight-medium);
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }
  `,
})
@NamedLogger('ProductDescription')
export class ProductDescription {
  private readonly productPriceService = inject(ProductPriceService);
  private readonly logger = inject(Logger);

  readonly product = input.required<Pick<ProductMetadata, 'key' | 'displayInfo'>>();

  protected readonly informationRoute = RouteNames.ProductInformation;
  private readonly productData = productDataOf(computed(() => this.product().key));
  protected readonly price = computed(() => {
    const product = this.productData();
    return product && this.priceOf(product);
  });

  /** A gap in the price list hides the price, not the product. */
  private priceOf(product: ProductData): ProductPriceRanges | undefined {
    try {
      return this.productPriceService.getProductPriceRanges(product);
    } catch (error) {
      this.logger.warn(this, `There is no price for ${product.key}`, error);
      return undefined;
    }
  }
}
