import { inject, Injectable } from '@angular/core';
import type { RecordMap } from '@/core/state/record-map';
import { ActiveProjectStoreRegistration } from '@/projects/current-project/active-project-store-registration';
import { SinglePhotoLibraryStore } from '../library/single-photo-library-store';
import type { SinglePhotoEntry } from '../model/single-photo';
import { SinglePhotoProjectQuery } from './single-photo-project-store';

/** What all projects have in common, done for the open order of prints. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoRegistration extends ActiveProjectStoreRegistration {
  private readonly libraryStore = inject(SinglePhotoLibraryStore);

  override readonly kind = 'photos';
  protected override readonly projectQuery = inject(SinglePhotoProjectQuery);

  protected override contentToSave(): RecordMap<SinglePhotoEntry> {
    return this.libraryStore.getValue().entities;
  }
}
