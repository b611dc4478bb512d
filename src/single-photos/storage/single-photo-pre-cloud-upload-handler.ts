import { inject, Injectable } from '@angular/core';
import { blockingWarnings } from '@/model/project-warnings';
import { isPhotosProjectModel, isPrinted } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import type { PreCloudUploadHandler } from '@/projects/contracts/pre-cloud-upload';
import { ProjectValidationErrorsDialog } from '@/ui/dialogs/project-validation-errors-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { NoSelectedPhotosDialog } from '../checkout/print-order-dialogs';
import { SinglePhotoValidationQuery } from '../validation/single-photo-validation-query';

/** Keeps orders out of the cloud that nobody could print from there. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoPreCloudUploadHandler implements PreCloudUploadHandler {
  private readonly portalService = inject(PortalService);
  private readonly validationQuery = inject(SinglePhotoValidationQuery);

  async canUpload(project: ProjectModel): Promise<boolean> {
    if (!isPhotosProjectModel(project) || !project.photos.some(isPrinted)) {
      await this.portalService.openDialog(NoSelectedPhotosDialog);
      return false;
    }
    const warnings = await this.validationQuery.getErrorsWithFileChangeCheck();
    const [errorType] = blockingWarnings(warnings.map(({ warning }) => warning));
    if (errorType === undefined) return true;
    await this.portalService.openDialog(ProjectValidationErrorsDialog, { errorType });
    return false;
  }
}
