import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { uniqueByToMap } from '@/core/util/arrays';
import { type ProjectWarning, WarningKind } from '@/model/project-warnings';
import type { StoredWarning } from '@/model/project/stored-project';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import type { ProductData } from '@/products/catalogue/product-data';
import { warningMapper } from '../../mapping/resources/warning-mapper';
import {
  GenericBookProjectValidationService,
  type ValidatedProject,
} from './generic-book-project-validation-service';

/** The warnings that a book or a calendar is stored with. */
@Injectable({ providedIn: 'root' })
@NamedLogger('StoredProjectWarnings')
export class StoredProjectWarnings {
  private readonly validationService = inject(GenericBookProjectValidationService);
  private readonly runtimeImageErrorQuery = inject(RuntimeImageErrorQuery);
  private readonly logger = inject(Logger);

  /** Never fails: a project that cannot be checked can still be stored. */
  async warningsOf(project: ValidatedProject, product: ProductData): Promise<StoredWarning[]> {
    const imageErrors = this.runtimeImageErrorQuery.imageErrors();
    try {
      const warnings = await this.validationService.validateProjectLayout(
        project,
        product,
        imageErrors,
        { usesCache: true },
      );
      return toResourceWarnings(warnings, project).map(warningMapper.toBackend);
    } catch (error) {
      this.logger.error(this, 'failed to validate a project that is stored', error);
      return imageErrors.map(warningMapper.toBackend);
    }
  }
}

/** A problem of a file is stored with the file, not with each entry that shows it. */
function toResourceWarnings(
  warnings: readonly ProjectWarning[],
  { library }: ValidatedProject,
): ProjectWarning[] {
  const entries = uniqueByToMap(library, ({ id }) => id);
  return warnings.flatMap((warning): ProjectWarning[] => {
    if (warning.type !== WarningKind.PlacedResourceRuntime) return [warning];
    const entry = entries.get(warning.placeableResourceId);
    if (!entry) return [];
    const { warning: type } = warning;
    return [{ type: WarningKind.Resource, warning: type, resourceId: entry.resource.id }];
  });
}
