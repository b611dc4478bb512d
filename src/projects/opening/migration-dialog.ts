import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AppUpdateService } from '@/core/platform-services/app-update-service';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProgressBar } from '@/ui/controls/status/progress-bar';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { MESSAGE, MessageDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { ProjectMigrationResultType } from '../contracts/project-migrator';
import { ClientOutdatedError, ProjectMigrationService } from './project-migration-service';

/** A stored project could not be brought to the present form. */
@Component({
  selector: 'lv-migration-unknown-error-dialog',
  imports: [TextModal],
  template: MESSAGE,
})
class MigrationUnknownErrorDialogComponent extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.MIGRATION.UNKNOWN_ERROR.TITLE',
    text: 'PROJECTS.MIGRATION.UNKNOWN_ERROR.INFO',
    confirm: 'COMMON.CONFIRM',
  };

  override onDeviceBack(): void {}
}

/** Brings a project to the present form and closes with it, or with nothing if that fails. */
@NamedLogger('MigrationDialogComponent')
@Component({
  selector: 'lv-migration-dialog',
  imports: [DialogShell, ProgressBar, TranslatePipe],
  template: `
    <lv-dialog-v2>
      <ng-container lv-dialog-title>{{ 'PROJECTS.MIGRATION.TITLE' | translate }}</ng-container>
      <ng-container lv-dialog-content>
        {{ 'PROJECTS.MIGRATION.DESCRIPTION' | translate }}
        <lv-progress-bar [progress]="progress()" [hidePercent]="true" />
      </ng-container>
    </lv-dialog-v2>
  `,
})
export class MigrationDialogComponent extends PortalOverlay<
  ProjectModel,
  ProjectModel | undefined
> {
  private readonly projectMigrationService = inject(ProjectMigrationService);
  private readonly appUpdateService = inject(AppUpdateService, { optional: true });
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  protected readonly progress = signal(0);

  override onOverlayInit(
    project: ProjectModel,
    close: (migrated: ProjectModel | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(project, close, reject);
    this.migrate(project).then(close, reject);
  }

  override onDeviceBack(): void {}

  private async migrate(project: ProjectModel): Promise<ProjectModel | undefined> {
    const migration = this.projectMigrationService.migrate(project);
    let step = await migration.next();
    while (!step.done) {
      this.progress.set(step.value);
      step = await migration.next();
    }
    const result = step.value;
    if (result.type === ProjectMigrationResultType.SUCCESS) return result.project;
    if (result.type === ProjectMigrationResultType.ERROR) {
      await this.tellFailure(result.error, result.projectId);
    }
    return undefined;
  }

  private async tellFailure(error: Error, projectId: string): Promise<void> {
    if (error instanceof ClientOutdatedError) {
      await this.appUpdateService?.showOptionalAppUpdateNeeded();
      return;
    }
    this.logger.error(this, 'Error while migrating project with id', projectId, error);
    await this.portalService.openDialog(MigrationUnknownErrorDialogComponent);
  }
}
