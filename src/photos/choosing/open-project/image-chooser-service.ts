import type { LoadedPhoto } from '@/model/project/photo';
import type { ProductData } from '@/products/catalogue/product-data';
import type { ChosenPhotos } from '../post-image-selection-finalizer';

export type ImageChooserResult =
  | {
      readonly type: 'images-chosen';
      readonly chosenPhotos: ChosenPhotos;
      /** What could not be read as a photo. */
      readonly skippedFiles: readonly unknown[];
    }
  | { readonly type: 'image-size-limit-exceeded' };

/** Says how many photos are loaded so far, and in the end which. */
export type ImageChooserProgress = AsyncGenerator<number, ImageChooserResult>;

/** How a platform lets the customer add photos to an open project. */
export interface ImageChooserService {
  /** Where a platform has this, the browser's own choice of files is never opened. */
  openNativeImageSelection?(
    product: ProductData,
    photosOfProject: readonly LoadedPhoto[] | undefined,
    showAddExistingImages: boolean,
  ): Promise<ImageChooserResult>;

  loadPhotoResourcesFromFileList(
    files: readonly File[],
    product: ProductData,
  ): ImageChooserProgress;

  loadPhotosFromDragEvent(event: DragEvent, product: ProductData): ImageChooserProgress;
}
