import { inject, Injectable } from '@angular/core';
import { blockingWarnings } from '@/model/project-warnings';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProjectValidationErrorsDialog } from '@/ui/dialogs/project-validation-errors-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import type { PreCloudUploadHandler } from '../contracts/pre-cloud-upload';
import { warningsToFrontend } from '../mapping/resources/warning-mapper';

/** Keeps books and calendars out of the cloud that nobody could print from there. */
@Injectable({ providedIn: 'root' })
export class PagedProjectCloudCheck implements PreCloudUploadHandler {
  private readonly portalService = inject(PortalService);

  async canUpload({ warnings }: ProjectModel): Promise<boolean> {
    const types = warningsToFrontend(warnings).map(({ warning }) => warning);
    const [errorType] = blockingWarnings(types);
    if (errorType === undefined) return true;
    await this.portalService.openDialog(ProjectValidationErrorsDialog, { errorType });
    return false;
  }
}
