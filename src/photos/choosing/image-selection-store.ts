import { computed, inject, Injectable, untracked } from '@angular/core';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';
import { transaction } from '@/core/state/transaction';
import { type ValueObservable, valueOf$, valueOfEntity$ } from '@/core/state/value-observable';
import { arraysEqual } from '@/core/util/arrays';
import type { ResourceWarning } from '@/model/project-warnings';
import type { LoadedPhoto } from '@/model/project/photo';
import type { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';
import type { ChosenPhotos } from './post-image-selection-finalizer';

interface ImageSelectionRoot {
  readonly selectedIds: readonly string[];
  readonly errors: readonly ResourceWarning[];
  readonly sortBy: ResourceSortBy | undefined;
  readonly sortOrder: SortOrder | undefined;
}

/** The photos that the customer has brought in for a new project, and those taken for it. */
@Injectable({ providedIn: 'root' })
class ImageSelectionStore extends EntityStore<LoadedPhoto, ImageSelectionRoot> {
  constructor() {
    const root = { selectedIds: [], errors: [], sortBy: undefined, sortOrder: undefined };
    super('image-selection', 'coming-project', root, ({ id }) => id);
  }
}

@Injectable({ providedIn: 'root' })
export class ImageSelectionPersistor {
  private readonly store = inject(ImageSelectionStore);

  /** What was selected and how it was sorted stays. */
  setChosenPhotos({ photos, errors }: ChosenPhotos): void {
    transaction(() => {
      this.store.set(photos);
      this.store.update({ errors });
    });
  }

  /** All others stay. */
  addChosenPhotos({ photos, errors }: ChosenPhotos): void {
    const ids = new Set(photos.map(({ id }) => id));
    transaction(() => {
      this.store.upsert(photos);
      this.store.update((draft) => {
        const others = draft.errors.filter(({ resourceId }) => !ids.has(resourceId));
        draft.errors = [...others, ...errors];
      });
    });
  }

  setSelectedPhotos(selectedIds: readonly string[]): void {
    this.store.update({ selectedIds });
  }

  setSortConfig(sortBy: ResourceSortBy | undefined, sortOrder: SortOrder | undefined): void {
    this.store.update({ sortBy, sortOrder });
  }
}

@Injectable({ providedIn: 'root' })
export class ImageSelectionQuery extends EntityQuery<LoadedPhoto, ImageSelectionRoot> {
  constructor() {
    super(inject(ImageSelectionStore));
  }

  /** All chosen photos, in the order in which they were set. */
  readonly photos = this.all;
  readonly photosMap = computed(() => new Map(this.photos().map((photo) => [photo.id, photo])));
  readonly selectedPhotoIds = computed(() => this.state().selectedIds);
  readonly sortBy = computed(() => this.state().sortBy);
  readonly sortOrder = computed(() => this.state().sortOrder);

  readonly errorsIncludingDeselectedPhotos = computed(() => this.state().errors);
  readonly selectedPhotoErrors = computed(() => {
    const selected = new Set(this.selectedPhotoIds());
    return this.errorsIncludingDeselectedPhotos().filter(({ resourceId }) =>
      selected.has(resourceId),
    );
  });

  private readonly allChosenPhotos = computed((): ChosenPhotos => ({
    photos: this.photos(),
    errors: this.errorsIncludingDeselectedPhotos(),
  }));
  readonly allChosenPhotos$ = valueOf$(this, () => untracked(this.allChosenPhotos));

  /** In the order of their ids; an id without a photo is skipped. */
  readonly selectedPhotos = computed(() => this.getSelected(), { equal: arraysEqual });
  readonly selectedPhotos$ = valueOf$(this, () => untracked(this.selectedPhotos));

  loadedPhotoById$(id: string): ValueObservable<LoadedPhoto | undefined> {
    return valueOfEntity$(this, id);
  }

  private getSelected(): readonly LoadedPhoto[] {
    const photos = this.photosMap();
    return this.selectedPhotoIds().flatMap((id) => photos.get(id) ?? []);
  }
}
