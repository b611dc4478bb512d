import { inject, Injectable } from '@angular/core';
import { selectedImagesOfGroups } from '@/model/album-selection';
import type { LoadedPhoto } from '@/model/project/photo';
import { NewPhotos } from '../../../gallery/new-photos';
import {
  MobileImageSelectionPersistor,
  MobileImageSelectionQuery,
} from '../mobile-image-selection-store';

/** Each tab has a choice of its own, so who is led to the albums would lose what is ticked here. */
@Injectable({ providedIn: 'root' })
export class TickedHighlights {
  private readonly persistor = inject(MobileImageSelectionPersistor);
  private readonly query = inject(MobileImageSelectionQuery);
  private readonly newPhotos = inject(NewPhotos);

  moveToAlbums(photosOfDevice: readonly LoadedPhoto[]): void {
    const { imageGroups, selectedHighlights } = this.query.getValue();
    const ticked = idsOf(selectedHighlights.flatMap(({ imageMetadata }) => imageMetadata));
    const chosen = idsOf(selectedImagesOfGroups(imageGroups));
    const photos = photosOfDevice.filter(({ id }) => ticked.has(id) && !chosen.has(id));
    this.persistor.setSelectedHighlights([]);
    const group = this.newPhotos.choose(photos, 'PRE_SELECTION.AUTO.NAME');
    if (group) this.persistor.setSelectedImageGroups([...imageGroups, group]);
  }
}

function idsOf(photos: readonly { readonly id: string }[]): ReadonlySet<string> {
  return new Set(photos.map(({ id }) => id));
}
