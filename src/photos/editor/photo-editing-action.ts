import { inject, Injectable } from '@angular/core';
import type { PlaceablePhoto } from '@/model/project/library';
import { FeatureAvailableCheckerService } from '@/products/features/feature-available-checker-service';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import type { ImageEditorResult } from './image-editor';

/** Lets the customer crop and colour a photo of an automatically arranged project. */
@Injectable({ providedIn: 'root' })
export class PhotoEditingAction {
  private readonly portalService = inject(PortalService);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly featureChecker = inject(FeatureAvailableCheckerService);

  /** Answers nothing when the photo is to stay as it is. */
  async edit(photo: PlaceablePhoto): Promise<ImageEditorResult | undefined> {
    const { ImageEditorComponent, ImageEditorMode } = await waitCovered(
      this.portalService,
      () => import('./image-editor'),
      { canBeLeft: true },
    );
    const features = this.selectedProductQuery.selectedProduct()?.allowedFeatures ?? [];
    return this.portalService.openDialog(ImageEditorComponent, {
      resource: photo.resource,
      placement: photo.imagePlacement,
      filters: photo.filters,
      mode: ImageEditorMode.ALL_CROPS,
      useFrameRotation: true,
      pngCorrectionAllowed: this.featureChecker.isPngImageCorrectionFeatureActive(features),
    });
  }
}
