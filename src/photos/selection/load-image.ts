import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { sleep } from '@/core/async/timing';
import { DeviceBackService } from '@/core/dom/device-back';
import { RouteNames } from '@/core/routes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { ConfirmImageSelectionAction } from './confirm-image-selection-action';
import { ImageLoadComponent } from './image-load';
import type { ImageLoadConfirmEvent } from './image-load-confirm-event';

/** The choice of photos for a new project. */
@Component({
  selector: 'lv-load-image',
  imports: [ImageLoadComponent, LoadingScreen, TranslatePipe],
  template: `
    <lv-image-load
      [(isLoadingImages)]="isLoadingImages"
      (lvCancel)="navigateBack()"
      (confirm)="confirm($event)"
      (imagesLoadedCounter)="imagesLoadedCounter.set($event)"
    />
    <lv-loading-screen [isLoading]="isLoadingImages()">
      @if (imagesLoadedCounter(); as count) {
        {{ 'PRE_SELECTION.MANUAL.ADDED_IMAGES' | translate: { nof_images: count } }}
      }
    </lv-loading-screen>
    <lv-loading-screen [isLoading]="isLayoutingProject()" />
  `,
})
export class LoadImageComponent {
  private readonly router = inject(Router);
  private readonly failureNotice = inject(FailureNotice);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly confirmImageSelectionAction = inject(ConfirmImageSelectionAction);

  protected readonly isLayoutingProject = signal(false);
  protected readonly isLoadingImages = signal(false);
  protected readonly imagesLoadedCounter = signal(0);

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
