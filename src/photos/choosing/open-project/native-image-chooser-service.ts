import { inject, Injectable } from '@angular/core';
import { compareByDateTaken, type LoadedPhoto } from '@/model/project/photo';
import type { ProductData } from '@/products/catalogue/product-data';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { GalleryApi } from '../../gallery/gallery-api';
import { GalleryImageApi } from '../../gallery/gallery-image-api';
import type {
  ImageChooserProgress,
  ImageChooserResult,
  ImageChooserService,
} from './image-chooser-service';

/** Photos of the device's gallery. Files reach an application only by way of that gallery. */
@Injectable({ providedIn: 'root' })
export class NativeImageChooserService implements ImageChooserService {
  private readonly portalService = inject(PortalService);
  private readonly galleryApi = inject(GalleryApi);
  private readonly imageApi = inject(GalleryImageApi);

  async openNativeImageSelection(
    selectedProduct: ProductData,
    existingImages: readonly LoadedPhoto[] | undefined,
    showAddExistingImages = true,
  ): Promise<ImageChooserResult> {
    const [{ AddImagesComponent }, { ImageSelectionComponentMode }] = await waitCovered(
      this.portalService,
      () =>
        Promise.all([import('./add-images'), import('../albums/image-selection-component-mode')]),
      { canBeLeft: true },
    );
    const photos = await this.portalService.openDialog(AddImagesComponent, {
      mode: ImageSelectionComponentMode.ADD_MORE_IMAGES,
      existingImages,
      selectedProduct,
      showAddExistingImages,
    });
    return chosen(photos);
  }

  loadPhotoResourcesFromFileList(): ImageChooserProgress {
    return nothing();
  }

  /** The device takes the files and shows how their photos come in. */
  async *loadPhotosFromDragEvent(): ImageChooserProgress {
    yield 0;
    const { loadedPhotos } = await this.imageApi.loadImagesForPaths(
      await this.galleryApi.takeDrop(),
    );
    return chosen(loadedPhotos.toSorted(compareByDateTaken));
  }
}

async function* nothing(): ImageChooserProgress {
  yield 0;
  return chosen([]);
}

function chosen(photos: readonly LoadedPhoto[]): ImageChooserResult {
  return { type: 'images-chosen', chosenPhotos: { photos, errors: [] }, skippedFiles: [] };
}
