import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { PortalOverlay } from '../portal/portal-overlay';
import { TextModal } from './text-modal';

/** An editing screen is left with changes that were not taken over. */
@Component({
  selector: 'lv-apply-changes-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="COMMON.APPLY_CHANGES.TITLE"
      textKey="COMMON.APPLY_CHANGES.DESCRIPTION"
      denyKey="COMMON.APPLY_CHANGES.NO"
      confirmKey="COMMON.APPLY_CHANGES.YES"
      [showCancelTopRight]="true"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplyChangesDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
}

/** A project with unsaved changes goes on to a step that does not need them saved. */
@Component({
  selector: 'lv-save-project-optional-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="SHOPPING_CART.SAVE_DIALOG.TITLE"
      textKey="SHOPPING_CART.SAVE_DIALOG_OPTIONAL.DESCRIPTION"
      denyKey="COMMON.NOT_SAVE"
      confirmKey="COMMON.SAVE"
      [showCancelTopRight]="true"
      [showCancelBottom]="true"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaveProjectOptionalDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
}

/** A project with unsaved changes is left. */
@Component({
  selector: 'lv-project-unsaved-changes-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="PROJECT.UNSAVED_CHANGES.TITLE"
      textKey="PROJECT.UNSAVED_CHANGES.DESCRIPTION"
      denyKey="COMMON.NOT_SAVE"
      confirmKey="COMMON.SAVE"
      [showCancelTopRight]="true"
      [showCancelBottom]="true"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProjectUnsavedChangesDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
}
