import { Component, type Type } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PortalOverlay } from '../portal/portal-overlay';
import type { LoadingOverlayInput } from './loading-overlay';
import { Modal } from './modal';

/** The texts by their keys. */
export interface WaitingInput<Value> extends LoadingOverlayInput<Value> {
  readonly title: string;
  readonly text: string;
}

/**
 * Covers the page while the customer is busy elsewhere, such as in a window of the shop. Nobody knows
 * when that ends, so they can stop waiting; the work itself goes on.
 */
@Component({
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="overlayInputData.title | translate"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      (cancelled)="close(undefined)"
    >
      {{ overlayInputData.text | translate }}
    </lv-modal>
  `,
})
export class WaitingDialogComponent<Value> extends PortalOverlay<
  WaitingInput<Value>,
  Value | undefined
> {
  override onOverlayInit(
    input: WaitingInput<Value>,
    close: (value: Value | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    input.waitFor().then(close, reject);
  }

  override onDeviceBack(): void {
    this.close(undefined);
  }
}

/** The dialog for `openDialog`, typed by what the work answers; it answers nothing when left. */
export function waitingDialog<Value>(): Type<WaitingDialogComponent<Value>> {
  return WaitingDialogComponent;
}
