import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { UnauthenticatedDialogComponent } from '@/backend/session/unauthenticated-dialog';
import {
  type ConnectionException,
  isConnectionException,
  isFileNotFoundException,
  isImageTooLargeException,
  isImageUnreadableException,
  isNoDiskSpaceException,
  isUnauthenticatedException,
  isWrappedException,
  SessionNotFoundException,
  UploadCancelledException,
} from '@/core/errors';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { UnknownErrorRetryDialog } from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';

/** By the keys of its texts; without `retry` there is nothing to try again. */
interface Question {
  readonly title: string;
  readonly text: string;
  readonly cancel?: string;
  readonly retry?: string;
  readonly detail?: string;
}

/** Tells the customer why an upload has stopped, and asks whether it shall go on. */
@Injectable({ providedIn: 'root' })
export class UploadFailureQuestions {
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);

  /** Returns when the customer wants another try, and fails otherwise. */
  async askForRetry(failure: unknown): Promise<void> {
    if (!(await this.wantsRetry(failure))) throw new UploadCancelledException();
  }

  private async wantsRetry(failure: unknown): Promise<boolean> {
    if (isNoDiskSpaceException(failure)) {
      return this.ask({
        title: 'UPLOAD.NO_DISK_SPACE.TITLE',
        text: 'UPLOAD.NO_DISK_SPACE.DESCRIPTION',
        retry: 'COMMON.RETRY',
        detail: `required bytes: ${failure.requiredBytes}`,
      });
    }
    if (isConnectionException(failure)) {
      return this.ask({
        title: 'UPLOAD.CONNECTION_ISSUE.TITLE',
        text: 'UPLOAD.CONNECTION_ISSUE.DESCRIPTION',
        retry: 'COMMON.RETRY',
        detail: describeCall(failure),
      });
    }
    if (isFileNotFoundException(failure)) {
      const path = failure.props.originalPath ?? '';
      return this.ask({
        title: 'UPLOAD.FILE_NOT_FOUND.TITLE',
        text: 'UPLOAD.FILE_NOT_FOUND.DESCRIPTION',
        detail: this.textOf('UPLOAD.FILE_NOT_FOUND.ORIGINAL_PATH', { path }),
      });
    }
    if (isImageTooLargeException(failure)) {
      return this.askToReplace('UPLOAD.INVALID_SIZE.ERROR.TEXT', failure.originalPath);
    }
    if (isImageUnreadableException(failure)) {
      return this.askToReplace('UPLOAD.INVALID_PICTURE.ERROR.TEXT', failure.originalPath);
    }
    return isUnauthenticatedException(failure) || failure instanceof SessionNotFoundException
      ? this.askToSignIn()
      : this.askAboutUnknown(failure);
  }

  private askToReplace(text: string, photoPath = ''): Promise<boolean> {
    const path = photoPath.split('/').at(-1);
    return this.ask({
      title: 'UPLOAD.GENERIC_ERROR.TITLE',
      text,
      cancel: 'COMMON.OK',
      detail: path && this.textOf('UPLOAD.FILE_NOT_FOUND.FILE_NAME', { path }),
    });
  }

  private async ask({
    title,
    text,
    cancel = 'COMMON.CANCEL',
    retry,
    detail = '',
  }: Question): Promise<boolean> {
    const answer = await this.portalService.openDialog(ErrorConfirmDialogComponent, {
      title: this.textOf(title),
      text: this.textOf(text),
      cancelLabel: this.textOf(cancel),
      ...(retry && { confirmLabel: this.textOf(retry) }),
      errorMessage: detail,
    });
    return answer === DialogResult.Confirm;
  }

  private async askToSignIn(): Promise<boolean> {
    return (await this.portalService.openDialog(UnauthenticatedDialogComponent)) !== undefined;
  }

  private async askAboutUnknown(failure: unknown): Promise<boolean> {
    if (!isWrappedException(failure)) throw failure;
    const answer = await this.portalService.openDialog(UnknownErrorRetryDialog, {
      showCancel: true,
      errorMessage: failure.message,
    });
    return answer === DialogResult.Confirm;
  }

  private textOf(key: string, values?: object): string {
    return this.translateService.instant(key, values);
  }
}

function describeCall({ effectedCall, requestId, internalMsg }: ConnectionException): string {
  return `call: ${effectedCall}, request: ${requestId}, msg: ${internalMsg}`;
}
