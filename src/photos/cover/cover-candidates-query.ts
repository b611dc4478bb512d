import { computed, inject, Injectable } from '@angular/core';
import { isPhotoEntry, type PlaceablePhoto } from '@/model/project/library';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { ImageSelectionQuery } from '../choosing/image-selection-store';
import { LibraryQuery } from '../library/library-query';
import { SectionQuery } from '../library/section-store';
import {
  candidateOfEntry,
  candidateOfPhoto,
  coverCandidatesOf,
  coverPlaceOf,
  type CoverSide,
  suggestCoverPhoto,
} from './cover-candidates';

/** Offers photos for the covers, also while the project is still being made of the chosen ones. */
@Injectable({ providedIn: 'root' })
export class CoverCandidatesQuery {
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);

  private readonly cover = computed(() => {
    const product = this.selectedProductQuery.selectedProduct();
    return product && coverPlaceOf(product);
  });

  /** Without the copies on the covers, with which stored projects begin. */
  private readonly entries = computed((): readonly PlaceablePhoto[] => {
    const entries = this.libraryQuery.imagesMap();
    const ids = this.sectionQuery.sections().flatMap(({ items }) => items);
    return ids.flatMap((id) => entries.get(id) ?? []).filter(isPhotoEntry);
  });

  private readonly candidates = computed(() => {
    if (this.libraryQuery.photos().length > 0) return this.entries().map(candidateOfEntry);
    return this.imageSelectionQuery.selectedPhotos().map(candidateOfPhoto);
  });

  /** `own` are copies made for this side of the cover. */
  candidatesFor(
    side: CoverSide,
    chosenIds: readonly string[],
    own: readonly PlaceablePhoto[] = [],
  ): readonly string[] {
    const ownCandidates = own.map(candidateOfEntry);
    return coverCandidatesOf(side, this.cover(), this.candidates(), chosenIds, ownCandidates);
  }

  /** What the application itself would choose. */
  suggestionFor(side: CoverSide): PlaceablePhoto | undefined {
    const id = suggestCoverPhoto(side, this.entries(), this.cover());
    return this.entries().find((entry) => entry.id === id);
  }
}
