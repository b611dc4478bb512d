import { Location } from '@angular/common';
import { Component, computed, DOCUMENT, inject } from '@angular/core';
import { Router } from '@angular/router';
import { DeviceBackService } from '@/core/dom/device-back';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { BackButton } from '../categories/back-button';
import { ComingProduct } from '../selection/coming-product';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '../selection/selected-product-store';
import { MobileProductModeSelection } from './mobile-product-mode-selection';
import { categoryFinder, modeCardsOf } from './mode-cards';
import { OfferedEditModesQuery } from './offered-edit-modes-query';
import { OptionalLabel } from './optional-label';
import { ProductEditMode } from './product-edit-mode';
import { ProductModeRoutingService } from './product-mode-routing-service';
import { ProductModeTranslationQuery } from './product-mode-translation-query';

/** The choice of a way to design the configured product. */
@Component({
  selector: 'lv-product-initial-mode-selection',
  imports: [BackButton, MobileProductModeSelection, OptionalLabel],
  templateUrl: './product-edit-mode-selection.html',
  styleUrl: './product-edit-mode-selection.css',
  hostDirectives: [TakesLostFocus],
})
export class ProductEditModeSelectionComponent {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly failureNotice = inject(FailureNotice);
  private readonly portalService = inject(PortalService);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly comingProduct = inject(ComingProduct);
  private readonly offeredEditModesQuery = inject(OfferedEditModesQuery);
  private readonly productModeRoutingService = inject(ProductModeRoutingService);
  private readonly productModeTranslationQuery = inject(ProductModeTranslationQuery);
  private readonly categoryOf = categoryFinder();

  protected readonly isPhone = inject(IsDisplayService).isPhoneSignal;
  protected readonly isDesktopNative = inject(PlatformInformationService).isDesktopNative();
  protected readonly product = inject(SelectedProductQuery).selectedProduct;

  private readonly category = computed(() => {
    const product = this.product();
    return product && this.categoryOf(product.key);
  });
  private readonly cards = modeCardsOf(this.category);

  protected readonly title = this.textOf('COMMON.CREATE_MODE.TITLE');
  protected readonly subtitle = this.textOf('COMMON.CREATE_MODE.SUBTITLE');
  protected readonly offers = computed(() => {
    const product = this.product();
    const modes = product ? this.offeredEditModesQuery.editModesOf(product) : [];
    return modes.map((mode) => ({
      mode,
      card: this.cards[mode](),
      hasOptionalLabel: mode === ProductEditMode.AUTOMATIC && this.isDesktopNative,
    }));
  });

  constructor() {
    // The device's back button would leave the choice by accident.
    inject(DeviceBackService).registerScreenCallback(() => undefined);
    void this.initializeEditModeSelection();
  }

  protected navigateBack(): void {
    const history = this.location.getState();
    if (Array.isArray(history) && history.length > 1) this.location.back();
    else this.window?.history.back();
  }

  protected async enterEditMode(mode: ProductEditMode): Promise<void> {
    const product = this.product();
    if (!product) return;
    await this.failureNotice.watch(() =>
      waitCovered(this.portalService, () => this.productModeRoutingService.enter(mode, product)),
    );
  }

  private async initializeEditModeSelection(): Promise<void> {
    const productId = this.router.parseUrl(this.router.url).queryParamMap.get('productId');
    if (productId) {
      const product = await this.productDataRepository.getProductOptional(productId);
      // A step back may lead here from another product.
      const addOns = this.comingProduct.addOnsFor(productId);
      this.selectedProductPersistor.setSelectedProduct(product);
      this.selectedProductPersistor.setSelectedProductAddOns(addOns);
    }
    if (!this.product()) this.navigateBack();
  }

  private textOf(keyPrefix: string) {
    return computed(() => {
      const category = this.category();
      return (
        category && this.productModeTranslationQuery.translateWithFallback(category, keyPrefix)
      );
    });
  }
}
