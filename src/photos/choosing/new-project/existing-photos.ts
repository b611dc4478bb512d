import { inject, Injectable } from '@angular/core';
import { GalleryImageApi } from '../../gallery/gallery-image-api';
import type { AlbumPhotosSelection } from '../albums/album-photos-selection';

/** Takes photos that have left the device out of what was chosen. */
@Injectable({ providedIn: 'root' })
export class ExistingPhotos {
  private readonly imageApi = inject(GalleryImageApi);

  /** Answers the same list when nothing is missing. */
  async keepExisting(
    selections: readonly AlbumPhotosSelection[],
  ): Promise<readonly AlbumPhotosSelection[]> {
    const photos = selections.flatMap(({ selectedImages }) => selectedImages);
    const warnings = await this.imageApi.checkIfGalleryPhotosExist(photos);
    const missing = new Set(
      warnings.map((warning) => 'resourceId' in warning && warning.resourceId),
    );
    if (missing.size === 0) return selections;
    return selections
      .map((selection) => ({
        ...selection,
        selectedImages: selection.selectedImages.filter(({ id }) => !missing.has(id)),
      }))
      .filter(({ selectedImages }) => selectedImages.length > 0);
  }
}
