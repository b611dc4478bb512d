import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProjectSaveErrorDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import type { ProjectReentryHandler } from '../../contracts/project-reentry-handler';
import { ProjectCrudService } from '../../saving/project-crud-service';
import { CloudProjectSaveHandler } from './cloud-project-save-handler';

/** Finishes a save whose upload was interrupted. */
@Injectable({ providedIn: 'root' })
export class CloudSaveResumption implements ProjectReentryHandler {
  private readonly saveHandler = inject(CloudProjectSaveHandler);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly portalService = inject(PortalService);

  async resume(project: ProjectModel): Promise<void> {
    const result = await this.saveHandler.resumeSaveProject(project);
    if (result.type === 'ok') await this.projectCrudService.finishSave(project, result);
    else await this.portalService.openDialog(ProjectSaveErrorDialog);
  }
}
