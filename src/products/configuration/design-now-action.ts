import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { isDefined } from '@/core/values';
import { isCalendarProduct } from '@/model/project/product';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import type { ProductData } from '../catalogue/product-data';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { isPhotosProduct } from '../catalogue/product-variants';
import { OfferedEditModesQuery } from '../design-mode/offered-edit-modes-query';
import { ProductEditModeSelectionCard } from '../design-mode/product-edit-mode-selection-card';
import { ProductModeRoutingService } from '../design-mode/product-mode-routing-service';
import { HasCreateModeQuery } from '../features/has-create-mode-query';
import { ComingProduct } from '../selection/coming-product';
import { ProductConfigurationFinalizerService } from '../selection/product-configuration-finalizer-service';
import type { ProductAddOnEntry } from './product-on-show';

/** Ends a configuration and leads on to the design. */
@Injectable()
export class DesignNowAction {
  private readonly router = inject(Router);
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);
  private readonly isDisplayService = inject(IsDisplayService);
  private readonly hasCreateModeQuery = inject(HasCreateModeQuery);
  private readonly offeredEditModesQuery = inject(OfferedEditModesQuery);
  private readonly productModeRoutingService = inject(ProductModeRoutingService);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly configurationFinalizer = inject(ProductConfigurationFinalizerService);
  private readonly comingProduct = inject(ComingProduct);

  readonly modeSelectDrawerIsVisible = signal(false);

  async designNow(productKey: string, addOns: readonly ProductAddOnEntry[]): Promise<void> {
    await this.failureNotice.watch(() => this.leadOn(productKey, addOns));
  }

  async createProject(product: ProductData, addOns: readonly ProductAddOnEntry[]): Promise<void> {
    const options = addOns.map(({ selectedAddOnOption }) => selectedAddOnOption).filter(isDefined);
    // A calendar asks for its start on the way into the design; asking here would ask twice.
    if (isCalendarProduct(product)) {
      this.comingProduct.design(product, options);
    } else if (
      !(await this.configurationFinalizer.postProductConfiguration(product.key, options))
    ) {
      return;
    }
    const onlyMode = this.offeredEditModesQuery.onlyEditModeOf(product);
    if (onlyMode) await this.productModeRoutingService.enter(onlyMode, product);
    else await this.navigateToModeSelection(product);
  }

  private async leadOn(productKey: string, addOns: readonly ProductAddOnEntry[]): Promise<void> {
    const product = await this.productDataRepository.getProduct(productKey);
    const hasChoice =
      this.hasCreateModeQuery.hasCreateModeOption(product) &&
      !this.offeredEditModesQuery.onlyEditModeOf(product);
    if (this.isDisplayService.isPhone && hasChoice) {
      await this.openModeCard(product, addOns);
    } else if (isPhotosProduct(product)) {
      await this.createProject(product, addOns);
    } else {
      await waitCovered(this.portalService, () => this.createProject(product, addOns));
    }
  }

  private async navigateToModeSelection(product: ProductData): Promise<void> {
    const route = this.hasCreateModeQuery.hasCreateModeOption(product)
      ? [RouteNames.Dashboard, RouteNames.CreateProductMode]
      : [RouteNames.LoadImages];
    await this.router.navigate(route, { queryParams: { productId: product.key } });
  }

  private async openModeCard(
    { key, type, addOns, status, displayInfo, allowedFeatures, attributeValues }: ProductData,
    productAddOns: readonly ProductAddOnEntry[],
  ): Promise<void> {
    const product = { key, type, addOns, status, displayInfo, allowedFeatures, attributeValues };
    this.modeSelectDrawerIsVisible.set(true);
    try {
      await this.portalService.openCard(ProductEditModeSelectionCard, { product, productAddOns });
    } finally {
      this.modeSelectDrawerIsVisible.set(false);
    }
  }
}
