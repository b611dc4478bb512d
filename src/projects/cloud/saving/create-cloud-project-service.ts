import { inject, Injectable } from '@angular/core';
import { hasErrorCode, hasStatus } from '@/backend/http/backend-failure';
import { ProjectService } from '@/backend/rest/project-service';
import type { ProjectModel } from '@/model/project/stored-project';
import { CloudProjectCoreWorkflowService } from './cloud-project-core-workflow-service';
import { UnfinishedCloudSave } from './unfinished-cloud-save';

const FIRST_VERSION = 1;
/** The shop counts on with each save; a later version comes from another device. */
const VERSION_AFTER_SAVE = 2;

/** Gives a project a place of its own in the cloud. */
@Injectable({ providedIn: 'root' })
export class CreateCloudProjectService {
  private readonly projectService = inject(ProjectService);
  private readonly workflow = inject(CloudProjectCoreWorkflowService);
  private readonly unfinishedSave = inject(UnfinishedCloudSave);

  async createNewProject(project: ProjectModel): Promise<ProjectModel> {
    const saved = (await this.finishSave(project)) ?? (await this.saveInNewPlace(project));
    await this.unfinishedSave.forget();
    return saved;
  }

  /** Answers nothing where there is no such save, or its place is gone or no longer ours alone. */
  private async finishSave(project: ProjectModel): Promise<ProjectModel | undefined> {
    const place = await this.unfinishedSave.placeOf(project.id);
    if (place === undefined) return undefined;
    try {
      return await this.save(project, place, VERSION_AFTER_SAVE);
    } catch (error) {
      const isTaken = hasErrorCode(error, 'project.newerVersionOnServer');
      if (hasStatus(error, 404) || isTaken) return undefined;
      throw error;
    }
  }

  private async saveInNewPlace(project: ProjectModel): Promise<ProjectModel> {
    const { projectId } = await this.projectService.createEmptyCloudProject();
    await this.unfinishedSave.keep(project.id, projectId);
    return this.save(project, projectId, FIRST_VERSION);
  }

  private save(project: ProjectModel, id: string, contentVersion: number): Promise<ProjectModel> {
    return this.workflow.updateProjectAndContinue({
      project: { ...project, id, contentVersion },
      resumeToProjectId: project.id,
      force: false,
    });
  }
}
