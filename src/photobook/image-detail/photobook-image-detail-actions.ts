import { inject, Injectable, InjectionToken } from '@angular/core';
import { ImageTag } from '@/core/image-placement';
import { transaction } from '@/core/state/transaction';
import type {
  CoverSide,
  ImageDetailNavigationState,
} from '@/photos/image-detail/image-detail-contracts';
import { LibraryImageDetailActions } from '@/photos/image-detail/library-image-detail';
import { PhotobookPersistedDesignSettingsActions } from '../design-settings/persisted-design-settings';
import { coverFields, PhotobookImageDetailQuery } from './photobook-image-detail-query';

/** Makes all changes of a visit one step, wherever the photo was opened. */
export interface ImageDetailVisit {
  begin(): void;
  /** Records nothing if nothing was changed. */
  commit(): void;
}

export const IMAGE_DETAIL_VISIT = new InjectionToken<ImageDetailVisit>('IMAGE_DETAIL_VISIT');

@Injectable()
export class PhotobookImageDetailActions extends LibraryImageDetailActions {
  private readonly photobookQuery = inject(PhotobookImageDetailQuery);
  private readonly designSettingsActions = inject(PhotobookPersistedDesignSettingsActions);
  private readonly visit = inject(IMAGE_DETAIL_VISIT);

  override open(state: ImageDetailNavigationState): void {
    this.visit.begin();
    super.open(state);
  }

  /**
   * A cover that was deselected goes. The customer may stay, asked about unsaved changes, and needs
   * another photo on screen then.
   */
  override saveChanges(): void {
    const photo = this.photobookQuery.selectedPhoto();
    transaction(() => {
      this.takeOutOfGroup();
      this.designSettingsActions.updateSettingsAndCloneCovers({});
      this.visit.commit();
    });
    if (photo && !this.photobookQuery.selectedPhoto()) {
      this.goto(this.photobookQuery.substituteFor(photo));
    }
  }

  putOnCover(side: CoverSide): void {
    const photo = this.photobookQuery.selectedPhoto();
    if (photo) this.setCover(side, [photo.id]);
  }

  removeFromCovers(sides: readonly CoverSide[]): void {
    transaction(() => {
      for (const side of sides) {
        const others = this.photobookQuery
          .coverPhotosOn(side)
          .filter((photo) => !this.photobookQuery.isSelected(photo));
        this.setCover(
          side,
          others.map(({ id }) => id),
        );
      }
    });
  }

  /** Without a tag the layout decides. */
  placeOnPage(tag: ImageTag | undefined): void {
    const id = this.photobookQuery.selectedPhoto()?.id ?? '';
    if (tag === ImageTag.SINGLE_PAGE_IMAGE) this.libraryPersistor.placePhotoOnSinglePage(id);
    else if (tag === ImageTag.DOUBLE_PAGE_IMAGE) this.libraryPersistor.placePhotoOnDoublePage(id);
    else this.libraryPersistor.placePhotoOnNormalPage(id);
  }

  private setCover(side: CoverSide, ids: readonly string[]): void {
    this.designSettingsActions.updateSettingsAndCloneCovers({ [coverFields[side]]: ids });
  }
}
