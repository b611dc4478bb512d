import { computed, inject, Injectable } from '@angular/core';

import type { PlaceablePhoto } from '@/core/project-model/library';
import { isDefined } from '@/core/values';
import { CoverSide } from '@/photos/image-detail/image-detail-contracts';
import { LibraryImageDetailQuery } from '@/photos/image-detail/library-image-detail';
import { isPageTag } from '@/photos/library/library-store';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';

export const coverFields = {
  [CoverSide.FRONT]: 'frontCoverResourceIds',
  [CoverSide.BACK]: 'backCoverResourceIds',
} as const;

/** Where in the book the photo on screen is. */
@Injectable()
export class PhotobookImageDetailQuery extends LibraryImageDetailQuery {
  private readonly settings = inject(PhotobookPersistedDesignSettingsQuery).settings;

  override readonly coverSide = computed(() =>
    Object.values(CoverSide).find((side) =>
      this.settings()[coverFields[side]].includes(this.selectedPhoto()?.id ?? ''),
    ),
  );
  /** Absent where the layout decides. */
  readonly pageTag = computed(() => this.selectedPhoto()?.tags.find(isPageTag));

  coverPhotosOn(side: CoverSide): readonly PlaceablePhoto[] {
    const ids = this.settings()[coverFields[side]];
    return ids.map((id) => this.photoOf(id)).filter(isDefined);
  }

  /** A cover has a copy of its own, which shows the same photo. */
  isOnCover(side: CoverSide): boolean {
    return this.coverPhotosOn(side).some((photo) => this.isSelected(photo));
  }

  /** The photo that a cover's copy was made from, or else any that the book still has. */
  substituteFor({ resource }: PlaceablePhoto): PlaceablePhoto | undefined {
    const photos = this.libraryQuery.photos();
    return photos.find((photo) => photo.resource.id === resource.id) ?? photos[0];
  }

  isSelected({ resource }: PlaceablePhoto): boolean {
    return resource.id === this.selectedPhoto()?.resource.id;
  }
}
