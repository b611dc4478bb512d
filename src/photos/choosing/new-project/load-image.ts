import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { sleep } from '@/core/async/timing';
import { DeviceBackService } from '@/core/dom/device-back';
import { RouteNames } from '@/core/routes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { ConfirmImageSelectionAction } from './confirm-image-selection-action';
import type { ImageLoadConfirmEvent } from './image-load-confirm-event';
import { MobileImageSelectionComponent } from './mobile-image-selection';

/** The choice of photos for a new project. */
@Component({
  selector: 'lv-load-image',
  imports: [LoadingScreen, MobileImageSelectionComponent],
  template: `
    <lv-mobile-image-selection (lvCancel)="navigateBack()" (confirm)="confirm($event)" />
    <lv-loading-screen [isLoading]="isLayoutingProject()" />
  `,
})
export class LoadImageComponent {
  private readonly router = inject(Router);
  private readonly failureNotice = inject(FailureNotice);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly confirmImageSelectionAction = inject(ConfirmImageSelectionAction);

  protected readonly isLayoutingProject = signal(false);

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.navigateBack());
  }

  protected async confirm(event: ImageLoadConfirmEvent): Promise<void> {
    if (this.isLayoutingProject()) return;
    this.isLayoutingProject.set(true);
    // Shows that it goes on before the work keeps the page busy.
    await sleep(0);
    await this.failureNotice.watch(() => this.confirmImageSelectionAction.confirm(event));
    this.isLayoutingProject.set(false);
  }

  /** To the product as it was configured. */
  protected async navigateBack(): Promise<void> {
    if (this.isLayoutingProject()) return;
    await this.router.navigate([RouteNames.Dashboard, RouteNames.ProductConfiguration], {
      queryParams: { productId: this.selectedProductQuery.selectedProduct()?.key },
    });
  }
}
