import { inject, Injectable } from '@angular/core';
import { ProjectService } from '@/backend/rest/project-service';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { CloudProjectCoreWorkflowService } from './cloud-project-core-workflow-service';

/** Gives a project a place of its own in the cloud. */
@Injectable({ providedIn: 'root' })
export class CreateCloudProjectService {
  private readonly projectService = inject(ProjectService);
  private readonly workflow = inject(CloudProjectCoreWorkflowService);

  async createNewProject(project: ProjectModel): Promise<ProjectModel> {
    const { projectId } = await this.projectService.createEmptyCloudProject();
    return this.workflow.updateProjectAndContinue({
      project: { ...project, id: projectId, contentVersion: 1 },
      resumeToProjectId: project.id,
      force: false,
    });
  }
}
