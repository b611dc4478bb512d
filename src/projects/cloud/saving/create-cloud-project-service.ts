import { inject, Injectable } from '@angular/core';
import { hasStatus } from '@/backend/http/backend-failure';
import { ProjectService } from '@/backend/rest/project-service';
import type { ProjectModel } from '@/model/project/stored-project';
import { UnfinishedCloudSaves } from '../../saving/unfinished-cloud-saves';
import {
  CloudProjectCoreWorkflowService,
  isNewerInCloud,
} from './cloud-project-core-workflow-service';

const FIRST_VERSION = 1;

/** Gives a project a place of its own in the cloud. */
@Injectable({ providedIn: 'root' })
export class CreateCloudProjectService {
  private readonly projectService = inject(ProjectService);
  private readonly workflow = inject(CloudProjectCoreWorkflowService);
  private readonly unfinishedSaves = inject(UnfinishedCloudSaves);

  async createNewProject(project: ProjectModel): Promise<ProjectModel> {
    const saved = await this.finishSave(project);
    if (saved) return saved;
    return this.saveInNewPlace(project).catch((error: unknown) => {
      // Whoever had to sign in during the upload may be another customer.
      if (hasStatus(error, 404)) return this.saveInNewPlace(project);
      throw error;
    });
  }

  /** Answers nothing where there is no such save, or its place is gone or no longer ours alone. */
  private async finishSave(project: ProjectModel): Promise<ProjectModel | undefined> {
    const place = await this.unfinishedSaves.placeOf(project.id);
    if (place === undefined) return undefined;
    try {
      return await this.save(project, place);
    } catch (error) {
      if (hasStatus(error, 404) || isNewerInCloud(error)) return undefined;
      throw error;
    }
  }

  private async saveInNewPlace(project: ProjectModel): Promise<ProjectModel> {
    const { projectId } = await this.projectService.createEmptyCloudProject();
    await this.unfinishedSaves.keepPlace(project.id, projectId);
    return this.save(project, projectId);
  }

  private save(project: ProjectModel, id: string): Promise<ProjectModel> {
    return this.workflow.updateProjectAndContinue({
      project: { ...project, id, contentVersion: FIRST_VERSION },
      resumeToProjectId: project.id,
      force: false,
    });
  }
}
