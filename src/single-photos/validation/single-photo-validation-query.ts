import { computed, effect, inject, Injectable, linkedSignal, untracked } from '@angular/core';
import { singleFlight } from '@/core/async/concurrency-pool';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { groupBy } from '@/core/util/arrays';
import {
  type PlacedResourceRuntimeWarning,
  type PlacedResourceWarning,
  type ProjectWarning,
  WarningKind,
  WarningType,
} from '@/model/project-warnings';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { FileNotFoundQuery } from '@/projects/warnings/file-not-found-store';
import { keepKnownWarnings } from '@/projects/warnings/known-warnings';
import { photoNameOf } from '@/projects/warnings/photo-name-of';
import { PhotoValidationService } from '@/projects/warnings/photo-validation-service';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import type { SinglePhoto } from '../model/single-photo';
import { isResolutionTooLow } from './print-resolution';

export type PrintWarning = PlacedResourceWarning | PlacedResourceRuntimeWarning;

/** What would spoil the prints that are ordered. Equal warnings stay the same objects. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SinglePhotoValidationQuery')
export class SinglePhotoValidationQuery {
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  private readonly imageErrorQuery = inject(RuntimeImageErrorQuery);
  private readonly fileNotFoundQuery = inject(FileNotFoundQuery);
  private readonly photoValidationService = inject(PhotoValidationService);
  private readonly logger = inject(Logger);

  readonly validationErrors = linkedSignal<readonly PrintWarning[], readonly PrintWarning[]>({
    source: () =>
      this.libraryQuery.selectedSinglePhotos().flatMap((print) => this.warningsOf(print)),
    computation: (next, previous) =>
      keepKnownWarnings(previous?.value ?? [], next) as readonly PrintWarning[],
  });
  /** By the ids of the photos as they are placed. */
  readonly warningsByPhoto = computed(() =>
    groupBy(this.validationErrors(), ({ placeableResourceId }) => placeableResourceId),
  );

  private readonly photos = computed(
    () => new Map(this.libraryQuery.all().map(({ photo }) => [photo.id, photo])),
  );
  readonly photoNameOf = (warning: ProjectWarning): string =>
    photoNameOf(warning, this.photos()) ?? '';

  private readonly hasUncheckedFiles = computed(() => {
    const { entities } = this.fileNotFoundQuery.state();
    return this.libraryQuery
      .selectedSinglePhotos()
      .some(({ photo }) => !entities.has(photo.resource.id));
  });

  constructor() {
    // Also when the customer comes back to the application, for then nothing is known any more.
    effect(() => {
      if (this.hasUncheckedFiles()) void untracked(() => this.checkNewFiles());
    });
  }

  /** Asks the device once more whether all files are there. */
  async getErrorsWithFileChangeCheck(): Promise<readonly PrintWarning[]> {
    await this.photoValidationService.checkForFileNotFoundWarnings(this.orderedPhotos());
    return this.validationErrors();
  }

  private readonly checkNewFiles = singleFlight(async () => {
    try {
      await this.photoValidationService.checkForFileNotFoundWarnings(this.orderedPhotos(), true);
    } catch (error) {
      this.logger.error(this, 'failed to check the files of the prints', error);
    }
  });

  private orderedPhotos() {
    return this.libraryQuery.selectedSinglePhotos().map(({ photo }) => photo);
  }

  private warningsOf(print: SinglePhoto): PrintWarning[] {
    const { id: placeableResourceId, resource } = print.photo;
    const isMissing =
      this.fileNotFoundQuery.state().entities.get(resource.id)?.type === 'has-warning';
    const found = new Set([
      ...(isMissing ? [WarningType.IMAGE_NOT_FOUND] : []),
      ...(this.imageErrorQuery.state().entities.get(resource.id)?.errors ?? []),
    ]);
    const warnings = [...found].map((warning): PrintWarning => ({
      type: WarningKind.PlacedResourceRuntime,
      warning,
      placeableResourceId,
    }));
    if (!isResolutionTooLow(print)) return warnings;
    const warning = WarningType.RESOLUTION_TOO_LOW;
    return [...warnings, { type: WarningKind.PlacedResource, warning, placeableResourceId }];
  }
}
