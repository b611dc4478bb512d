import { computed, inject, Injectable, signal } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ok } from '@/core/result';
import { markAsTempCloudProject } from '@/model/project/cloud-marks';
import { type ProjectSaveResult, ProjectSaveStatus } from '@/projects/contracts/storage-place';
import { ProjectCrudService } from '@/projects/saving/project-crud-service';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import type { ManualModeUserActionEvent, UserAction } from '../../actions/user-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeQuery } from '../../document/query';
import { StoredManualProject } from '../../document/stored-manual-project';
import { ManualModeBeforeSaveProjectAction } from './before-save-project-action';

type SaveAction = UserAction<undefined, ProjectSaveResult>;

const CANCELLED: ProjectSaveResult = ok({ status: ProjectSaveStatus.Cancelled });

/** The ways on which the open project is saved. The customer sees that it takes a while. */
@Injectable({ providedIn: 'root' })
class ManualModeSaving {
  private readonly beforeSave = inject(ManualModeBeforeSaveProjectAction);
  private readonly storedProject = inject(StoredManualProject);
  private readonly crudService = inject(ProjectCrudService);
  private readonly portalService = inject(PortalService);
  private readonly runner = inject(UserActionRunner);

  toDevice(): Promise<ProjectSaveResult> {
    return this.show(async () => this.crudService.saveProject(await this.storedProject.current()));
  }

  toDeviceAsCopy(): Promise<ProjectSaveResult> {
    return this.show(async () =>
      this.crudService.saveAsLocalProject(await this.storedProject.current()),
    );
  }

  toCloud(isNew: boolean): Promise<ProjectSaveResult> {
    return this.show(async () => {
      const project = await this.beforeSave.forCloud();
      if (!project) return CANCELLED;
      return this.crudService.saveProject(
        isNew ? markAsTempCloudProject({ ...project, contentVersion: 0 }) : project,
      );
    });
  }

  private show(waitFor: () => Promise<ProjectSaveResult>): Promise<ProjectSaveResult> {
    return this.runner.withoutLoadingSpinner(() => waitCovered(this.portalService, waitFor));
  }
}

/** Saves the project where it belongs. */
@Injectable({ providedIn: 'root' })
@NamedLogger('DefaultSaveAction')
export class DefaultSaveAction implements SaveAction {
  private readonly saving = inject(ManualModeSaving);
  private readonly query = inject(ManualModeQuery);
  private readonly platform = inject(PlatformInformationService);
  private readonly analyticsService = inject(AnalyticsService);

  readonly finishesGestures = true;
  readonly canExecute = this.query.hasUnsavedChanges;
  readonly willSaveAsCloudProject = computed(
    () => this.query.isCloudProject() || this.platform.isWeb(),
  );

  __execute(event: ManualModeUserActionEvent): Promise<ProjectSaveResult> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.DEFAULT_SAVE, event);
    return this.willSaveAsCloudProject() ? this.saving.toCloud(false) : this.saving.toDevice();
  }
}

/** Puts the project into the cloud as a new one. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CloudSaveAction')
export class CloudSaveAction implements SaveAction {
  private readonly saving = inject(ManualModeSaving);
  private readonly analyticsService = inject(AnalyticsService);

  readonly finishesGestures = true;
  readonly canExecute = signal(true);

  __execute(event: ManualModeUserActionEvent): Promise<ProjectSaveResult> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CLOUD_SAVE, event);
    return this.saving.toCloud(true);
  }
}

/** Saves a copy as a file and goes on with that. */
@Injectable({ providedIn: 'root' })
@NamedLogger('LocalSaveAsAction')
export class LocalSaveAsAction implements SaveAction {
  private readonly saving = inject(ManualModeSaving);
  private readonly analyticsService = inject(AnalyticsService);

  readonly finishesGestures = true;
  readonly canExecute = signal(inject(PlatformInformationService).isDesktopNative());

  __execute(event: ManualModeUserActionEvent): Promise<ProjectSaveResult> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.LOCAL_SAVE_AS, event);
    return this.saving.toDeviceAsCopy();
  }
}
