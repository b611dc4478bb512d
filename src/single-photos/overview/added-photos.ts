import { inject, Injectable } from '@angular/core';
import type { ImageSelectorResult } from '@/photos/choosing/open-project/image-selector-result';
import { AutomaticModeSavingService } from '@/projects/saving/automatic-mode-saving-service';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';

/** Takes what the customer has chosen wherever photos can be added. */
@Injectable({ providedIn: 'root' })
export class AddedPhotos {
  private readonly actions = inject(SinglePhotoLibraryActions);
  private readonly savingService = inject(AutomaticModeSavingService);

  readonly take = async (result: ImageSelectorResult): Promise<void> => {
    if (result.type === 'photos-selected') this.actions.addLoadedPhotos(result.photos);
    else await this.savingService.handleCloudSave();
  };
}
