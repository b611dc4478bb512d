import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isDefined } from '@/core/values';
import { isCalendarProduct } from '@/model/project/product';
import type { AddOnOption } from '@/model/project/project';
import { ButtonClose } from '@/ui/controls/buttons/buttons';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import type { ProductData } from '../catalogue/product-data';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { ComingProduct } from '../selection/coming-product';
import { ProductConfigurationFinalizerService } from '../selection/product-configuration-finalizer-service';
import { MobileProductModeSelection } from './mobile-product-mode-selection';
import type { ProductEditMode } from './product-edit-mode';
import { ProductModeRoutingService } from './product-mode-routing-service';

export interface ModeSelectionCardData {
  readonly product: Pick<
    ProductData,
    'key' | 'type' | 'addOns' | 'status' | 'displayInfo' | 'allowedFeatures' | 'attributeValues'
  >;
  readonly productAddOns: readonly { readonly selectedAddOnOption: AddOnOption | undefined }[];
}

/** The choice of a way to design, over the configuration that it belongs to. */
@Component({
  selector: 'lv-product-edit-mode-selection-card',
  imports: [ButtonClose, MobileProductModeSelection, TakesLostFocus, TranslatePipe],
  template: `
    <button
      type="button"
      class="background"
      lv-button-unstyled
      aria-hidden="true"
      tabindex="-1"
      (click)="close()"
    ></button>
    <div
      class="drawer"
      role="dialog"
      aria-modal="true"
      lvTakesLostFocus
      [attr.aria-label]="'DASHBOARD.DESIGN_NOW' | translate"
    >
      <button type="button" lv-button-close (click)="close()"></button>
      <lv-mobile-product-mode-selection
        [productKey]="productKey()"
        (enterEditMode)="enterEditMode($event)"
      />
    </div>
  `,
  styleUrl: './product-edit-mode-selection-card.css',
})
export class ProductEditModeSelectionCard extends PortalOverlay<ModeSelectionCardData> {
  private readonly failureNotice = inject(FailureNotice);
  private readonly portalService = inject(PortalService);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productModeRoutingService = inject(ProductModeRoutingService);
  private readonly configurationFinalizer = inject(ProductConfigurationFinalizerService);
  private readonly comingProduct = inject(ComingProduct);

  protected readonly productKey = signal<string | undefined>(undefined);

  override onOverlayInit(
    ...args: Parameters<PortalOverlay<ModeSelectionCardData>['onOverlayInit']>
  ) {
    super.onOverlayInit(...args);
    this.productKey.set(this.overlayInputData.product.key);
  }

  override onDeviceBack(): void {
    this.close();
  }

  async enterEditMode(mode: ProductEditMode): Promise<void> {
    await this.failureNotice.watch(() => this.storeAndEnter(mode));
  }

  private async storeAndEnter(mode: ProductEditMode): Promise<void> {
    const product = await this.productDataRepository.getProduct(this.overlayInputData.product.key);
    if (!(await this.storeConfiguration(product))) return;
    try {
      await waitCovered(this.portalService, () =>
        this.productModeRoutingService.enter(mode, product),
      );
    } finally {
      this.close();
    }
  }

  private async storeConfiguration(product: ProductData): Promise<boolean> {
    const addOns = this.overlayInputData.productAddOns
      .map(({ selectedAddOnOption }) => selectedAddOnOption)
      .filter(isDefined);
    if (!isCalendarProduct(product)) {
      return this.configurationFinalizer.postProductConfiguration(product.key, addOns);
    }
    // A calendar asks for its start on the way into the design; asking here would ask twice.
    this.comingProduct.design(product, addOns);
    return true;
  }
}
