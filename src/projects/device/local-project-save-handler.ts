import { inject, Injectable } from '@angular/core';
import { toError } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ProjectApi } from '@/core/platform-services/project-api';
import { err, ok } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';
import { NativeProjectCacheService } from '@/platform/projects/native-project-cache-service';
import {
  type ProjectSaveHandler,
  type ProjectSaveResult,
  ProjectSaveStatus,
} from '../contracts/storage-place';
import { LocalProjectPreviews } from './local-project-previews';
import { LocalSavedProjectsListActions } from './local-saved-projects-list';
import { OwnPhotos } from './own-photos';
import { toDeviceCopy, toProjectFile } from './project-file';

/** Stores projects as files of this device. */
@Injectable({ providedIn: 'root' })
@NamedLogger('LocalProjectSaveHandler')
export class LocalProjectSaveHandler implements ProjectSaveHandler {
  private readonly projectApi = inject(ProjectApi);
  private readonly ownPhotos = inject(OwnPhotos);
  private readonly previews = inject(LocalProjectPreviews);
  private readonly projectCacheService = inject(NativeProjectCacheService);
  private readonly listActions = inject(LocalSavedProjectsListActions);
  private readonly logger = inject(Logger);
  readonly priority = 0;

  async canSave({ contentVersion }: ProjectModel): Promise<boolean> {
    return contentVersion === 0;
  }

  canSaveAsProject(): boolean {
    return true;
  }

  /** The project counts as stored with its last step: whatever is missing then can be made anew. */
  async saveProject(project: ProjectModel): Promise<ProjectSaveResult> {
    try {
      const reference = await this.projectApi.saveProject(toProjectFile(project), project.id);
      const preview = await this.previews.create(project);
      await this.projectCacheService.saveProjectReference(reference);
      this.listActions.upsertProject(preview);
      return ok({ status: ProjectSaveStatus.Saved, savedProject: project });
    } catch (error) {
      this.logger.error(this, 'failed to save project', project.id, error);
      return err(toError(error));
    }
  }

  async saveAsProject(project: ProjectModel): Promise<ProjectSaveResult> {
    return this.saveProject(await this.ownPhotos.findFor(toDeviceCopy(project)));
  }
}
