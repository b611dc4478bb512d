import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { auditTime, combineLatest, switchMap } from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ProjectWarning, ResourceWarning } from '@/model/project-warnings';
import type { FrontendProject } from '@/model/project/project';
import { isBookOrCalendarProject } from '@/model/project/project-guards';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProjectQuery } from '../../contracts/project-query';
import { FileNotFoundQuery } from '../../warnings/file-not-found-store';
import {
  GenericBookProjectValidationService,
  type ValidatedProject,
} from './generic-book-project-validation-service';
import { GenericBookProjectValidationStore } from './generic-book-project-validation-store';

type Warnings = readonly ProjectWarning[];

/** In milliseconds. A photo that is being dragged changes its project with every frame. */
const LONGEST_DELAY = 250;

/** Keeps the warnings of the open book or calendar up to date. */
@Injectable({ providedIn: 'root' })
@NamedLogger('GenericBookProjectValidationActions')
export class GenericBookProjectValidationActions {
  private readonly store = inject(GenericBookProjectValidationStore);
  private readonly validationService = inject(GenericBookProjectValidationService);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly logger = inject(Logger);

  constructor() {
    combineLatest([
      inject(ProjectQuery).project$,
      inject(RuntimeImageErrorQuery).imageErrors$,
      // They are forgotten when the customer was away, and then looked up again.
      inject(FileNotFoundQuery).select(),
    ])
      .pipe(
        auditTime(LONGEST_DELAY),
        switchMap(([project, imageErrors]) => this.findWarnings(project, imageErrors)),
        takeUntilDestroyed(),
      )
      .subscribe((warnings) => warnings && this.setProjectWarnings(warnings));
  }

  setProjectWarnings(warnings: Warnings): void {
    this.store.update({ warnings });
  }

  /** Answers nothing where a check fails, for the next change brings another. */
  private async findWarnings(
    project: FrontendProject | undefined,
    imageErrors: readonly ResourceWarning[],
  ): Promise<Warnings | undefined> {
    if (!project || !isBookOrCalendarProject(project)) return [];
    try {
      return await this.validationService.validateProjectLayout(
        project as FrontendProject & ValidatedProject,
        await this.productDataRepository.getProduct(project.productKey),
        imageErrors,
        { usesCache: true },
      );
    } catch (error) {
      this.logger.error(this, 'failed to validate the open project', error);
      return undefined;
    }
  }
}
