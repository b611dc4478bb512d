import { Component, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LoadedPhoto } from '@/model/project/photo';
import type { ProductData } from '@/products/catalogue/product-data';
import { whenScreenIsLeft } from '@/ui/dialogs/leave-selection-action';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import type { ImageSelectionComponentMode } from '../albums/image-selection-component-mode';
import type { ChosenPhotos } from '../post-image-selection-finalizer';
import { MobileAddImagesComponent } from './mobile-add-images';

interface AddImagesInput {
  readonly mode: ImageSelectionComponentMode;
  readonly existingImages: readonly LoadedPhoto[] | undefined;
  readonly selectedProduct: ProductData;
  readonly showAddExistingImages: boolean;
}

/** Adds photos over the whole screen. Closes with the chosen ones, with none when it is left. */
@Component({
  selector: 'lv-add-images-overlay',
  imports: [MobileAddImagesComponent, TranslatePipe],
  template: `
    @let input = overlayInputData;
    <lv-add-images
      [componentMode]="input.mode"
      [title]="input.mode.titleKey | translate"
      [images]="existingImages"
      [selectedProduct]="input.selectedProduct"
      [showAddExistingImages]="input.showAddExistingImages"
      [(selected)]="selected"
      (confirm)="close(selected().photos)"
      (lvCancel)="close([])"
    />
  `,
  styleUrl: '../albums/selection-overlay.css',
})
export class AddImagesComponent extends PortalOverlay<AddImagesInput, readonly LoadedPhoto[]> {
  private readonly choice = viewChild.required(MobileAddImagesComponent);

  protected existingImages: ChosenPhotos = { photos: [], errors: [] };
  protected readonly selected = signal<ChosenPhotos>({ photos: [], errors: [] });

  constructor() {
    super();
    whenScreenIsLeft(() => this.close([]));
  }

  override onOverlayInit(
    input: AddImagesInput,
    close: (photos: readonly LoadedPhoto[]) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.existingImages = { photos: input.existingImages ?? [], errors: [] };
  }

  override onDeviceBack(): void {
    void this.choice().leave();
  }
}
