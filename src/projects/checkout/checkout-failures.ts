import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { backendErrorOf, hasErrorCode, hasStatus } from '@/backend/http/backend-failure';
import { UserLoginActions } from '@/backend/session/user-login-actions';
import {
  isCancellation,
  isConnectionException,
  isFileNotFoundException,
  isUnauthenticatedException,
  UploadCancelledException,
} from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { NoInternetDialog, WeakConnectionDialog } from '@/ui/dialogs/offline-dialogs';
import { ProductWithdrawnDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { UploadFileNotFoundDialog } from '../upload/upload-file-not-found-dialog';
import {
  AddOnWithdrawnDialog,
  AlreadyOrderedDialog,
  CartNotShownDialog,
  EarlierVersionDialog,
  ProductTemporarilyNotAvailableDialog,
} from './checkout-dialogs';

/** The shop's copy has been paid for, so it does not go into the cart again. */
export const PROJECT_ORDERED = 'hub.projectOrdered';

/** The reasons of the shop that have texts of their own. When it names several, the first counts. */
const CART_REFUSALS = [
  'customerFlagged',
  'productInactive',
  'productInvalid',
  'cartQuantity',
  'cartMaxEntries',
  'cartMaxTotalPrice',
];

/** Tells the customer why an order has stopped, and asks whether to try again. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CheckoutFailures')
export class CheckoutFailures {
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly userLoginActions = inject(UserLoginActions);
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly logger = inject(Logger);

  async askForRetry(failure: unknown): Promise<boolean> {
    if (isCancellation(failure)) {
      this.logger.info(this, 'Project upload cancelled by user', failure);
      return false;
    }
    if (isUnauthenticatedException(failure)) {
      this.logger.info(this, 'User authentication token timed out');
      return (await this.userLoginActions.login()) !== undefined;
    }
    if (isConnectionException(failure) || hasStatus(failure, 0)) {
      const isOnline = this.networkConnectionApi.hasInternetConnection();
      const dialog = isOnline ? WeakConnectionDialog : NoInternetDialog;
      return (await this.portalService.openDialog(dialog)) === DialogResult.Confirm;
    }
    if (await this.tellReason(failure)) return false;
    return this.askAboutUnknown(failure);
  }

  /** Answers whether to take it out of the cart once more, or to order beside it. */
  async askAboutEarlierVersion(failure: unknown): Promise<boolean> {
    if (!(failure instanceof HttpErrorResponse)) throw failure;
    this.logger.error(this, 'failed to take an earlier version out of the cart', failure);
    const answer = await this.portalService.openDialog(EarlierVersionDialog);
    if (answer === DialogResult.Cancel) throw new UploadCancelledException();
    return answer === DialogResult.Confirm;
  }

  /** The order itself is safe. */
  async askToShowCartAgain(failure: unknown): Promise<boolean> {
    this.logger.warn(this, 'failed to show the shopping cart', failure);
    return (await this.portalService.openDialog(CartNotShownDialog)) === DialogResult.Confirm;
  }

  /** Answers whether there was a reason that another try would not change. */
  private async tellReason(failure: unknown): Promise<boolean> {
    const refusal = CART_REFUSALS.find((code) => hasErrorCode(failure, `hub.${code}`));
    if (isFileNotFoundException(failure)) {
      await this.portalService.openDialog(UploadFileNotFoundDialog, failure);
    } else if (hasErrorCode(failure, 'product.notFound')) {
      await this.portalService.openDialog(ProductWithdrawnDialog);
    } else if (hasErrorCode(failure, 'product.notAvailable')) {
      await this.portalService.openDialog(ProductTemporarilyNotAvailableDialog);
    } else if (hasErrorCode(failure, 'addOn.notAvailable')) {
      await this.portalService.openDialog(AddOnWithdrawnDialog);
    } else if (hasErrorCode(failure, PROJECT_ORDERED)) {
      await this.portalService.openDialog(AlreadyOrderedDialog);
    } else if (refusal) {
      await this.portalService.openDialog(ErrorConfirmDialogComponent, {
        title: this.textOf(`UPLOAD.ERROR.${refusal}.TITLE`),
        text: this.textOf(`UPLOAD.ERROR.${refusal}.TEXT`),
        confirmLabel: this.textOf('COMMON.OK'),
        errorMessage: this.errorCodeOf(failure),
      });
    } else return false;
    return true;
  }

  private async askAboutUnknown(failure: unknown): Promise<boolean> {
    this.logger.error(this, 'unable to recover from error during upload', failure);
    const answer = await this.portalService.openDialog(ErrorConfirmDialogComponent, {
      title: this.textOf('UPLOAD.GENERIC_ERROR.TITLE'),
      text: this.textOf('UPLOAD.GENERIC_ERROR.DESCRIPTION'),
      confirmLabel: this.textOf('UPLOAD.GENERIC_ERROR.CONFIRM'),
      denyLabel: this.textOf('UPLOAD.GENERIC_ERROR.DENY'),
      errorMessage: this.errorCodeOf(failure),
    });
    return answer === DialogResult.Confirm;
  }

  /** Leads from the dialog to the entry in the shop's log. */
  private errorCodeOf(failure: unknown): string {
    const { id: code } = backendErrorOf(failure);
    return code ? this.textOf('COMMON.ERROR_CODE', { code }) : '';
  }

  private textOf(key: string, values?: object): string {
    return this.translateService.instant(key, values);
  }
}
