import { Component } from '@angular/core';
import { ErrorDetail } from './error-detail';
import { QUESTION, QuestionDialog } from './text-dialog';
import { type DialogContent, TextModal } from './text-modal';

/** A step needs a connection and there is none. */
@Component({ selector: 'lv-no-internet-dialog', imports: [TextModal], template: QUESTION })
export class NoInternetDialog extends QuestionDialog {
  protected readonly content = {
    title: 'NO_INTERNET.TITLE',
    text: 'NO_INTERNET.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'ERROR.TRY_AGAIN',
    isOffline: true,
  };
}

/** The shop refuses this version, and the device has nothing yet with which it could go on. */
@Component({ selector: 'lv-newer-version-dialog', imports: [TextModal], template: QUESTION })
export class NewerVersionDialog extends QuestionDialog {
  protected readonly content = {
    title: 'UPDATE.REQUIRED.TITLE',
    text: 'UPDATE.REQUIRED.DETAILS',
    cancel: 'COMMON.CANCEL',
    confirm: 'ERROR.TRY_AGAIN',
    isOffline: true,
  };
}

/** The device is online, but no answer has come. What was sent to the shop before stays there. */
@Component({ selector: 'lv-weak-connection-dialog', imports: [TextModal], template: QUESTION })
export class WeakConnectionDialog extends QuestionDialog {
  protected readonly content = {
    title: 'UPLOAD.CONNECTION_ISSUE.TITLE',
    text: 'UPLOAD.CONNECTION_ISSUE.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.RETRY',
  };
}

/** Writing to the device failed for lack of space. */
@Component({ selector: 'lv-no-disk-space-dialog', imports: [TextModal], template: QUESTION })
export class NoDiskSpaceDialog extends QuestionDialog {
  protected readonly content = {
    title: 'NO_DISK_SPACE.TITLE',
    text: 'NO_DISK_SPACE.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'ERROR.TRY_AGAIN',
    isOffline: true,
  };
}

export interface UnknownErrorRetryInput {
  readonly showCancel: boolean;
  readonly errorMessage?: string;
}

const RETRY: DialogContent = {
  title: 'ERROR.TITLE',
  text: 'ERROR.DESCRIPTION',
  confirm: 'COMMON.RETRY',
  isOffline: true,
};
const RETRY_OR_CANCEL: DialogContent = { ...RETRY, cancel: 'COMMON.CANCEL' };

/** An upload or a download failed unexpectedly and may be tried again. */
@Component({
  selector: 'lv-unknown-error-retry-dialog',
  imports: [ErrorDetail, TextModal],
  template: `
    <lv-text-modal [content]="content" (answered)="close($event)">
      <lv-error-detail [message]="overlayInputData.errorMessage" />
    </lv-text-modal>
  `,
})
export class UnknownErrorRetryDialog extends QuestionDialog<UnknownErrorRetryInput> {
  protected get content(): DialogContent {
    return this.overlayInputData.showCancel ? RETRY_OR_CANCEL : RETRY;
  }
}
