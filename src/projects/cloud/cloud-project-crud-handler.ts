import { inject, Injectable } from '@angular/core';
import { hasStatus } from '@/backend/http/backend-failure';
import type { CloudProjectInfo } from '@/backend/rest/models';
import { ProjectService } from '@/backend/rest/project-service';
import { toError } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { err, ok, type Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';
import { PortalService } from '@/ui/portal/portal-service';
import {
  type OpenProjectResult,
  ProjectActionCanceledError,
} from '../contracts/open-project-result';
import { type ProjectCrudHandler, ProjectSaveStatus } from '../contracts/storage-place';
import { ProjectModelUpdateService } from '../opening/project-model-update-service';
import { ProjectSaveHandlerService } from '../saving/project-save-handler-service';
import { CloudNotFoundDialog } from './cloud-project-dialogs';
import { CloudProjectPreviewService } from './list/cloud-project-preview-service';
import {
  CloudSavedProjectsListActions,
  CloudSavedProjectsListQuery,
} from './list/cloud-saved-projects-list';
import { toProjectModel } from './received-project';

/** What can be done with the projects in the customer's account. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CloudProjectCrudHandler')
export class CloudProjectCrudHandler implements ProjectCrudHandler {
  private readonly projectService = inject(ProjectService);
  private readonly listQuery = inject(CloudSavedProjectsListQuery);
  private readonly listActions = inject(CloudSavedProjectsListActions);
  private readonly cloudProjectPreviewService = inject(CloudProjectPreviewService);
  private readonly projectModelUpdateService = inject(ProjectModelUpdateService);
  private readonly projectSaveHandlerService = inject(ProjectSaveHandlerService);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);
  readonly priority = 1;

  async owns(projectId: string): Promise<boolean> {
    return this.listQuery.owns(projectId);
  }

  async readProject(projectId: string): Promise<OpenProjectResult> {
    try {
      return await this.bringUpToDate(
        toProjectModel(await this.projectService.getProject(projectId)),
      );
    } catch (error) {
      if (!hasStatus(error, 404)) return this.fail('read', projectId, error);
      await this.tellGone(projectId);
      return err(new ProjectActionCanceledError('the cloud project is gone'));
    }
  }

  duplicateProject(projectId: string): Promise<Result<void>> {
    return this.change('duplicate', projectId, () =>
      this.projectService.duplicateCloudProject(projectId),
    );
  }

  renameProject(projectId: string, name: string): Promise<Result<void>> {
    return this.change('rename', projectId, () =>
      this.projectService.renameCloudProject(projectId, name),
    );
  }

  async deleteProject(projectId: string): Promise<Result<void>> {
    try {
      await this.projectService.deleteProject(projectId);
    } catch (error) {
      // Whoever deleted it was only quicker.
      if (!hasStatus(error, 404)) return this.fail('delete', projectId, error);
    }
    this.listActions.removeProject(projectId);
    return ok();
  }

  private async bringUpToDate(project: ProjectModel): Promise<OpenProjectResult> {
    const changes = await this.projectModelUpdateService.applyProjectChanges(project);
    if (changes.type === 'err') return err(changes.err);
    if (changes.value.type === 'initial-project-handling-cancel') return ok({ type: 'cancel' });
    const { updatedProject, shouldSave } = changes.value;
    if (!shouldSave) return ok({ type: 'success', projectModel: updatedProject });
    const saved = await this.projectSaveHandlerService.saveProject(updatedProject);
    if (saved.type === 'err') return err(saved.err);
    return saved.value.status === ProjectSaveStatus.Saved
      ? ok({ type: 'success', projectModel: saved.value.savedProject })
      : err(new ProjectActionCanceledError('user cancelled save after project migration'));
  }

  private async change(
    action: string,
    projectId: string,
    request: () => Promise<CloudProjectInfo>,
  ): Promise<Result<void>> {
    try {
      const changed = await request();
      this.listActions.upsertProject(this.cloudProjectPreviewService.convertToPreview(changed));
    } catch (error) {
      if (!hasStatus(error, 404)) return this.fail(action, projectId, error);
      await this.tellGone(projectId);
    }
    return ok();
  }

  private async tellGone(projectId: string): Promise<void> {
    await this.portalService.openDialog(CloudNotFoundDialog);
    this.listActions.removeProject(projectId);
  }

  private fail(action: string, projectId: string, error: unknown) {
    this.logger.error(this, `failed to ${action} cloud project`, projectId, error);
    return err(toError(error));
  }
}
