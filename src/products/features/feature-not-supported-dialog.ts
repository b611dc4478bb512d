import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export interface FeatureNotSupportedInput {
  /** Comes translated. */
  readonly dialogContentText: string;
}

/** Asks before a project loses what its product does not allow any more. */
@Component({
  selector: 'lv-feature-not-supported-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'FEATURES.GENERAL_FEATURE_REMOVED_DIALOG.TITLE' | translate"
      [cancelLabel]="'FEATURES.GENERAL_FEATURE_REMOVED_DIALOG.CANCEL' | translate"
      [confirmLabel]="'FEATURES.GENERAL_FEATURE_REMOVED_DIALOG.CONFIRM' | translate"
      (cancelled)="close(result.Cancel)"
      (confirmed)="close(result.Confirm)"
    >
      {{ overlayInputData.dialogContentText }}
    </lv-modal>
  `,
})
export class FeatureNotSupportedDialogComponent extends PortalOverlay<
  FeatureNotSupportedInput,
  DialogResult
> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
}
