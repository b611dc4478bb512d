import { Injectable } from '@angular/core';
import { EntityStore } from '@/core/state/store';
import { SortOrder } from '@/products/creation/sort-resources';
import { cutToRightFormat, type SinglePhotoEntry } from '../model/single-photo';
import { type SinglePhotoSorting, SinglePhotoSortBy } from '../model/single-photo-sorting';

/** How the prints are shown. Nothing of it is saved. */
export interface SinglePhotoLibraryView {
  readonly sorting: SinglePhotoSorting;
  readonly unselectedPhotosVisible: boolean;
  readonly nameAndFormatVisible: boolean;
  /** The print that is shown large. */
  readonly active: string | undefined;
  /** The photo whose warning the customer looks at; a new object with each wish to see it. */
  readonly activeWarning: { readonly photoId: string } | undefined;
}

@Injectable({ providedIn: 'root' })
export class SinglePhotoLibraryStore extends EntityStore<SinglePhotoEntry, SinglePhotoLibraryView> {
  constructor() {
    const view: SinglePhotoLibraryView = {
      sorting: { by: SinglePhotoSortBy.CREATION_DATE, order: SortOrder.ASC },
      unselectedPhotosVisible: true,
      nameAndFormatVisible: true,
      active: undefined,
      activeWarning: undefined,
    };
    super('SinglePhotoLibrary', 'open-photos', view, ({ id }) => id);
  }

  protected override preAdd(entry: SinglePhotoEntry): SinglePhotoEntry {
    return cutToRightFormat(entry);
  }

  protected override preUpdateEntity(_: SinglePhotoEntry, next: SinglePhotoEntry) {
    return cutToRightFormat(next);
  }
}
