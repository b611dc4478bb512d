import { computed, inject, Injectable } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { transaction } from '@/core/state/transaction';
import {
  combineValues$,
  filterNotNullValue,
  mapValue,
  valueOf$,
} from '@/core/state/value-observable';
import { DEFAULT_DESIGN_COLORS, DEFAULT_DESIGN_SETTINGS } from '@/model/design-settings';
import { isPhotoEntry } from '@/model/project/library';
import { LibraryQuery } from '@/photos/library/library-query';
import { LibraryPersistor } from '@/photos/library/library-store';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import {
  type BookDesignSettings,
  bookDesignSettingsEqual,
  type ProjectLayoutSettings,
  toProjectLayout,
} from './book-design-settings';
import { computeCoverUpdate, withCovers } from './cover-update';

interface PersistedDesignSettings {
  readonly settings: BookDesignSettings;
}

@Injectable({ providedIn: 'root' })
export class PhotobookPersistedDesignSettingsStore extends Store<PersistedDesignSettings> {
  constructor() {
    super('photobook-persisted-design-settings', 'open-book', {
      settings: {
        title: '',
        style: DEFAULT_DESIGN_SETTINGS,
        color: DEFAULT_DESIGN_COLORS,
        frontCoverResourceIds: [],
        backCoverResourceIds: [],
      },
    });
  }

  /** Settings that say the same would count as a change of the book. */
  protected override preUpdate(previous: PersistedDesignSettings, next: PersistedDesignSettings) {
    return bookDesignSettingsEqual(previous.settings, next.settings) ? previous : next;
  }
}

/** The design that the pages of the open book have. */
@Injectable({ providedIn: 'root' })
export class PhotobookPersistedDesignSettingsQuery extends Query<PersistedDesignSettings> {
  private readonly selectedProductQuery = inject(SelectedProductQuery);

  constructor() {
    super(inject(PhotobookPersistedDesignSettingsStore));
  }

  readonly settings = selectSignal(this, ({ settings }) => settings);
  readonly settings$ = valueOf$(this, 'settings');

  readonly layoutSettings = computed(() =>
    toProjectLayout(this.settings(), this.selectedProductQuery.requireSelectedProduct()),
  );
  readonly layoutSettings$ = combineValues$([
    this.settings$,
    this.selectedProductQuery.selectedProduct$.pipe(filterNotNullValue()),
  ]).pipe(mapValue(([settings, product]) => toProjectLayout(settings, product)));
}

@Injectable({ providedIn: 'root' })
class PhotobookPersistedDesignSettingsPersistor {
  private readonly store = inject(PhotobookPersistedDesignSettingsStore);

  setSettings(settings: BookDesignSettings): void {
    this.store.update({ settings });
  }
}

@Injectable({ providedIn: 'root' })
export class PhotobookPersistedDesignSettingsActions {
  private readonly query = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly persistor = inject(PhotobookPersistedDesignSettingsPersistor);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly libraryPersistor = inject(LibraryPersistor);

  /** Covers are chosen by the ids of library entries. The pages follow with the next layout. */
  updateSettingsAndCloneCovers(update: Partial<BookDesignSettings>): void {
    const library = this.libraryQuery.images();
    const photos = library.filter(isPhotoEntry);
    const coverUpdate = computeCoverUpdate(photos, update, this.query.settings());
    transaction(() => {
      this.libraryPersistor.replaceAllImages(withCovers(library, coverUpdate));
      this.persistor.setSettings(coverUpdate.newSettings);
    });
  }

  /** `scale` is the resize factor of the product that the project has its lengths from. */
  loadFromExistingProject(project: ProjectLayoutSettings, scale: number): void {
    this.persistor.setSettings(this.settingsFrom(project, scale));
  }

  settingsFrom(
    { layoutSettings, frontCoverResourceIds, backCoverResourceIds }: ProjectLayoutSettings,
    scale: number,
  ): BookDesignSettings {
    const design = this.designSettingsQuery.designFrom(layoutSettings, scale);
    return { ...design, frontCoverResourceIds, backCoverResourceIds };
  }

  resetToDefaults(): void {
    this.persistor.setSettings(this.defaultSettings());
  }

  defaultSettings(): BookDesignSettings {
    const { defaultStyle, defaultColorCombination } =
      this.designSettingsQuery.defaultLayoutSettings();
    return {
      title: '',
      style: defaultStyle,
      color: defaultColorCombination,
      frontCoverResourceIds: [],
      backCoverResourceIds: [],
    };
  }
}
