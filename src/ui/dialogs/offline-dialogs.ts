import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { OfflineTranslate } from '../offline-texts/offline-translate';
import { PortalOverlay } from '../portal/portal-overlay';
import { ErrorDetail } from './error-detail';
import { Modal } from './modal';

/** A step needs a connection and there is none. */
@Component({
  selector: 'lv-no-internet-dialog',
  imports: [Modal, OfflineTranslate],
  template: `
    <lv-modal
      [title]="'NO_INTERNET.TITLE' | offlineTranslate"
      [cancelLabel]="'COMMON.CANCEL' | offlineTranslate"
      [confirmLabel]="'ERROR.TRY_AGAIN' | offlineTranslate"
      (cancelled)="close(result.Cancel)"
      (confirmed)="close(result.Confirm)"
    >
      {{ 'NO_INTERNET.DESCRIPTION' | offlineTranslate }}
    </lv-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoInternetDialog extends PortalOverlay<void, DialogResult> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {}
}

/** Writing to the device failed for lack of space. */
@Component({
  selector: 'lv-no-disk-space-dialog',
  imports: [Modal, OfflineTranslate],
  template: `
    <lv-modal
      [title]="'NO_DISK_SPACE.TITLE' | offlineTranslate"
      [cancelLabel]="'COMMON.CANCEL' | offlineTranslate"
      [confirmLabel]="'ERROR.TRY_AGAIN' | offlineTranslate"
      (cancelled)="close(result.Cancel)"
      (confirmed)="close(result.Confirm)"
    >
      {{ 'NO_DISK_SPACE.DESCRIPTION' | offlineTranslate }}
    </lv-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoDiskSpaceDialog extends PortalOverlay<void, DialogResult> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {}
}

export interface UnknownErrorRetryInput {
  readonly showCancel: boolean;
  readonly errorMessage?: string;
}

/** An upload or a download failed unexpectedly and may be tried again. */
@Component({
  selector: 'lv-unknown-error-retry-dialog',
  imports: [ErrorDetail, Modal, OfflineTranslate],
  template: `
    <lv-modal
      [title]="'ERROR.TITLE' | offlineTranslate"
      [cancelLabel]="overlayInputData.showCancel ? ('COMMON.CANCEL' | offlineTranslate) : undefined"
      [confirmLabel]="'COMMON.RETRY' | offlineTranslate"
      (cancelled)="close(result.Cancel)"
      (confirmed)="close(result.Confirm)"
    >
      {{ 'ERROR.DESCRIPTION' | offlineTranslate }}
      <lv-error-detail [message]="overlayInputData.errorMessage" />
    </lv-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnknownErrorRetryDialog extends PortalOverlay<UnknownErrorRetryInput, DialogResult> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {}
}
