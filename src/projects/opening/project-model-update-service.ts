import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { err, ok, type Result } from '@/core/result';
import { MissingProductHandlerAction } from '@/model/missing-product-handler';
import { markAsChangedByOpening } from '@/model/project/changed-by-opening';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProjectOpenErrorDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { ProjectActionCanceledError } from '../contracts/open-project-result';
import { MigrationDialogComponent } from './migration-dialog';
import { MissingProductsHandler } from './missing-products-handler';
import { OpenProjectMissingProductsService } from './open-project-missing-products-service';

export interface InitialProjectHandlingSuccess {
  readonly type: 'initial-project-handling-success';
  readonly updatedProject: ProjectModel;
  /** Whether the project lost something that must not come back. */
  readonly shouldSave: boolean;
}

export type InitialProjectHandlingResult = Result<
  InitialProjectHandlingSuccess | { readonly type: 'initial-project-handling-cancel' },
  ProjectActionCanceledError
>;

/** What every version has had. Whatever lacks it is damaged, not out of stock. */
const storedProject = v.looseObject({ productKey: v.string(), resources: v.array(v.unknown()) });

const CANCEL: InitialProjectHandlingResult = ok({ type: 'initial-project-handling-cancel' });

/** Brings a stored project to the present form and in line with the present catalogue. */
@Injectable({ providedIn: 'root' })
export class ProjectModelUpdateService {
  private readonly missingProductsHandler = inject(MissingProductsHandler);
  private readonly openProjectMissingProductsService = inject(OpenProjectMissingProductsService);
  private readonly portalService = inject(PortalService);

  async applyProjectChanges(stored: ProjectModel): Promise<InitialProjectHandlingResult> {
    if (!v.is(storedProject, stored)) {
      await this.portalService.openDialog(ProjectOpenErrorDialog);
      return CANCEL;
    }
    // First: the migration and the other checks need the product.
    const known = await this.missingProductsHandler.replaceMissingProducts(stored);
    if (!known) return CANCEL;
    const migrated = await this.portalService.openDialog(MigrationDialogComponent, known);
    if (!migrated) return err(new ProjectActionCanceledError('user canceled project migration'));
    const { action, modifiedProject } =
      await this.openProjectMissingProductsService.checkForMissingProducts(migrated);
    if (action === MissingProductHandlerAction.CancelProjectOpen) return CANCEL;
    const shouldSave = action === MissingProductHandlerAction.SaveChanges;
    return ok({
      type: 'initial-project-handling-success',
      updatedProject: shouldSave ? markAsChangedByOpening(modifiedProject, false) : modifiedProject,
      shouldSave,
    });
  }
}
