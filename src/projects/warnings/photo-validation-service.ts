import { inject, Injectable } from '@angular/core';
import { groupBy } from '@/core/util/arrays';
import { type PlacedResourceRuntimeWarning, WarningKind } from '@/model/project-warnings';
import type { PlaceablePhoto } from '@/model/project/library';
import { FileExistsValidator } from './file-exists-validator';

/** Checks photos as they lie in a project, where several entries may show one file. */
@Injectable({ providedIn: 'root' })
export class PhotoValidationService {
  private readonly fileExistsValidator = inject(FileExistsValidator);

  async checkForFileNotFoundWarnings(
    photos: readonly PlaceablePhoto[],
    usesCache = false,
  ): Promise<PlacedResourceRuntimeWarning[]> {
    const entries = groupBy(photos, ({ resource }) => resource.id);
    const warnings = await this.fileExistsValidator.checkForFileNotFoundWarnings(
      photos.map(({ resource }) => resource),
      usesCache,
    );
    return warnings.flatMap(({ resourceId, warning }) =>
      (entries.get(resourceId) ?? []).map(({ id: placeableResourceId }) => ({
        type: WarningKind.PlacedResourceRuntime,
        warning,
        placeableResourceId,
      })),
    );
  }
}
