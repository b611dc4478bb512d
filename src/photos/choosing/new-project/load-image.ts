import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { sleep } from '@/core/async/timing';
import { DeviceBackService } from '@/core/dom/device-back';
import { RouteNames } from '@/core/routes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { ConfirmImageSelectionAction } from './confirm-image-selection-action';
import type { ImageLoadConfirmEvent } from './image-load-confirm-event';
import { MobileImageSelectionComponent } from './mobile-image-selection';

/** The choice of photos for a new project. */
@Component({
  selector: 'lv-load-image',
  imports: [MobileImageSelectionComponent],
  template: `
    <lv-mobile-image-selection (lvCancel)="navigateBack()" (confirm)="confirm($event)" />
  `,
})
export class LoadImageComponent {
  private readonly router = inject(Router);
  private readonly failureNotice = inject(FailureNotice);
  private readonly portalService = inject(PortalService);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly confirmImageSelectionAction = inject(ConfirmImageSelectionAction);

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.navigateBack());
  }

  /** Whoever does not want to wait any more is back at the photos, and no project comes of them. */
  protected async confirm(event: ImageLoadConfirmEvent): Promise<void> {
    const departure = new AbortController();
    const makeProject = async () => {
      // Shows that it goes on before the work keeps the page busy.
      await sleep(0);
      await this.confirmImageSelectionAction.confirm(event, departure.signal);
    };
    await this.failureNotice.watch(() =>
      waitCovered(this.portalService, makeProject, { canBeLeft: true }),
    );
    departure.abort();
  }

  /** To the product as it was configured. */
  protected async navigateBack(): Promise<void> {
    await this.router.navigate([RouteNames.Dashboard, RouteNames.ProductConfiguration], {
      queryParams: { productId: this.selectedProductQuery.selectedProduct()?.key },
    });
  }
}
