import { Component } from '@angular/core';
import { PortalOverlay } from '../portal/portal-overlay';
import { Modal } from './modal';

export enum ConfirmDialogResult {
  CONFIRMED,
  DENIED,
  CANCELLED,
}

/** Texts come translated; a button stands only where its label is given. */
export interface ConfirmDialogInput {
  readonly title: string;
  readonly text?: string;
  readonly confirmLabel?: string;
  readonly denyLabel?: string;
  readonly cancelLabel?: string;
}

/** Asks whatever its opener wants to know. */
@Component({
  imports: [Modal],
  template: `
    <lv-modal
      [title]="overlayInputData.title"
      [confirmLabel]="overlayInputData.confirmLabel"
      [denyLabel]="overlayInputData.denyLabel"
      [cancelLabel]="overlayInputData.cancelLabel"
      (confirmed)="close(result.CONFIRMED)"
      (denied)="close(result.DENIED)"
      (cancelled)="close(result.CANCELLED)"
    >
      @if (overlayInputData.text) {
        {{ overlayInputData.text }}
      }
    </lv-modal>
  `,
})
export class ConfirmDialogComponent extends PortalOverlay<ConfirmDialogInput, ConfirmDialogResult> {
  protected readonly result = ConfirmDialogResult;

  override onDeviceBack(): void {
    this.close(ConfirmDialogResult.CANCELLED);
  }
}
