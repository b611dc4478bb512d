import { Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { backendErrorOf } from '@/backend/http/backend-failure';
import { ProjectService } from '@/backend/rest/project-service';
import { AnalyticsEvent } from '@/core/analytics-events';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { DesignerMode } from '@/model/project/project-kinds';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { Modal } from '@/ui/dialogs/modal';
import { LvDateTime } from '@/ui/pipes/date-time';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { CloudSavedProjectsListActions } from './list/cloud-saved-projects-list';

export interface ExtendCloudProjectExpirationInput {
  readonly projectId: string;
  readonly projectName: string;
  readonly projectExpirationDate: Date | undefined;
  readonly projectType: DesignerMode | undefined;
}

/** Offers to keep a project in the cloud for longer. */
@Component({
  selector: 'lv-extend-cloud-project-expiration-dialog',
  imports: [LvDateTime, Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.TITLE' | translate"
      [cancelLabel]="'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.CANCEL' | translate"
      [confirmLabel]="'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.CONFIRM' | translate"
      [canConfirm]="!isExtending()"
      (cancelled)="cancel()"
      (confirmed)="confirm()"
    >
      {{
        'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.INFO'
          | translate
            : {
                project_name: overlayInputData.projectName,
                expiration_time: overlayInputData.projectExpirationDate | lvDateTime,
              }
      }}
      <p>{{ 'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.DETAILS' | translate }}</p>
    </lv-modal>
  `,
  styles: `
    p {
      margin-top: var(--space-3);
    }
  `,
})
@NamedLogger('ExtendCloudProjectExpirationDialogComponent')
export class ExtendCloudProjectExpirationDialogComponent extends PortalOverlay<ExtendCloudProjectExpirationInput> {
  private readonly projectService = inject(ProjectService);
  private readonly listActions = inject(CloudSavedProjectsListActions);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly translateService = inject(TranslateService);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  protected readonly isExtending = signal(false);

  override onDeviceBack(): void {
    this.cancel();
  }

  protected cancel(): void {
    this.close();
  }

  protected async confirm(): Promise<void> {
    const { projectId, projectType } = this.overlayInputData;
    const event = AnalyticsEvent.CLOUD_PROJECT_EXTEND_EXPIRATION_DATE;
    this.analyticsService.trackAndLogEvent(this, event, { projectType });
    this.isExtending.set(true);
    try {
      await this.projectService.extendCloudProjectExpiration(projectId);
      await this.listActions.loadProjectList();
      this.close();
    } catch (error) {
      this.close();
      await this.tellFailure(error);
    }
  }

  private async tellFailure(error: unknown): Promise<void> {
    this.logger.error(this, 'COMMON.ERROR.DESCRIPTION', error);
    const textOf = (key: string, values?: object): string =>
      this.translateService.instant(key, values);
    await this.portalService.openDialog(ErrorConfirmDialogComponent, {
      title: textOf('COMMON.ERROR.TITLE'),
      text: textOf('COMMON.ERROR.DESCRIPTION'),
      confirmLabel: textOf('COMMON.ALRIGHT'),
      errorMessage: textOf('COMMON.ERROR_CODE', { code: backendErrorOf(error).id ?? '' }),
    });
  }
}
