import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { hasStatus } from '@/backend/http/backend-failure';
import type { ProjectModel } from '@/model/project/stored-project';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { ProjectSaveStatus } from '../../contracts/storage-place';
import { nameOfCopy } from '../../saving/name-of-copy';
import { ProjectSaveHandlerService } from '../../saving/project-save-handler-service';
import { OpenCloudProjectDeletedDialog } from '../cloud-project-dialogs';
import { CloudSavedProjectsListQuery } from '../list/cloud-saved-projects-list';
import {
  CloudProjectCoreWorkflowService,
  isNewerInCloud,
} from './cloud-project-core-workflow-service';
import { CreateCloudProjectService } from './create-cloud-project-service';
import {
  NewerCloudProjectChoice,
  NewerCloudProjectExistsDialog,
} from './newer-cloud-project-exists-dialog';
import { PreCloudUploadService } from './pre-cloud-upload-service';

/** Writes a project that the cloud has, unless it changed there or this account lacks it. */
@Injectable({ providedIn: 'root' })
export class UpdateCloudProjectService {
  private readonly workflow = inject(CloudProjectCoreWorkflowService);
  private readonly preCloudUploadService = inject(PreCloudUploadService);
  private readonly createCloudProjectService = inject(CreateCloudProjectService);
  private readonly projectSaveHandlerService = inject(ProjectSaveHandlerService);
  private readonly listQuery = inject(CloudSavedProjectsListQuery);
  private readonly translateService = inject(TranslateService);
  private readonly portalService = inject(PortalService);

  /** Answers nothing when the customer has to decide anew. */
  async updateExistingProject(
    project: ProjectModel,
    force = false,
  ): Promise<ProjectModel | undefined> {
    const resumeToProjectId = project.id;
    try {
      return await this.workflow.updateProjectAndContinue({ project, resumeToProjectId, force });
    } catch (error) {
      if (hasStatus(error, 404)) return this.findNewPlace(project);
      if (isNewerInCloud(error)) return this.settleConflict(project);
      throw error;
    }
  }

  private async findNewPlace(project: ProjectModel): Promise<ProjectModel | undefined> {
    switch (await this.portalService.openDialog(OpenCloudProjectDeletedDialog)) {
      case DialogResult.Cancel:
        return undefined;
      case DialogResult.Deny:
        return this.saveOnDevice(project);
      case DialogResult.Confirm:
        return (await this.preCloudUploadService.canUpload(project))
          ? this.createCloudProjectService.createNewProject(project)
          : undefined;
    }
  }

  /** Photos of another account can't be sent to this one, but the device does without them. */
  private async saveOnDevice(project: ProjectModel): Promise<ProjectModel | undefined> {
    const outcome = (await this.projectSaveHandlerService.saveAsProject(project, true)).unwrap();
    return outcome.status === ProjectSaveStatus.Saved ? outcome.savedProject : undefined;
  }

  private async settleConflict(project: ProjectModel): Promise<ProjectModel | undefined> {
    switch (await this.portalService.openDialog(NewerCloudProjectExistsDialog)) {
      case NewerCloudProjectChoice.CANCEL:
        return undefined;
      case NewerCloudProjectChoice.OVERRIDE:
        return this.updateExistingProject(project, true);
      case NewerCloudProjectChoice.SAVE_AS_NEW: {
        const name = nameOfCopy(project, this.listQuery, this.translateService);
        return this.createCloudProjectService.createNewProject({ ...project, name });
      }
    }
  }
}
