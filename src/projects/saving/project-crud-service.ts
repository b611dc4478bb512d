import { inject, Injectable, type Type } from '@angular/core';
import { isCancellation, isNoDiskSpaceException } from '@/core/errors';
import { type Err, ok, type Result } from '@/core/result';
import { assertDefined } from '@/core/util/assertions';
import { findAsync } from '@/core/util/collections';
import { hasContent, isTempCloudProject } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { NoDiskSpaceDialog } from '@/ui/dialogs/offline-dialogs';
import {
  ProjectDeleteErrorDialog,
  ProjectDuplicateErrorDialog,
  ProjectRenameErrorDialog,
  ProjectSaveErrorDialog,
} from '@/ui/dialogs/project-error-dialogs';
import type { Overlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { SpokenNotice } from '@/ui/toast/spoken-notice';
import { UnfinishedOrders } from '../checkout/unfinished-orders';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import {
  type OpenProjectResult,
  ProjectActionCanceledError,
} from '../contracts/open-project-result';
import {
  PROJECT_CRUD_HANDLER,
  type ProjectCrudHandler,
  type ProjectSaveOutcome,
  type ProjectSaveResult,
  ProjectSaveStatus,
} from '../contracts/storage-place';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { ServiceLoader } from '../entries/service-loader';
import { ProjectOpenService } from '../opening/project-open-service';
import { PostSaveEventHandlerService } from './post-save-event-handler-service';
import { ProjectSaveHandlerService } from './project-save-handler-service';
import { ProjectTitleService } from './project-title-service';
import { savedContentOf, withSavedContent } from './saved-content';
import { UnfinishedCloudSaves } from './unfinished-cloud-saves';

type FailureDialog = (error: Error) => Type<Overlay<void, unknown>>;

const CANCELLED: ProjectSaveResult = ok({ status: ProjectSaveStatus.Cancelled });

/** All that is done with stored projects, wherever they are. It tells the customer what failed. */
@Injectable({ providedIn: 'root' })
export class ProjectCrudService {
  private readonly loads = inject(PROJECT_CRUD_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);
  private readonly projectSaveHandlerService = inject(ProjectSaveHandlerService);
  private readonly postSaveEventHandlerService = inject(PostSaveEventHandlerService);
  private readonly projectTitleService = inject(ProjectTitleService);
  private readonly projectOpenService = inject(ProjectOpenService);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly unfinishedCloudSaves = inject(UnfinishedCloudSaves);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly portalService = inject(PortalService);
  private readonly spokenNotice = inject(SpokenNotice);

  async hasExistingSave(projectId: string, excludeAutosave: boolean): Promise<boolean> {
    return (await this.findHandler(projectId, excludeAutosave)) !== undefined;
  }

  async getHandler(projectId: string): Promise<ProjectCrudHandler> {
    const handler = await this.findHandler(projectId, false);
    assertDefined(handler, `No project handler for project found: ${projectId}`);
    return handler;
  }

  async readProject(projectId: string): Promise<OpenProjectResult> {
    return (await this.getHandler(projectId)).readProject(projectId);
  }

  /** Saves the open project where it belongs. */
  async saveProject(project: ProjectModel): Promise<ProjectSaveResult> {
    const named = await this.withName(project, isTempCloudProject(project), hasContent(project));
    if (!named) return CANCELLED;
    const result = await this.projectSaveHandlerService.saveProject(named);
    if (result.type === 'err') {
      return this.retryOrFail(result, () => this.saveProject(project));
    }
    await this.finishSave(project, result);
    return result;
  }

  /** Puts a copy beside the open project, which stays what it is. */
  async saveProjectCopy(project: ProjectModel): Promise<ProjectSaveResult> {
    const named = await this.withName(project, true, hasContent(project));
    if (!named) return CANCELLED;
    const result = await this.projectSaveHandlerService.saveAsProject(named, false);
    if (result.type === 'err') await this.portalService.openDialog(ProjectSaveErrorDialog);
    return result;
  }

  /** Puts a copy on the device and goes on with that. */
  async saveAsLocalProject(project: ProjectModel): Promise<ProjectSaveResult> {
    const named = await this.withName(project, true, false);
    if (!named) return CANCELLED;
    const result = await this.projectSaveHandlerService.saveAsProject(named, true);
    if (result.type === 'err') {
      return this.retryOrFail(result, () => this.saveAsLocalProject(project));
    }
    await this.finishSave(project, result);
    return result;
  }

  /** What follows every save of the open project; `sent` is what was to be saved. */
  async finishSave(sent: ProjectModel, result: ProjectSaveResult): Promise<void> {
    const outcome = result.unwrap();
    if (outcome.status === ProjectSaveStatus.Cancelled) return;
    const { savedProject } = outcome;
    await this.unfinishedOrders.follow(sent.id, savedProject.id);
    await this.postSaveEventHandlerService.postSave(
      withSavedContent(savedProject, savedContentOf(sent)),
    );
    for (const id of new Set([sent.id, savedProject.id])) {
      // What came meanwhile stands only there.
      if (id === savedProject.id && this.hasChangedSinceSave()) continue;
      await this.autosavePersistenceApi.deleteAutosave(id);
      // Last: an autosave that is left over must find the place that its project has got.
      await this.unfinishedCloudSaves.forget(id);
    }
    // A copy on the device knows better which cloud project has its photos.
    const isDeviceCopy = savedProject.id !== sent.id && !hasContent(savedProject);
    if (isDeviceCopy && !this.hasChangedSinceSave()) {
      await this.projectOpenService.openProject(savedProject, false);
    }
    this.spokenNotice.translateAndTell('PROJECTS.SAVE.DONE');
  }

  async duplicateProject(projectId: string): Promise<void> {
    const result = await (await this.getHandler(projectId)).duplicateProject(projectId);
    await this.tellFailure(result, (error) =>
      isNoDiskSpaceException(error) ? NoDiskSpaceDialog : ProjectDuplicateErrorDialog,
    );
  }

  async renameProject(projectId: string, name: string): Promise<void> {
    const result = await (await this.getHandler(projectId)).renameProject(projectId, name);
    await this.tellFailure(result, () => ProjectRenameErrorDialog);
  }

  async deleteProject(projectId: string): Promise<void> {
    const result = await (await this.getHandler(projectId)).deleteProject(projectId);
    if (result.type === 'ok') await this.unfinishedOrders.forgetAll(projectId);
    await this.tellFailure(result, () => ProjectDeleteErrorDialog);
  }

  private hasChangedSinceSave(): boolean {
    return this.openProjectHolder.current?.isDirty() ?? false;
  }

  private async findHandler(
    projectId: string,
    excludeAutosave: boolean,
  ): Promise<ProjectCrudHandler | undefined> {
    const handlers = await this.loader.loadByPriority(this.loads);
    return findAsync(handlers, (handler) => handler.owns(projectId, excludeAutosave));
  }

  /** Answers nothing when the customer does not want to name it, that is, to save it. */
  private async withName(
    project: ProjectModel,
    forceDialog: boolean,
    isCloud: boolean,
  ): Promise<ProjectModel | undefined> {
    const name = await this.projectTitleService.requestFirstProjectName(
      project.name,
      forceDialog,
      isCloud,
    );
    return name === undefined ? undefined : { ...project, name };
  }

  private async retryOrFail(
    failed: Err<Error, ProjectSaveOutcome>,
    retry: () => Promise<ProjectSaveResult>,
  ): Promise<ProjectSaveResult> {
    if (!isNoDiskSpaceException(failed.err)) {
      await this.portalService.openDialog(ProjectSaveErrorDialog);
      return failed;
    }
    const answer = await this.portalService.openDialog(NoDiskSpaceDialog);
    return answer === DialogResult.Confirm ? retry() : CANCELLED;
  }

  private async tellFailure(result: Result<void>, dialogFor: FailureDialog): Promise<void> {
    if (result.type === 'ok' || isEndedByCustomer(result.err)) return;
    await this.portalService.openDialog(dialogFor(result.err));
  }
}

const isEndedByCustomer = (failure: Error): boolean =>
  failure instanceof ProjectActionCanceledError || isCancellation(failure);
