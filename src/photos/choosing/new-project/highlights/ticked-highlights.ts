import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { newUuid } from '@/core/values';
import { newAlbumSelection, selectedImagesOfGroups } from '@/model/album-selection';
import type { LoadedPhoto } from '@/model/project/photo';
import type { Album } from '../../../images/image-api';
import {
  MobileImageSelectionPersistor,
  MobileImageSelectionQuery,
} from '../mobile-image-selection-store';

/** Each tab has a choice of its own, so who is led to the albums would lose what is ticked here. */
@Injectable({ providedIn: 'root' })
export class TickedHighlights {
  private readonly persistor = inject(MobileImageSelectionPersistor);
  private readonly query = inject(MobileImageSelectionQuery);
  private readonly translateService = inject(TranslateService);

  moveToAlbums(photosOfDevice: readonly LoadedPhoto[]): void {
    const { imageGroups, selectedHighlights } = this.query.getValue();
    const ticked = idsOf(selectedHighlights.flatMap(({ imageMetadata }) => imageMetadata));
    const chosen = idsOf(selectedImagesOfGroups(imageGroups));
    const photos = photosOfDevice.filter(({ id }) => ticked.has(id) && !chosen.has(id));
    this.persistor.setSelectedHighlights([]);
    const previewImage = photos.at(-1);
    if (!previewImage) return;
    const name = this.translateService.instant('PRE_SELECTION.AUTO.NAME') as string;
    const numberOfImages = photos.length;
    const album = { id: newUuid(), name, numberOfImages, previewImage, isCamera: false };
    const group = { ...newAlbumSelection<Album, LoadedPhoto>(album), selectedImages: photos };
    this.persistor.setSelectedImageGroups([...imageGroups, group]);
  }
}

function idsOf(photos: readonly { readonly id: string }[]): ReadonlySet<string> {
  return new Set(photos.map(({ id }) => id));
}
