import { inject, Injectable } from '@angular/core';
import { ImageTag } from '@/model/image-placement';
import { PagedImageDetailActions } from '@/projects/paged-projects/image-detail/paged-image-detail-actions';
import type { Covers } from '@/projects/paged-projects/image-detail/paged-image-detail-query';
import { PhotobookPersistedDesignSettingsActions } from '../design-settings/persisted-design-settings';
import { PhotobookImageDetailQuery } from './photobook-image-detail-query';

@Injectable()
export class PhotobookImageDetailActions extends PagedImageDetailActions {
  private readonly photobookQuery = inject(PhotobookImageDetailQuery);
  private readonly designSettingsActions = inject(PhotobookPersistedDesignSettingsActions);

  /** Without a tag the layout decides. */
  placeOnPage(tag: ImageTag | undefined): void {
    const id = this.photobookQuery.selectedPhoto()?.id ?? '';
    if (tag === ImageTag.SINGLE_PAGE_IMAGE) this.libraryPersistor.placePhotoOnSinglePage(id);
    else if (tag === ImageTag.DOUBLE_PAGE_IMAGE) this.libraryPersistor.placePhotoOnDoublePage(id);
    else this.libraryPersistor.placePhotoOnNormalPage(id);
  }

  protected override setCovers({ front, back }: Covers): void {
    this.designSettingsActions.updateSettingsAndCloneCovers({
      frontCoverResourceIds: front,
      backCoverResourceIds: back,
    });
  }
}
