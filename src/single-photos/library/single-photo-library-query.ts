import { computed, inject, Injectable } from '@angular/core';
import { EntityQuery, selectSignal } from '@/core/state/query';
import { uniqueBy } from '@/core/util/arrays';
import type { PlaceablePhoto } from '@/model/project/library';
import { buildSinglePhoto, isSelected, type SinglePhotoEntry } from '../model/single-photo';
import { sortSinglePhotos } from '../model/single-photo-sorting';
import { groupIdOf, onePhotoPerSimilarGroup, similarPrintsOf } from './similar-prints';
import { type SinglePhotoLibraryView, SinglePhotoLibraryStore } from './single-photo-library-store';

@Injectable({ providedIn: 'root' })
export class SinglePhotoLibraryQuery extends EntityQuery<SinglePhotoEntry, SinglePhotoLibraryView> {
  constructor() {
    super(inject(SinglePhotoLibraryStore));
  }

  readonly sorting = selectSignal(this, ({ sorting }) => sorting);
  readonly unselectedPhotosVisible = selectSignal(this, (view) => view.unselectedPhotosVisible);
  readonly nameAndFormatVisible = selectSignal(this, (view) => view.nameAndFormatVisible);
  readonly activeWarning = selectSignal(this, (view) => view.activeWarning);
  readonly activeWarningPhotoId = computed(() => this.activeWarning()?.photoId);

  readonly allSinglePhotos = computed(() =>
    sortSinglePhotos(this.all().map(buildSinglePhoto), this.sorting()),
  );
  readonly selectedSinglePhotos = computed(() => this.allSinglePhotos().filter(isSelected));
  /** What the grid shows. */
  readonly filteredPhotos = computed(() =>
    this.unselectedPhotosVisible()
      ? onePhotoPerSimilarGroup(this.allSinglePhotos())
      : this.selectedSinglePhotos(),
  );
  readonly similarPrints = computed(() => similarPrintsOf(this.allSinglePhotos()));
  readonly activePhoto = computed(() => {
    const { active, entities } = this.state();
    const entry = active === undefined ? undefined : entities.get(active);
    return entry && buildSinglePhoto(entry);
  });
  /** Every photo of the order once. */
  readonly uniquePhotos = computed(() =>
    uniqueBy(
      this.allSinglePhotos().map(({ photo }) => photo.resource),
      ({ id }) => id,
    ),
  );

  similarImagesOf(entry: SinglePhotoEntry): readonly PlaceablePhoto[] {
    return (
      this.similarPrints()
        .get(groupIdOf(entry))
        ?.map(({ photo }) => photo) ?? []
    );
  }

  maxGroupId(): number {
    return Math.max(0, ...this.similarPrints().keys());
  }
}
