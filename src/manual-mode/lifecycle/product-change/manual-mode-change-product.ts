import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { RouteNames } from '@/core/routes';
import type { ProductData } from '@/products/catalogue/product-data';
import { ChangeProductComponent } from '@/projects/change-format/change-product';
import { ConvertibleProducts } from '@/projects/change-format/convertible-products';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeQuery } from '../../document/query';
import { ChangeProductAction } from './change-product-action';
import { PriceOnProductQuery } from './price-on-product-query';

/** Moves a project that is designed by hand to the format that its customer chooses. */
@Component({
  selector: 'lv-mm-change-product',
  imports: [ChangeProductComponent],
  template: `
    <lv-change-product
      [currentProduct]="currentProduct"
      [convertibleProducts]="convertibleProducts"
      [priceIn]="priceIn"
      [savesBefore]="false"
      (convertProduct)="convertProduct($event)"
    />
  `,
})
export class ManualModeChangeProductComponent {
  private readonly action = inject(ChangeProductAction);
  private readonly priceQuery = inject(PriceOnProductQuery);
  private readonly runner = inject(UserActionRunner);
  private readonly failureNotice = inject(FailureNotice);
  private readonly router = inject(Router);

  /** The one that the screen was opened with. */
  protected readonly currentProduct = inject(ManualModeQuery).selectedProduct();
  protected readonly convertibleProducts = inject(ConvertibleProducts).productsFor(
    this.currentProduct,
  );

  protected readonly priceIn = (target: ProductData) => this.priceQuery.priceOn(target);

  protected async convertProduct(key: string): Promise<void> {
    const event = { source: AnalyticsEventSource.DESKTOP_OVERVIEW_PRODUCT };
    await this.failureNotice.watch(async () => {
      await this.runner.run(this.action, event, { data: { key } });
      await this.router.navigate([RouteNames.ManualMode]);
    });
  }
}
