import { computed, inject, type Signal } from '@angular/core';
import { mapValues } from 'es-toolkit';
import { Query, selectSignal } from '@/core/state/query';
import { arraysEqual } from '@/core/util/arrays';
import { rememberByObject } from '@/core/util/remember';
import { isDefined } from '@/core/values';
import type { Design } from '@/model/design-settings';
import { isPhotoEntry, type PlaceablePhoto, toSelectedLibraryPhoto } from '@/model/project/library';
import { ImageSelectionQuery } from '@/photos/choosing/image-selection-store';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { CoverCandidatesQuery } from '@/photos/cover/cover-candidates-query';
import { LibraryQuery } from '@/photos/library/library-query';
import { TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { type EditedDesignQuery, withComposed } from './edited-design';
import type { EditedProjectDesign } from './edited-project-design-store';

/** Another entry would make its picture load again. */
const libraryPhotoOf = rememberByObject(toSelectedLibraryPhoto);

export abstract class EditedProjectDesignQuery<Settings extends Design = Design>
  extends Query<EditedProjectDesign<Settings>>
  implements EditedDesignQuery
{
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly coverCandidatesQuery = inject(CoverCandidatesQuery);
  private readonly libraryQuery = inject(LibraryQuery);

  /** What the open project looks like. */
  abstract readonly persistedSettings: Signal<Settings>;
  protected abstract areEqual(a: Settings, b: Settings): boolean;
  protected abstract coverIdOf(settings: Settings, side: CoverSide): string | undefined;

  readonly settings = selectSignal(this, ({ settings }) => settings);
  private readonly coverPhotosBySide = computed(() => {
    const { analysisMode, coverPhotos } = this.state();
    const isKnown = ({ resource }: PlaceablePhoto) => !analysisMode || this.isAnalysed(resource.id);
    return mapValues(coverPhotos, (photos) => photos.filter(isKnown));
  });
  /** Those that the project does not have. */
  readonly coverPhotos = computed(() => Object.values(this.coverPhotosBySide()).flat(), {
    equal: arraysEqual,
  });
  /** The photo on each side of the cover, and those that are offered for it. */
  readonly covers = { front: this.coverOn('front'), back: this.coverOn('back') };

  readonly previewImage = computed(() => {
    const { chosenId, candidates } = this.covers.front;
    return this.coverPhotoById(chosenId() ?? '') ?? candidates()[0];
  });

  /** What the customer has chosen and not yet confirmed. */
  readonly hasChangedSettings = computed(() => this.isChange(this.state().settings));

  /** Takes what is chosen where other settings are not given. */
  hasChanges(settings: Settings = this.settings()): boolean {
    return this.temporaryAddOnsQuery.hasChanges$.value || this.isChange(settings);
  }

  /** What was designed during the analysis. Nobody waits for the customer to confirm it. */
  settingsOfAnalysis(): Settings | undefined {
    const design = this.getValue();
    return design.analysisMode ? withComposed(design) : undefined;
  }

  /** While the photos were analysed. */
  hasChosenStyle(): boolean {
    const settings = this.settingsOfAnalysis();
    if (!settings) return false;
    return this.getValue().isStyleChosen || settings.style.isCustom === true;
  }

  private isChange(settings: Settings): boolean {
    const { applied } = this.state();
    return !this.areEqual(settings, applied?.settings ?? this.persistedSettings());
  }

  private coverOn(side: CoverSide) {
    const chosenId = computed(() => {
      const id = this.coverIdOf(this.settings(), side);
      return this.coverPhotoById(id ?? '') && id;
    });
    /** What the project has there stays among them, and so does what was made since. */
    const ownPhotos = () => {
      const present = this.coverPhotoById(this.coverIdOf(this.persistedSettings(), side) ?? '');
      return [present, ...this.coverPhotosBySide()[side]].filter(isDefined);
    };
    const offeredIds = () => {
      const chosen = [chosenId()].filter(isDefined);
      return this.coverCandidatesQuery.candidatesFor(side, chosen, ownPhotos());
    };
    const candidates = computed(
      () =>
        offeredIds()
          .map((id) => this.coverPhotoById(id))
          .filter(isDefined),
      { equal: arraysEqual },
    );
    return { chosenId, candidates };
  }

  /** Covers name entries of the library, and photos of the gallery while there is no library. */
  private coverPhotoById(id: string): PlaceablePhoto | undefined {
    const entry =
      this.coverPhotos().find((photo) => photo.id === id) ?? this.libraryQuery.imagesMap().get(id);
    if (entry) return isPhotoEntry(entry) ? entry : undefined;
    const chosen = this.imageSelectionQuery.photosMap().get(id);
    return chosen && this.isAnalysed(id) ? libraryPhotoOf(chosen) : undefined;
  }

  /** Who has gone back from the analysis may have begun it again with other photos. */
  private isAnalysed(photoId: string): boolean {
    return this.imageSelectionQuery.selectedPhotoIds().includes(photoId);
  }
}
