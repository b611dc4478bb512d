import { inject, Injectable } from '@angular/core';
import { hasErrorCode, hasStatus } from '@/backend/http/backend-failure';
import { ProjectService, type ReceivedProject } from '@/backend/rest/project-service';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { sleep } from '@/core/async/timing';
import type { ProjectModel } from '@/model/project/stored-project';
import { UnfinishedCloudSaves } from '../../saving/unfinished-cloud-saves';
import { withoutUrls } from '../../upload/without-device-paths';
import { CloudSavedProjectsListActions } from '../list/cloud-saved-projects-list';
import { toProjectModel } from '../received-project';
import { CloudResourceUploadService } from './cloud-resource-upload-service';

interface CloudUpdate {
  readonly project: ProjectModel;
  /** Under which the device has the project, should the upload be interrupted. */
  readonly resumeToProjectId: string;
  /** Whether to replace a version that another device has saved. */
  readonly force: boolean;
}

const PATIENCE = 5000;

/** Whether the cloud holds a version that this one was not made from. */
export function isNewerInCloud(error: unknown): boolean {
  return hasStatus(error, 400) && hasErrorCode(error, 'project.newerVersionOnServer');
}

/** Writes a project that the cloud has an id for, its pictures first. */
@Injectable({ providedIn: 'root' })
export class CloudProjectCoreWorkflowService {
  private readonly projectService = inject(ProjectService);
  private readonly cloudResourceUploadService = inject(CloudResourceUploadService);
  private readonly listActions = inject(CloudSavedProjectsListActions);
  private readonly unfinishedSaves = inject(UnfinishedCloudSaves);
  private readonly updates = new OneAtATime();
  private readonly running = new Map<string, Promise<ProjectModel>>();

  /** Whoever asks for the same once more gets the same answer; others wait for their turn. */
  updateProjectAndContinue(update: CloudUpdate): Promise<ProjectModel> {
    const key = `${update.project.id} ${update.force}`;
    const started =
      this.running.get(key) ??
      this.updates.run(() => this.update(update)).finally(() => this.running.delete(key));
    this.running.set(key, started);
    return started;
  }

  private async update({ project, resumeToProjectId, force }: CloudUpdate): Promise<ProjectModel> {
    await this.cloudResourceUploadService.uploadResources(project, resumeToProjectId);
    const saved = await this.write(withoutUrls(project), resumeToProjectId, force);
    // The project is safe by now, so its customer need not wait for a slow list.
    await Promise.race([this.listActions.loadProjectList(), sleep(PATIENCE)]);
    return toProjectModel(saved);
  }

  /** A save whose answer was lost has made a newer version, but it is no other device's. */
  private async write(
    project: ProjectModel,
    deviceProjectId: string,
    force: boolean,
  ): Promise<ReceivedProject> {
    const { id } = project;
    await this.unfinishedSaves.noteSent(deviceProjectId, project);
    try {
      return await this.projectService.updateCloudProject(project, id, force);
    } catch (error) {
      if (!isNewerInCloud(error)) throw error;
      const inCloud = await this.projectService.getProject(id);
      if (!(await this.unfinishedSaves.hasSent(deviceProjectId, inCloud))) throw error;
      const { contentVersion } = inCloud;
      return this.projectService.updateCloudProject({ ...project, contentVersion }, id, force);
    }
  }
}
