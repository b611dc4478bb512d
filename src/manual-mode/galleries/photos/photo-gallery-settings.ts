import { computed, inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import {
  type FilteringSettings,
  PhotoSortOrder,
  type SortingSettings,
} from '@/ui/gallery-bar/gallery-settings';

const EVERYTHING = {
  showAlreadyUsedImages: true,
  showNotUsedImages: true,
  showMultiUsedImages: true,
  fileNameFilter: '',
};

interface PhotoGallerySettings {
  readonly sortingSettings: SortingSettings;
  readonly filteringSettings: FilteringSettings;
  /** Until the customer sorts the photos, no order is named. */
  readonly showGenericSortingLabel: boolean;
}

@Injectable({ providedIn: 'root' })
class PhotoGallerySettingsStore extends Store<PhotoGallerySettings> {
  constructor() {
    super('photo-gallery-settings', 'open-page-based', {
      sortingSettings: { order: PhotoSortOrder.ADDED_DATE, ascending: true },
      filteringSettings: {
        ...EVERYTHING,
        showSubFoldersSetting: false,
        showSubFolders: false,
        showFileNames: false,
      },
      showGenericSortingLabel: true,
    });
  }
}

/** How the photos beside the page are arranged. Is forgotten when the project is left. */
@Injectable({ providedIn: 'root' })
export class PhotoGallerySettingsQuery extends Query<PhotoGallerySettings> {
  constructor() {
    super(inject(PhotoGallerySettingsStore));
  }

  readonly showPhotoNames = computed(() => {
    const { showFileNames, fileNameFilter } = this.state().filteringSettings;
    return showFileNames || fileNameFilter.trim() !== '';
  });
}

@Injectable({ providedIn: 'root' })
export class PhotoGallerySettingsPersistor {
  private readonly store = inject(PhotoGallerySettingsStore);

  setFilteringSettings(filteringSettings: FilteringSettings): void {
    this.store.update({ filteringSettings });
  }

  /** Names stay shown where they are. */
  showAll(): void {
    this.store.update(({ filteringSettings }) => {
      Object.assign(filteringSettings, EVERYTHING);
    });
  }

  setSortingSettings(sortingSettings: SortingSettings): void {
    this.store.update({ sortingSettings, showGenericSortingLabel: false });
  }
}
