import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PortalOverlay } from '../portal/portal-overlay';
import { TextModal } from './text-modal';

/** Saving a project failed. */
@Component({
  selector: 'lv-project-save-error-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="PROJECTS.SAVE_DIALOG_ERROR.TITLE"
      confirmKey="PROJECTS.SAVE_DIALOG_ERROR.CONFIRM"
      (answered)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProjectSaveErrorDialog extends PortalOverlay {
  override onDeviceBack(): void {}
}

/** Deleting a saved project failed. */
@Component({
  selector: 'lv-project-delete-error-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="PROJECTS.DELETE_DIALOG_ERROR.TITLE"
      confirmKey="PROJECTS.DELETE_DIALOG_ERROR.CONFIRM"
      (answered)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProjectDeleteErrorDialog extends PortalOverlay {
  override onDeviceBack(): void {
    this.close();
  }
}

/** Duplicating a saved project failed. */
@Component({
  selector: 'lv-project-duplicate-error-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="PROJECTS.DUPLICATE_DIALOG_ERROR.TITLE"
      confirmKey="PROJECTS.DUPLICATE_DIALOG_ERROR.CONFIRM"
      (answered)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProjectDuplicateErrorDialog extends PortalOverlay {
  override onDeviceBack(): void {
    this.close();
  }
}

/** Renaming a saved project failed. */
@Component({
  selector: 'lv-project-rename-error-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="PROJECTS.RENAME_DIALOG_ERROR.TITLE"
      confirmKey="PROJECTS.RENAME_DIALOG_ERROR.CONFIRM"
      (answered)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProjectRenameErrorDialog extends PortalOverlay {
  override onDeviceBack(): void {
    this.close();
  }
}

/** Opening a project failed. */
@Component({
  selector: 'lv-project-open-error-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="PROJECTS.OPEN_DIALOG_ERROR.TITLE"
      confirmKey="PROJECTS.OPEN_DIALOG_ERROR.CONFIRM"
      (answered)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProjectOpenErrorDialog extends PortalOverlay {
  override onDeviceBack(): void {
    this.close();
  }
}
