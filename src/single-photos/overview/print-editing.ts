import { inject, Injectable } from '@angular/core';
import { waitForIdle } from '@/core/async/timing';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { photoFormatOf, PhotoFormatType } from '@/model/photo-formats';
import { PNG_IMAGE_CORRECTION } from '@/products/features/feature-names';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import {
  type PrintChanges,
  SinglePhotoAttributesActions,
} from '../attributes/single-photo-attributes-actions';
import { SinglePhotoAttributesQuery } from '../attributes/single-photo-attributes-query';
import { PhotoFormatSelectionDialogComponent } from '../format-selection/photo-format-selection-dialog';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import type { SinglePhoto } from '../model/single-photo';
import { SinglePhotosQuantityDialog } from './quantity-dialog';

const LONGEST_WAIT = 2000;

const loadEditor = () => import('@/photos/editor/image-editor');

/** The dialogs in which one print is changed. */
@Injectable({ providedIn: 'root' })
export class PrintEditing {
  private readonly portalService = inject(PortalService);
  private readonly attributesQuery = inject(SinglePhotoAttributesQuery);
  private readonly attributesActions = inject(SinglePhotoAttributesActions);
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  private readonly actions = inject(SinglePhotoLibraryActions);
  private readonly failureNotice = inject(FailureNotice);

  /** Customers move a photo as soon as they see it, and would move nothing while code is loading. */
  async loadAhead(): Promise<void> {
    await waitForIdle(LONGEST_WAIT);
    await loadEditor().catch(() => undefined);
  }

  /** Classic prints offer only the crops that fit their paper. */
  async editPhoto({ id, photo, productSpecification }: SinglePhoto): Promise<void> {
    const { ImageEditorComponent, ImageEditorMode } = await waitCovered(
      this.portalService,
      loadEditor,
      { canBeLeft: true },
    );
    const { printFormat, width, height } = productSpecification;
    const isClassic = printFormat === PhotoFormatType.CLASSIC;
    const features = this.attributesQuery.productOf(productSpecification)?.allowedFeatures ?? [];
    const edited = await this.portalService.openDialog(ImageEditorComponent, {
      resource: photo.resource,
      placement: photo.imagePlacement,
      filters: photo.filters,
      mode: isClassic ? ImageEditorMode.CLASSIC_PRINT : ImageEditorMode.ALL_CROPS,
      paper: isClassic ? new AspectRatio({ width: width.to, height }) : undefined,
      useFrameRotation: true,
      pngCorrectionAllowed: features.includes(PNG_IMAGE_CORRECTION),
    });
    if (edited) this.actions.updatePlaceablePhoto(id, { ...photo, ...edited });
  }

  async askForQuantity({ id, quantity }: SinglePhoto): Promise<void> {
    const answer = await this.portalService.openDialog(SinglePhotosQuantityDialog, quantity);
    if (answer !== undefined) this.actions.updateQuantity(id, answer);
  }

  /** Says so if the shop cannot make the print that way. */
  async changeProduct({ id }: SinglePhoto, changes: PrintChanges): Promise<void> {
    await this.failureNotice.watch(async () => {
      await this.attributesActions.updateAttributes([id], changes);
    });
  }

  async explainFormats(print: SinglePhoto): Promise<void> {
    const { productSpecification } = print;
    const product = this.attributesQuery.productOf(productSpecification);
    if (!product) return;
    const format = await this.portalService.openDialog(PhotoFormatSelectionDialogComponent, {
      confirmText: 'COMMON.OK',
      product,
      initialSelection: photoFormatOf(productSpecification.printFormat),
    });
    if (format) await this.changeProduct(print, { format });
  }

  async openSimilarImages(print: SinglePhoto): Promise<void> {
    const { SimilarImagesOverlayComponent } = await waitCovered(
      this.portalService,
      () => import('@/photos/similar/similar-images-overlay'),
      { canBeLeft: true },
    );
    const { hasChanges, updatedSimilarImages } = await this.portalService.openDialog(
      SimilarImagesOverlayComponent,
      {
        originalImageId: print.photo.id,
        similarImages: this.libraryQuery.similarImagesOf(print),
        maxGroupId: this.libraryQuery.maxGroupId(),
      },
    );
    if (hasChanges) this.actions.updateSimilarImages(updatedSimilarImages);
  }
}
