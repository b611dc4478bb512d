import { computed, inject, Injectable, type Signal, untracked } from '@angular/core';
import {
  isPhotoEntry,
  type PlaceablePhoto,
  toSelectedLibraryPhoto,
} from '@/core/project-model/library';
import { Query, selectSignal } from '@/core/state/query';
import { combineValues$, distinctValue, mapValue, valueOf$ } from '@/core/state/value-observable';
import { arraysEqual } from '@/core/util/arrays';
import { rememberByObject } from '@/core/util/remember';
import { isDefined } from '@/core/values';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { CoverCandidatesQuery } from '@/photos/cover/cover-candidates-query';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { ImageSelectionQuery } from '@/photos/selection/image-selection-store';
import { TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { looksAlike } from '@/projects/paged-projects/project-design';
import type { EditedDesignQuery } from '../design-choice/edited-design';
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

/** Another entry would make its picture load again. */
const libraryPhotoOf = rememberByObject(toSelectedLibraryPhoto);

@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsQuery
  extends Query<ProjectDesignSettingsState>
  implements EditedDesignQuery
{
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
  private readonly coverPhotos = selectSignal(this, ({ coverPhotos }) => coverPhotos);
  readonly frontCover = computed(() => this.settings().frontCoverResourceIds[0]);
  readonly backCover = computed(() => this.settings().backCoverResourceIds[0]);
  readonly frontCoverCandidates = this.candidatesFor('front', this.frontCover);
  readonly backCoverCandidates = this.candidatesFor('back', this.backCover);

  /** The photo that shows what a colour or a style does. */
  readonly previewImage = computed(
    () => this.coverPhotoById(this.frontCover() ?? '') ?? this.frontCoverCandidates()[0],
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
    const { customStyle, customColor } = temp;
    return {
      ...settings,
      style: customStyle ? { ...customStyle, isCustom: true } : settings.style,
      color: customColor ? { ...customColor, isCustom: true } : settings.color,
    };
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

  private candidatesFor(side: CoverSide, chosenId: Signal<string | undefined>) {
    return computed(
      () => {
        const chosen = [chosenId()].filter(isDefined);
        return this.coverCandidatesQuery
          .candidatesFor(side, chosen, this.coverPhotos())
          .map((id) => this.coverPhotoById(id))
          .filter(isDefined);
      },
      { equal: arraysEqual },
    );
  }

  /** Covers name entries of the library, and photos of the gallery while there is no library. */
  private coverPhotoById(id: string): PlaceablePhoto | undefined {
    const entry =
      this.coverPhotos().find((photo) => photo.id === id) ?? this.libraryQuery.imagesMap().get(id);
    if (entry) return isPhotoEntry(entry) ? entry : undefined;
    const chosen = this.imageSelectionQuery.photosMap().get(id);
    return chosen && libraryPhotoOf(chosen);
  }
}
