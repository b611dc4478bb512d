import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { DialogResult } from '@/core/enums';
import { PortalOverlay } from '../portal/portal-overlay';
import { ErrorDetail } from './error-detail';
import { OfflineTextModal } from './offline-text-modal';

/** A step needs a connection and there is none. */
@Component({
  selector: 'lv-no-internet-dialog',
  imports: [OfflineTextModal],
  template: `
    <lv-offline-text-modal
      titleKey="NO_INTERNET.TITLE"
      textKey="NO_INTERNET.DESCRIPTION"
      cancelKey="COMMON.CANCEL"
      confirmKey="ERROR.TRY_AGAIN"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoInternetDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {}
}

/** Writing to the device failed for lack of space. */
@Component({
  selector: 'lv-no-disk-space-dialog',
  imports: [OfflineTextModal],
  template: `
    <lv-offline-text-modal
      titleKey="NO_DISK_SPACE.TITLE"
      textKey="NO_DISK_SPACE.DESCRIPTION"
      cancelKey="COMMON.CANCEL"
      confirmKey="ERROR.TRY_AGAIN"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoDiskSpaceDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {}
}

export interface UnknownErrorRetryInput {
  readonly showCancel: boolean;
  readonly errorMessage?: string;
}

/** An upload or a download failed unexpectedly and may be tried again. */
@Component({
  selector: 'lv-unknown-error-retry-dialog',
  imports: [ErrorDetail, OfflineTextModal],
  template: `
    <lv-offline-text-modal
      titleKey="ERROR.TITLE"
      textKey="ERROR.DESCRIPTION"
      confirmKey="COMMON.RETRY"
      [cancelKey]="overlayInputData.showCancel ? 'COMMON.CANCEL' : ''"
      (answered)="close($event)"
    >
      <lv-error-detail [message]="overlayInputData.errorMessage" />
    </lv-offline-text-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnknownErrorRetryDialog extends PortalOverlay<UnknownErrorRetryInput, DialogResult> {
  override onDeviceBack(): void {}
}
