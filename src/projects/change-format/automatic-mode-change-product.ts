import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { RouteNames } from '@/core/routes';
import type { ProductType } from '@/model/project/project-kinds';
import { AddOnDialogResult } from '@/products/add-ons/add-on-product-converter-service';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { ChangeFormatService } from './change-format-service';
import { ChangeProductComponent } from './change-product';
import { ConvertibleProducts } from './convertible-products';

/** Moves an automatic book or calendar to the format that its customer chooses. */
@Component({
  selector: 'lv-am-change-product',
  imports: [ChangeProductComponent],
  template: `
    <lv-change-product
      [currentProduct]="currentProduct"
      [convertibleProducts]="convertibleProducts"
      [priceIn]="priceIn"
      (convertProduct)="convertProduct($event)"
    />
  `,
})
export class AutomaticModeChangeProductComponent {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly changeFormatService = inject(ChangeFormatService);
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);
  private readonly router = inject(Router);

  /** The one that the screen was opened with: a conversion selects another. */
  protected readonly currentProduct = inject(SelectedProductQuery).getSelectedProduct();
  protected readonly convertibleProducts = inject(ConvertibleProducts).productsFor(
    this.currentProduct,
  );

  protected readonly priceIn = (target: ProductData) => this.changeFormatService.priceIn(target);

  protected async convertProduct(productKey: string): Promise<void> {
    await this.failureNotice.watch(() =>
      waitCovered(this.portalService, () => this.convertTo(productKey)),
    );
  }

  private async convertTo(productKey: string): Promise<void> {
    const designer = designerRouteOf(this.currentProduct.type);
    const target = await this.productDataRepository.getProduct(productKey);
    const answer = await this.changeFormatService.showWarnings(target);
    if (answer === AddOnDialogResult.Stop) return;
    await this.changeFormatService.convertProjectTo(target);
    await this.router.navigate([designer]);
  }
}

function designerRouteOf(type: ProductType): string {
  if (type === 'calendar') return RouteNames.Calendar;
  if (type === 'book') return RouteNames.Photobook;
  throw new Error(`${type} projects cannot be converted using the change-product page`);
}
