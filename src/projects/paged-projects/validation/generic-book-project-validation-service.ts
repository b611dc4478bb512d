import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { groupByToList } from '@/core/util/arrays';
import type { ProjectWarning, ResourceWarning } from '@/model/project-warnings';
import type { ProjectLayout } from '@/model/project/layout';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
import { isPagedProduct } from '@/model/project/product';
import type { ProductData } from '@/products/catalogue/product-data';
import { pageIndexOfWarning } from '../../warnings/page-index-of-warning';
import { PhotoValidationService } from '../../warnings/photo-validation-service';
import { RaisedTitleSize } from '../raised-title-size';
import { pageResourceWarnings } from './page-resource-warnings';
import { pageWarnings } from './page-warnings';

export interface ValidatedProject {
  readonly layout?: ProjectLayout | undefined;
  readonly library: readonly PlaceableResource[];
}

export interface ValidationOptions {
  /** Trusts what the device has said lately about the photos' files. */
  readonly usesCache: boolean;
}

/** Finds what would spoil a printed book or calendar. */
@Injectable({ providedIn: 'root' })
@NamedLogger('GenericBookProjectValidationService')
export class GenericBookProjectValidationService {
  private readonly photoValidationService = inject(PhotoValidationService);
  private readonly raisedTitleSize = inject(RaisedTitleSize);
  private readonly logger = inject(Logger);

  /** In the order of the pages. */
  async validateProjectLayout(
    project: ValidatedProject,
    product: ProductData,
    runtimeErrors: readonly ResourceWarning[],
    { usesCache }: ValidationOptions = { usesCache: false },
  ): Promise<readonly ProjectWarning[]> {
    this.logger.debug(this, 'validating project');
    const { pages } = project.layout ?? { pages: [] };
    const placedIds = new Set(
      pages.flatMap(({ resources }) => resources.map((item) => item.placeableResourceId)),
    );
    const photos = project.library.filter(isPhotoEntry).filter(({ id }) => placedIds.has(id));
    const warnings = [
      ...(await this.photoValidationService.checkForFileNotFoundWarnings(photos, usesCache)),
      ...(isPagedProduct(product) ? pageWarnings(pages, photos, product) : []),
      ...pageResourceWarnings(pages, photos, product, runtimeErrors),
      ...(await this.raisedTitleSize.warningsOf(pages, project.library, product)),
    ];
    return groupByToList(warnings, (warning) => pageIndexOfWarning(project, warning) ?? -1)
      .sort((a, b) => a.key - b.key)
      .flatMap(({ elements }) => elements);
  }
}
