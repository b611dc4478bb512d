import type { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, retry } from 'rxjs';
import { AuthenticationCancelledException } from '@/core/errors';
import { openDialogOnce } from '@/ui/portal/open-dialog-once';
import { PortalService } from '@/ui/portal/portal-service';
import { hasStatus } from '../http/backend-failure';
import { isForPictures } from '../http/picture-requests';
import { AuthenticationQuery } from './authentication-store';
import { UnauthenticatedDialogComponent } from './unauthenticated-dialog';

/** Reading these without a session, or ending one, is no reason to ask anybody to sign in. */
const EXEMPT_ADDRESSES = [
  'auth/logout',
  'api/public/resource/all/latest/versionInfo',
  'api/public/currentUser',
  'api/public/versionCheck',
  'api/secure/project',
];

/** One dialog for all requests that fail while it is open. */
@Injectable({ providedIn: 'root' })
class SignInQuestion {
  private readonly openDialog = openDialogOnce(inject(PortalService));
  private endedSession: string | undefined;

  async ask(session: string, refusal: unknown): Promise<void> {
    this.endedSession ??= session;
    // A newer session comes from the dialog's own sign-in, which the dialog is waiting for.
    if (session !== this.endedSession) throw refusal;
    try {
      const user = await this.openDialog(UnauthenticatedDialogComponent);
      if (!user) throw new AuthenticationCancelledException();
    } finally {
      this.endedSession = undefined;
    }
  }
}

/** Lets the customer sign in when the session has ended, and then sends the request again. */
export const unauthorizedRetryInterceptor: HttpInterceptorFn = (request, next) => {
  if (isExempt(request)) return next(request);
  const authenticationQuery = inject(AuthenticationQuery);
  const signInQuestion = inject(SignInQuestion);
  let sentWith = '';
  // Deferred, so that every attempt passes the interceptor that adds the present session.
  const send = defer(() => {
    sentWith = authenticationQuery.getValue().sessionId ?? '';
    return next(request);
  });
  return send.pipe(
    retry({
      delay: async (error: unknown) => {
        if (!hasStatus(error, 401)) throw error;
        const { sessionId } = authenticationQuery.getValue();
        // A slow answer may arrive when the customer has signed out, or in again already.
        if (sessionId === undefined && sentWith !== '') throw error;
        const hasNewSession = sessionId !== undefined && sessionId !== sentWith;
        if (!hasNewSession) await signInQuestion.ask(sentWith, error);
      },
    }),
  );
};

function isExempt(request: HttpRequest<unknown>): boolean {
  const { method, url } = request;
  if (isForPictures(request)) return true;
  return method === 'GET' && EXEMPT_ADDRESSES.some((address) => url.endsWith(address));
}
