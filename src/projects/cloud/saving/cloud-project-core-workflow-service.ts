import { inject, Injectable } from '@angular/core';
import { ProjectService } from '@/backend/rest/project-service';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { sleep } from '@/core/async/timing';
import type { ProjectModel } from '@/model/project/stored-project';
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

/** Writes a project that the cloud has an id for, its pictures first. */
@Injectable({ providedIn: 'root' })
export class CloudProjectCoreWorkflowService {
  private readonly projectService = inject(ProjectService);
  private readonly cloudResourceUploadService = inject(CloudResourceUploadService);
  private readonly listActions = inject(CloudSavedProjectsListActions);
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
    const saved = await this.projectService.updateCloudProject(
      withoutUrls(project),
      project.id,
      force,
    );
    // The project is safe by now, so its customer need not wait for a slow list.
    await Promise.race([this.listActions.loadProjectList(), sleep(PATIENCE)]);
    return toProjectModel(saved);
  }
}
