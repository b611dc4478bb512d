import { inject, Injectable, InjectionToken } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import type { PlaceablePhoto } from '@/model/project/library';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import type { ImageDetailNavigationState } from '@/photos/image-detail/image-detail-contracts';
import { LibraryImageDetailActions } from '@/photos/image-detail/library-image-detail';
import { PagedProjectPersistor } from '../paged-project-store';
import { type Covers, PagedImageDetailQuery } from './paged-image-detail-query';

/** Makes all changes of a visit one step, wherever the photo was opened. */
export interface ImageDetailVisit {
  begin(): void;
  /** Records nothing if nothing was changed. */
  commit(): void;
}

export const IMAGE_DETAIL_VISIT = new InjectionToken<ImageDetailVisit>('IMAGE_DETAIL_VISIT');

@Injectable()
export abstract class PagedImageDetailActions extends LibraryImageDetailActions {
  private readonly pagedQuery = inject(PagedImageDetailQuery);
  private readonly visit = inject(IMAGE_DETAIL_VISIT);
  private readonly projectPersistor = inject(PagedProjectPersistor);
  /** The photos that were put on the covers during this visit. */
  private readonly copiedIds = new Map<CoverSide, string>();

  /** Photos that are new there get copies; copies that were deselected go. */
  protected abstract setCovers(covers: Covers): void;

  override open(state: ImageDetailNavigationState): void {
    this.visit.begin();
    this.copiedIds.clear();
    super.open(state);
  }

  /**
   * A cover that was deselected goes. The customer may stay, asked about unsaved changes, and needs
   * another photo on screen then.
   */
  override saveChanges(): void {
    const photo = this.pagedQuery.selectedPhoto();
    transaction(() => {
      this.takeOutOfGroup();
      this.setCovers({ ...this.pagedQuery.covers(), ...this.editedCovers() });
      this.visit.commit();
    });
    if (!photo || this.pagedQuery.selectedPhoto()) return;
    // The way back still leads to the cover.
    super.goto(this.pagedQuery.substituteFor(photo));
  }

  putOnCover(side: CoverSide): void {
    const photo = this.pagedQuery.selectedPhoto();
    if (!photo) return;
    this.setCovers({ ...this.pagedQuery.covers(), [side]: [photo.id] });
    this.copiedIds.set(side, photo.id);
  }

  removeFromCovers(sides: readonly CoverSide[]): void {
    const covers = sides.map((side) => [side, this.othersOn(side)]);
    this.setCovers({ ...this.pagedQuery.covers(), ...Object.fromEntries(covers) });
  }

  protected override goto(photo: PlaceablePhoto | undefined): void {
    super.goto(photo);
    if (photo) this.projectPersistor.followEntry(photo.id);
  }

  /** Who edits a photo after putting it on a cover wants it there like this, too. */
  private editedCovers(): Partial<Covers> {
    const edited = [...this.copiedIds].filter(([side, id]) =>
      this.pagedQuery.hasOlderCopyOn(side, id),
    );
    return Object.fromEntries(edited.map(([side, id]) => [side, [id]]));
  }

  private othersOn(side: CoverSide): readonly string[] {
    const photos = this.pagedQuery.coverPhotosOn(side);
    return photos.filter((photo) => !this.pagedQuery.isSelected(photo)).map(({ id }) => id);
  }
}
