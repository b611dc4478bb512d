import { computed, inject, Injectable } from '@angular/core';
import type { Section } from '@/core/project-model/layout';
import { LibraryVisibility, type PlaceableResource } from '@/core/project-model/library';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import {
  combineValues$,
  distinctValue,
  mapValue,
  switchMapValue,
  type ValueObservable,
  valueOf$,
} from '@/core/state/value-observable';
import { LibraryQuery } from '../library/library-query';
import { SectionQuery } from '../library/section-store';

interface ImageDetailState {
  readonly selectedImageId: string | undefined;
  /** Whether to pass over photos that are not in use. */
  readonly hideUnUsedImages: boolean;
  readonly hasUnsavedChanges: boolean;
}

/** The photo on screen. Each product's image detail provides a store of its own. */
@Injectable()
export class ImageDetailStore extends Store<ImageDetailState> {
  constructor() {
    super('image-detail', {
      selectedImageId: undefined,
      hideUnUsedImages: false,
      hasUnsavedChanges: false,
    });
  }
}

/** What all image details read in the same way. */
@Injectable()
export class ImageDetailCommonQuery extends Query<ImageDetailState> {
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly sectionQuery = inject(SectionQuery);

  constructor() {
    super(inject(ImageDetailStore));
  }

  readonly selectedImageId$ = valueOf$(this, 'selectedImageId');
  readonly hideUnUsedImages$ = valueOf$(this, 'hideUnUsedImages');
  readonly selectedImageId = computed(() => this.state().selectedImageId);
  readonly hideUnUsedImages = computed(() => this.state().hideUnUsedImages);
  readonly hasUnsavedChanges = computed(() => this.state().hasUnsavedChanges);

  readonly selectedImageResourceId$ = this.selectedImageId$.pipe(
    switchMapValue((id) => this.libraryQuery.photoById$(id ?? '')),
    mapValue((photo) => photo?.resource.id),
  );

  getNextImageId$(id: string, hide: boolean): ValueObservable<string | undefined> {
    return this.neighbourOf$(id, hide, 1);
  }

  getPreviousImageId$(id: string, hide: boolean): ValueObservable<string | undefined> {
    return this.neighbourOf$(id, hide, -1);
  }

  private neighbourOf$(
    id: string,
    hide: boolean,
    distance: 1 | -1,
  ): ValueObservable<string | undefined> {
    return combineValues$([
      this.libraryQuery.imagesAsMap$,
      this.libraryQuery.visibility$,
      this.sectionQuery.sections$,
    ]).pipe(
      mapValue(([library, visibility, sections]) => {
        const showsAll = visibility === LibraryVisibility.SHOW_ALL_IMAGES && !hide;
        const order = imageNavigationOrder(library, sections, showsAll, id);
        const index = order.indexOf(id);
        return index < 0 ? undefined : order[index + distance];
      }),
      distinctValue(),
    );
  }
}

/** The photo on screen keeps its place even when it has just been left out. */
export function imageNavigationOrder(
  library: ReadonlyMap<string, Pick<PlaceableResource, 'selected'>>,
  sections: readonly Section[],
  showsAll: boolean,
  currentId: string,
): readonly string[] {
  if (showsAll) return sections.flatMap(({ items }) => items);
  return sections
    .filter(({ selected }) => selected)
    .flatMap(({ items }) => items)
    .filter((id) => id === currentId || library.get(id)?.selected);
}
