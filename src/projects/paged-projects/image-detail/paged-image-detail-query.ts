import { computed, Injectable, type Signal } from '@angular/core';
import { isDefined } from '@/core/values';
import type { PlaceablePhoto } from '@/model/project/library';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { LibraryImageDetailQuery } from '@/photos/image-detail/library-image-detail';

/** The ids of the library entries that stand there. */
export type Covers = Readonly<Record<CoverSide, readonly string[]>>;

export const COVER_SIDES: readonly CoverSide[] = ['front', 'back'];

/** Where in the book or calendar the photo on screen is. */
@Injectable()
export abstract class PagedImageDetailQuery extends LibraryImageDetailQuery {
  abstract readonly covers: Signal<Covers>;

  override readonly coverSide = computed(() =>
    COVER_SIDES.find((side) => this.covers()[side].includes(this.selectedPhoto()?.id ?? '')),
  );

  coverPhotosOn(side: CoverSide): readonly PlaceablePhoto[] {
    const ids = this.covers()[side];
    return ids.map((id) => this.photoOf(id)).filter(isDefined);
  }

  /** A cover has a copy of its own, which shows the same photo. */
  isOnCover(side: CoverSide): boolean {
    return this.coverPhotosOn(side).some((photo) => this.isSelected(photo));
  }

  /** Whether the photo was edited after it was copied there. */
  hasOlderCopyOn(side: CoverSide, photoId: string): boolean {
    const photo = this.photoOf(photoId);
    return this.coverPhotosOn(side).some(
      ({ resource, imagePlacement, filters }) =>
        resource.id === photo?.resource.id &&
        (imagePlacement !== photo.imagePlacement || filters !== photo.filters),
    );
  }

  /** The photo that a cover's copy was made from, or else any that the project still has. */
  substituteFor({ resource }: PlaceablePhoto): PlaceablePhoto | undefined {
    const photos = this.libraryQuery.photos();
    return photos.find((photo) => photo.resource.id === resource.id) ?? photos[0];
  }

  isSelected({ resource }: PlaceablePhoto): boolean {
    return resource.id === this.selectedPhoto()?.resource.id;
  }
}
