import { inject, Injectable } from '@angular/core';
import {
  combineValues$,
  distinctValue,
  mapValue,
  type ValueObservable,
} from '@/core/state/value-observable';
import { arraysEqual } from '@/core/util/arrays';
import { rememberLatest } from '@/core/util/remember';
import { LibraryQuery } from '../library/library-query';
import { ImageSelectionQuery } from '../selection/image-selection-store';
import {
  candidateOfEntry,
  candidateOfPhoto,
  coverCandidatesOf,
  type CoverSide,
} from './cover-candidates';

/** Offers photos for the covers, also while the project is still being made of the chosen ones. */
@Injectable({ providedIn: 'root' })
export class CoverCandidatesQuery {
  private readonly candidates$ = combineValues$([
    inject(LibraryQuery).photos$,
    inject(ImageSelectionQuery).selectedPhotos$,
  ]).pipe(
    mapValue(
      rememberLatest(([entries, photos]) =>
        entries.length > 0 ? entries.map(candidateOfEntry) : photos.map(candidateOfPhoto),
      ),
    ),
  );

  getFrontCoverCandidates$(chosenIds: readonly string[]): ValueObservable<readonly string[]> {
    return this.offerFor('front', chosenIds);
  }

  getBackCoverCandidates$(chosenIds: readonly string[]): ValueObservable<readonly string[]> {
    return this.offerFor('back', chosenIds);
  }

  private offerFor(
    side: CoverSide,
    chosenIds: readonly string[],
  ): ValueObservable<readonly string[]> {
    return this.candidates$.pipe(
      mapValue((candidates) => coverCandidatesOf(side, candidates, chosenIds)),
      distinctValue(arraysEqual),
    );
  }
}
