import { Component } from '@angular/core';
import { PortalOverlay } from '../portal/portal-overlay';
import type { ConfirmDialogInput } from './confirm-dialog';
import { DialogResult } from './dialog-result';
import { ErrorDetail } from './error-detail';
import { Modal } from './modal';

export interface ErrorConfirmDialogInput extends ConfirmDialogInput {
  /** A technical detail such as the number of bytes required. */
  readonly errorMessage?: string;
}

/** Reports a failure in its opener's words and asks how to go on. */
@Component({
  imports: [ErrorDetail, Modal],
  template: `
    <lv-modal
      [title]="overlayInputData.title"
      [confirmLabel]="overlayInputData.confirmLabel"
      [denyLabel]="overlayInputData.denyLabel"
      [cancelLabel]="overlayInputData.cancelLabel"
      (confirmed)="close(result.Confirm)"
      (denied)="close(result.Deny)"
      (cancelled)="close(result.Cancel)"
    >
      {{ overlayInputData.text }}
      <lv-error-detail [message]="overlayInputData.errorMessage" />
    </lv-modal>
  `,
})
export class ErrorConfirmDialogComponent extends PortalOverlay<
  ErrorConfirmDialogInput,
  DialogResult
> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
}
