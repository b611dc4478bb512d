import type { HttpErrorResponse, HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Observable, retry, throwError, timer } from 'rxjs';
import { InternetConnectionDeclineException, RequestUrlError } from '@/core/errors';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { NoInternetDialog, WeakConnectionDialog } from '@/ui/dialogs/offline-dialogs';
import { openDialogOnce } from '@/ui/portal/open-dialog-once';
import { PortalService } from '@/ui/portal/portal-service';
import { basePath } from '@/core/base-path';
import { isConnectionIssue, isSilence } from './backend-failure';
import { isForPictures } from './picture-requests';

const REPEATS = 4;
const REPEAT_AFTER = 500;

/** Their callers know what to do without a connection. */
const EXEMPT_ADDRESSES = [
  'api/public/resource/all/latest/versionInfo',
  'api/public/currentUser',
  'api/public/versionCheck',
  'api/secure/permissions',
];

const PROJECTS = 'api/secure/project';
/** Saves and orders begin with it, and whoever saves wants to know. */
const FIRST_STEP_OF_SAVING = `${PROJECTS}/uploadSettings`;

/** One question for all requests that fail while it is open. */
@Injectable({ providedIn: 'root' })
class ConnectionQuestion {
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly openDialog = openDialogOnce(inject(PortalService));

  /** The text about weak lines is downloaded, but has come before anybody has projects. */
  async ask({ url }: HttpRequest<unknown>): Promise<void> {
    const isWeak = url.includes(PROJECTS) && this.networkConnectionApi.hasInternetConnection();
    const answer = await this.openDialog(isWeak ? WeakConnectionDialog : NoInternetDialog);
    if (answer === DialogResult.Cancel) throw new InternetConnectionDeclineException();
  }
}

/** Repeats requests that lost their connection, a few times in silence and then if asked to. */
export const connectionRetryInterceptor: HttpInterceptorFn = (request, next) => {
  if (!inject(basePath)) return throwError(() => new RequestUrlError(request.url));
  if (isExempt(request)) return next(request);
  const connectionQuestion = inject(ConnectionQuestion);
  const repeated = next(request).pipe(
    retry({ count: REPEATS, delay: whenConnectionIsLost(repeatInSilence) }),
  );
  if (isForPictures(request)) return repeated;
  return repeated.pipe(
    retry({ delay: whenConnectionIsLost(() => connectionQuestion.ask(request)) }),
  );
};

function isExempt({ url, method }: HttpRequest<unknown>): boolean {
  const isLookingAtProjects = method === 'GET' && url.includes(PROJECTS);
  if (isLookingAtProjects) return !url.endsWith(FIRST_STEP_OF_SAVING);
  return EXEMPT_ADDRESSES.some((address) => url.includes(address));
}

function whenConnectionIsLost<Signal>(wait: (error: HttpErrorResponse) => Signal) {
  return (error: unknown) => (isConnectionIssue(error) ? wait(error) : throwError(() => error));
}

function repeatInSilence(error: HttpErrorResponse): Observable<unknown> {
  return isSilence(error) ? throwError(() => error) : timer(REPEAT_AFTER);
}
