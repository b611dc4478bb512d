import { inject, Injectable } from '@angular/core';
import { hasStatus } from '@/backend/http/backend-failure';
import type { ProjectModel } from '@/model/project/stored-project';
import { PortalService } from '@/ui/portal/portal-service';
import { OpenCloudProjectDeletedDialog } from '../cloud-project-dialogs';
import {
  CloudProjectCoreWorkflowService,
  isNewerInCloud,
} from './cloud-project-core-workflow-service';
import { CreateCloudProjectService } from './create-cloud-project-service';
import {
  NewerCloudProjectChoice,
  NewerCloudProjectExistsDialog,
} from './newer-cloud-project-exists-dialog';

/** Writes a project that the cloud has, unless it changed or went away there. */
@Injectable({ providedIn: 'root' })
export class UpdateCloudProjectService {
  private readonly workflow = inject(CloudProjectCoreWorkflowService);
  private readonly createCloudProjectService = inject(CreateCloudProjectService);
  private readonly portalService = inject(PortalService);
  private readonly deletedIds = new Set<string>();

  /** Answers nothing when the customer has to decide anew. */
  updateExistingProject(project: ProjectModel): Promise<ProjectModel | undefined> {
    return this.deletedIds.has(project.id)
      ? this.createCloudProjectService.createNewProject(project)
      : this.update(project, false);
  }

  private async update(project: ProjectModel, force: boolean): Promise<ProjectModel | undefined> {
    const resumeToProjectId = project.id;
    try {
      return await this.workflow.updateProjectAndContinue({ project, resumeToProjectId, force });
    } catch (error) {
      if (hasStatus(error, 404)) return this.tellDeleted(project);
      if (isNewerInCloud(error)) return this.settleConflict(project);
      throw error;
    }
  }

  /** The design stays open, and its next save makes a new project of it. */
  private async tellDeleted({ id }: ProjectModel): Promise<undefined> {
    this.deletedIds.add(id);
    await this.portalService.openDialog(OpenCloudProjectDeletedDialog);
    return undefined;
  }

  private async settleConflict(project: ProjectModel): Promise<ProjectModel | undefined> {
    switch (await this.portalService.openDialog(NewerCloudProjectExistsDialog)) {
      case NewerCloudProjectChoice.CANCEL:
        return undefined;
      case NewerCloudProjectChoice.OVERRIDE:
        return this.update(project, true);
      case NewerCloudProjectChoice.SAVE_AS_NEW:
        return this.createCloudProjectService.createNewProject(project);
    }
  }
}
