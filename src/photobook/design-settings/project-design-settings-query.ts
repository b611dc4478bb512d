import { computed, inject, Injectable, untracked } from '@angular/core';
import {
  isPhotoEntry,
  type PlaceablePhoto,
  toSelectedLibraryPhoto,
} from '@/core/project-model/library';
import { Query, selectSignal } from '@/core/state/query';
import {
  combineValues$,
  distinctValue,
  mapValue,
  switchMapValue,
  type ValueObservable,
  valueOf$,
} from '@/core/state/value-observable';
import { arraysEqual, uniqueBy } from '@/core/util/arrays';
import { rememberByObject } from '@/core/util/remember';
import { isDefined } from '@/core/values';
import { CoverCandidatesQuery } from '@/photos/cover/cover-candidates-query';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { ImageSelectionQuery } from '@/photos/selection/image-selection-store';
import { TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { looksAlike } from '@/projects/paged-projects/project-design';
import {
  type BookDesignSettings,
  bookDesignSettingsEqual,
  toProjectLayoutSettings,
} from './book-design-settings';
import { PhotobookPersistedDesignSettingsQuery } from './persisted-design-settings';
import {
  type ProjectDesignSettingsState,
  ProjectDesignSettingsStore,
} from './project-design-settings-store';

const idOf = ({ id }: { readonly id: string }) => id;

/** Another entry would make its picture load again. */
const libraryPhotoOf = rememberByObject(toSelectedLibraryPhoto);

@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsQuery extends Query<ProjectDesignSettingsState> {
  private readonly persistedQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly coverCandidatesQuery = inject(CoverCandidatesQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly libraryQuery = inject(LibraryQuery);

  constructor() {
    super(inject(ProjectDesignSettingsStore));
  }

  readonly settings = selectSignal(this, ({ settings }) => settings);
  readonly settings$ = valueOf$(this, 'settings');
  readonly title$ = valueOf$(this, ({ settings }) => settings.title);
  readonly style$ = valueOf$(this, ({ settings }) => settings.style);
  readonly color$ = valueOf$(this, ({ settings }) => settings.color);
  readonly frontCoverResourceIds$ = valueOf$(
    this,
    ({ settings }) => settings.frontCoverResourceIds,
  );
  readonly backCoverResourceIds$ = valueOf$(this, ({ settings }) => settings.backCoverResourceIds);
  readonly frontCover$ = valueOf$(this, ({ settings }) => settings.frontCoverResourceIds[0]);
  readonly backCover$ = valueOf$(this, ({ settings }) => settings.backCoverResourceIds[0]);
  readonly appliedAnalysisSettings$ = valueOf$(this, 'appliedAnalysisSettings');
  readonly analysisMode$ = valueOf$(this, 'analysisMode');

  readonly frontCoverCandidateIds$ = this.frontCover$.pipe(
    switchMapValue((id) => this.coverCandidatesQuery.getFrontCoverCandidates$(id ? [id] : [])),
    distinctValue(arraysEqual),
  );
  readonly backCoverCandidateIds$ = this.backCover$.pipe(
    switchMapValue((id) => this.coverCandidatesQuery.getBackCoverCandidates$(id ? [id] : [])),
    distinctValue(arraysEqual),
  );

  readonly temporaryCustomStyle$ = valueOf$(
    this,
    ({ temp, settings }) => temp.customStyle ?? settings.style,
  );
  readonly temporaryCustomColor$ = valueOf$(
    this,
    ({ temp, settings }) => temp.customColor ?? settings.color,
  );
  readonly temporaryCustomFrontCover$ = valueOf$(this, ({ temp }) => temp.customFrontCover ?? []);
  readonly temporaryCustomBackCover$ = valueOf$(this, ({ temp }) => temp.customBackCover ?? []);
  readonly temporaryImages$ = combineValues$([
    valueOf$(this, ({ temp }) => temp.images),
    this.libraryQuery.photos$,
  ]).pipe(
    mapValue(
      ([images, photos]) =>
        images ??
        uniqueBy(
          photos.map(({ resource }) => resource),
          ({ id }) => id,
        ),
    ),
  );

  /** The photo that shows what a colour or a style does. */
  readonly previewImage$ = combineValues$([this.frontCover$, this.frontCoverCandidateIds$]).pipe(
    mapValue(([chosen, [candidate]]) => chosen ?? candidate),
    switchMapValue((id) => this.coverPhotoById$(id)),
  );

  /** What holds as long as the customer confirms nothing. */
  readonly settingsInForce = computed(() => {
    const { analysisMode, appliedAnalysisSettings } = this.state();
    const applied = analysisMode ? appliedAnalysisSettings : undefined;
    return applied ?? this.persistedQuery.settings();
  });
  readonly hasChanges = computed(() => {
    const { settings, overridesSections } = this.state();
    return overridesSections || !bookDesignSettingsEqual(settings, this.settingsInForce());
  });
  readonly hasChanges$ = combineValues$([
    valueOf$(this),
    this.persistedQuery.settings$,
    this.temporaryAddOnsQuery.hasChanges$,
  ]).pipe(
    mapValue(([, , hasOtherAddOns]) => hasOtherAddOns || untracked(this.hasChanges)),
    distinctValue(),
  );

  /** With what is still being composed: nobody waits for the customer to confirm it. */
  readonly settingsInProgress = computed((): BookDesignSettings => {
    const { settings, temp } = this.state();
    const { customStyle, customColor, customFrontCover, customBackCover } = temp;
    return {
      ...settings,
      style: customStyle ? { ...customStyle, isCustom: true } : settings.style,
      color: customColor ? { ...customColor, isCustom: true } : settings.color,
      frontCoverResourceIds: customFrontCover?.map(idOf) ?? settings.frontCoverResourceIds,
      backCoverResourceIds: customBackCover?.map(idOf) ?? settings.backCoverResourceIds,
    };
  });

  readonly coverPhotosInProgress = computed((): readonly PlaceablePhoto[] => {
    const { coverPhotos, temp } = this.state();
    const { customFrontCover = [], customBackCover = [] } = temp;
    return [...coverPhotos, ...[...customFrontCover, ...customBackCover].map(libraryPhotoOf)];
  });

  readonly settingsAsLayoutSettings = computed(() =>
    toProjectLayoutSettings(this.settings(), this.selectedProductQuery.requireSelectedProduct()),
  );

  /** Whether chapters would keep a design of their own, so that the customer has to be asked. */
  readonly hasSectionsWithOwnDesign = computed(() => {
    const present = this.persistedQuery.layoutSettings().layoutSettings;
    const next = this.settingsAsLayoutSettings();
    return this.sectionQuery
      .sections()
      .some(
        ({ layoutSettings: own }) => own && !looksAlike(own, present) && !looksAlike(own, next),
      );
  });

  /** Covers name entries of the library, and photos of the gallery while there is no library. */
  coverPhotoById$(id: string | undefined): ValueObservable<PlaceablePhoto | undefined> {
    return combineValues$([
      valueOf$(this, 'coverPhotos'),
      this.libraryQuery.imagesAsMap$,
      this.imageSelectionQuery.loadedPhotoById$(id ?? ''),
    ]).pipe(
      mapValue(([coverPhotos, library, chosen]) => {
        const entry = coverPhotos.find((photo) => photo.id === id) ?? library.get(id ?? '');
        if (isDefined(entry)) return isPhotoEntry(entry) ? entry : undefined;
        return chosen && libraryPhotoOf(chosen);
      }),
      distinctValue(),
    );
  }
}
