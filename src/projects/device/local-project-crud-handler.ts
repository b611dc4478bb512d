import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { toError } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ProjectApi } from '@/core/platform-services/project-api';
import { err, ok, type Result } from '@/core/result';
import { assertDefined } from '@/core/util/assertions';
import { newUuid } from '@/core/values';
import type { ProjectModel } from '@/model/project/stored-project';
import { NativeProjectCacheService } from '@/platform/projects/native-project-cache-service';
import {
  type OpenProjectResult,
  ProjectActionCanceledError,
} from '../contracts/open-project-result';
import type { ProjectCrudHandler } from '../contracts/storage-place';
import {
  type InitialProjectHandlingSuccess,
  ProjectModelUpdateService,
} from '../opening/project-model-update-service';
import { nameOfCopy } from '../saving/name-of-copy';
import { LocalProjectPreviews } from './local-project-previews';
import { LocalProjectSaveHandler } from './local-project-save-handler';
import {
  LocalSavedProjectsListActions,
  LocalSavedProjectsListQuery,
} from './local-saved-projects-list';
import { OwnPhotos } from './own-photos';
import { parseSavedProject } from './project-file';

/** What can be done with the projects of this device. */
@Injectable({ providedIn: 'root' })
@NamedLogger('LocalProjectCrudHandler')
export class LocalProjectCrudHandler implements ProjectCrudHandler {
  private readonly projectApi = inject(ProjectApi);
  private readonly projectCacheService = inject(NativeProjectCacheService);
  private readonly ownPhotos = inject(OwnPhotos);
  private readonly previews = inject(LocalProjectPreviews);
  private readonly listActions = inject(LocalSavedProjectsListActions);
  private readonly listQuery = inject(LocalSavedProjectsListQuery);
  private readonly projectModelUpdateService = inject(ProjectModelUpdateService);
  private readonly saveHandler = inject(LocalProjectSaveHandler);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(Logger);
  readonly priority = 0;

  async owns(projectId: string, excludeAutosave: boolean): Promise<boolean> {
    return (await this.projectCacheService.getProjectIds(excludeAutosave)).has(projectId);
  }

  async readProject(projectId: string): Promise<OpenProjectResult> {
    try {
      const changes = await this.bringUpToDate(await this.readFile(projectId));
      if (!changes) return ok({ type: 'cancel' });
      const { updatedProject: projectModel, shouldSave } = changes;
      if (shouldSave) (await this.saveHandler.saveProject(projectModel)).unwrap();
      return ok({ type: 'success', projectModel });
    } catch (error) {
      return this.fail('read', projectId, error);
    }
  }

  duplicateProject(projectId: string): Promise<Result<void>> {
    return this.saveChanged(projectId, 'duplicate', async (stored) => {
      const changes = await this.bringUpToDate(stored);
      if (!changes) throw new ProjectActionCanceledError('user canceled project handling');
      const { updatedProject: project } = changes;
      const name = nameOfCopy(project, this.listQuery, this.translateService);
      return { ...project, id: newUuid(), name };
    });
  }

  /** All else stays as it is stored: nobody expects another name to cost a withdrawn design. */
  renameProject(projectId: string, name: string): Promise<Result<void>> {
    return this.saveChanged(projectId, 'rename', async (stored) => ({ ...stored, name }));
  }

  async deleteProject(projectId: string): Promise<Result<void>> {
    try {
      const reference = await this.projectCacheService.getProjectReference(projectId);
      if (reference) {
        if (await this.projectApi.projectExists(reference)) {
          await this.projectApi.deleteProject(reference);
        }
        await this.projectCacheService.deleteProjectReference(projectId);
      }
      await this.previews.delete(projectId);
      this.listActions.removeProject(projectId);
      return ok();
    } catch (error) {
      return this.fail('delete', projectId, error);
    }
  }

  private async saveChanged(
    projectId: string,
    action: string,
    change: (stored: ProjectModel) => Promise<ProjectModel>,
  ): Promise<Result<void>> {
    try {
      const changed = await change(await this.readFile(projectId));
      const dated = { ...changed, lastModifiedDate: new Date() };
      return (await this.saveHandler.saveProject(dated)).map(() => undefined);
    } catch (error) {
      return this.fail(action, projectId, error);
    }
  }

  private async readFile(projectId: string): Promise<ProjectModel> {
    const reference = await this.projectCacheService.getProjectReference(projectId);
    assertDefined(
      reference,
      `Could not find saved project reference for project with id ${projectId}`,
    );
    return parseSavedProject(await this.projectApi.readProject(reference), projectId);
  }

  /** Answers nothing when the customer stops that. */
  private async bringUpToDate(
    stored: ProjectModel,
  ): Promise<InitialProjectHandlingSuccess | undefined> {
    const project = await this.ownPhotos.findFor(stored);
    const changes = (await this.projectModelUpdateService.applyProjectChanges(project)).unwrap();
    return changes.type === 'initial-project-handling-success' ? changes : undefined;
  }

  private fail(action: string, projectId: string, error: unknown): Result<never> {
    if (!(error instanceof ProjectActionCanceledError)) {
      this.logger.error(this, `failed to ${action} project`, projectId, error);
    }
    return err(toError(error));
  }
}
