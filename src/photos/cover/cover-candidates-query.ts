import { computed, inject, Injectable } from '@angular/core';
import type { PlaceablePhoto } from '@/model/project/library';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { ImageSelectionQuery } from '../choosing/image-selection-store';
import { LibraryQuery } from '../library/library-query';
import {
  candidateOfEntry,
  candidateOfPhoto,
  coverCandidatesOf,
  coverPlaceOf,
  type CoverSide,
} from './cover-candidates';

/** Offers photos for the covers, also while the project is still being made of the chosen ones. */
@Injectable({ providedIn: 'root' })
export class CoverCandidatesQuery {
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);

  private readonly candidates = computed(() => {
    const entries = this.libraryQuery.photos();
    if (entries.length > 0) return entries.map(candidateOfEntry);
    return this.imageSelectionQuery.selectedPhotos().map(candidateOfPhoto);
  });

  /** `added` are photos for covers that the project does not have yet. */
  candidatesFor(
    side: CoverSide,
    chosenIds: readonly string[],
    added: readonly PlaceablePhoto[] = [],
  ): readonly string[] {
    const product = this.selectedProductQuery.selectedProduct();
    const cover = product && coverPlaceOf(product);
    const addedCandidates = added.map(candidateOfEntry);
    return coverCandidatesOf(side, cover, this.candidates(), chosenIds, addedCandidates);
  }
}
