import { inject, Injectable } from '@angular/core';
import { UserLoginIfNeededActions } from '@/backend/session/user-login-if-needed-actions';
import {
  isCancellation,
  isFileNotFoundException,
  toError,
  UploadCancelledException,
} from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { err, ok } from '@/core/result';
import { newUuid } from '@/core/values';
import { hasContent, markAsTempCloudProject } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { AutosavePersistenceApi } from '../../contracts/autosave-persistence-api';
import {
  type ProjectSaveHandler,
  type ProjectSaveResult,
  ProjectSaveStatus,
} from '../../contracts/storage-place';
import { OpenProjectHolder } from '../../current-project/open-project-holder';
import { UnfinishedCloudSaves } from '../../saving/unfinished-cloud-saves';
import { UploadFileNotFoundDialog } from '../../upload/upload-file-not-found-dialog';
import { CloudSavedProjectsListQuery } from '../list/cloud-saved-projects-list';
import { CreateCloudProjectService } from './create-cloud-project-service';
import { PreCloudUploadService } from './pre-cloud-upload-service';
import { UpdateCloudProjectService } from './update-cloud-project-service';

const CANCELLED: ProjectSaveResult = ok({ status: ProjectSaveStatus.Cancelled });

/** Stores projects in the customer's account. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CloudProjectSaveHandler')
export class CloudProjectSaveHandler implements ProjectSaveHandler {
  private readonly preCloudUploadService = inject(PreCloudUploadService);
  private readonly createCloudProjectService = inject(CreateCloudProjectService);
  private readonly updateCloudProjectService = inject(UpdateCloudProjectService);
  private readonly userLoginIfNeededActions = inject(UserLoginIfNeededActions);
  private readonly listQuery = inject(CloudSavedProjectsListQuery);
  private readonly unfinishedSaves = inject(UnfinishedCloudSaves);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);
  readonly priority = 1;

  async canSave(project: ProjectModel): Promise<boolean> {
    return this.belongsToCloud(project);
  }

  canSaveAsProject(project: ProjectModel, toLocal: boolean): boolean {
    return !toLocal && this.belongsToCloud(project);
  }

  async saveProject(project: ProjectModel): Promise<ProjectSaveResult> {
    // Another account has its photos, and the customer may keep the project without them.
    const isElsewhere = project.contentVersion !== 0 && this.listQuery.lacks(project.id);
    if (isElsewhere || (await this.preCloudUploadService.canUpload(project))) {
      return this.resumeSaveProject(project);
    }
    this.logger.warn(this, 'cannot upload project to cloud');
    return CANCELLED;
  }

  async saveAsProject(project: ProjectModel): Promise<ProjectSaveResult> {
    const copy = { ...project, id: newUuid(), contentVersion: 0 };
    const result = await this.saveProject(markAsTempCloudProject(copy));
    // Nobody ever tries this copy again.
    await this.unfinishedSaves.forget(copy.id);
    return result;
  }

  /** The checks have been passed before the upload was interrupted. */
  resumeSaveProject(project: ProjectModel): Promise<ProjectSaveResult> {
    return waitCovered(this.portalService, async () => {
      const result = await this.saveProjectToCloud(project);
      const isSaved = result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
      if (!isSaved) await this.forgetResumption(project);
      return result;
    });
  }

  private belongsToCloud(project: ProjectModel): boolean {
    return hasContent(project) || this.platformInformationService.isWeb();
  }

  private async saveProjectToCloud(project: ProjectModel): Promise<ProjectSaveResult> {
    try {
      const savedProject = await this.write(project);
      return savedProject ? ok({ status: ProjectSaveStatus.Saved, savedProject }) : CANCELLED;
    } catch (error) {
      if (isFileNotFoundException(error)) {
        await this.portalService.openDialog(UploadFileNotFoundDialog, error);
      } else if (!isCancellation(error)) {
        this.logger.error(this, 'failed to save cloud project', project.id, error);
        return err(toError(error));
      }
      this.logger.info(this, 'the project was not saved', error);
      return CANCELLED;
    }
  }

  private async write(project: ProjectModel): Promise<ProjectModel | undefined> {
    const user = await this.userLoginIfNeededActions.loginIfNeeded();
    if (!user) throw new UploadCancelledException('Login canceled');
    await this.keepForResumption(project);
    return project.contentVersion === 0
      ? this.createCloudProjectService.createNewProject(project)
      : this.updateCloudProjectService.updateExistingProject(project);
  }

  /** A copy is not what the customer works on, and must not take the place of that. */
  private async keepForResumption(project: ProjectModel): Promise<void> {
    if (this.openProjectHolder.record?.projectId !== project.id) return;
    try {
      await this.autosavePersistenceApi.createAutosave(project);
    } catch (error) {
      // On a full disk the cloud is the best place left.
      this.logger.warn(this, 'failed to autosave before the upload', error);
    }
  }

  /** The next start would go on with the copy that was given up, not with what is open. */
  private async forgetResumption({ id }: ProjectModel): Promise<void> {
    const { current } = this.openProjectHolder;
    if (current?.projectId() !== id) return;
    try {
      if (current.isDirty()) {
        await this.autosavePersistenceApi.createAutosave(await current.toStored());
      } else await this.autosavePersistenceApi.deleteAutosave(id);
    } catch (error) {
      this.logger.warn(this, 'failed to autosave after the upload', error);
    }
  }
}
