import type { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { inject, InjectionToken } from '@angular/core';
import { defer, retry } from 'rxjs';
import { AuthenticationCancelledException } from '@/core/errors';
import { openDialogOnce } from '@/ui/portal/open-dialog-once';
import { PortalService } from '@/ui/portal/portal-service';
import { hasStatus } from '../http/backend-failure';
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
const ASK_TO_SIGN_IN = new InjectionToken<() => Promise<void>>('ASK_TO_SIGN_IN', {
  providedIn: 'root',
  factory: () => {
    const openDialog = openDialogOnce(inject(PortalService));
    return async () => {
      const user = await openDialog(UnauthenticatedDialogComponent);
      if (!user) throw new AuthenticationCancelledException();
    };
  },
});

/** Lets the customer sign in when the session has ended, and then sends the request again. */
export const unauthorizedRetryInterceptor: HttpInterceptorFn = (request, next) => {
  if (isExempt(request)) return next(request);
  const authenticationQuery = inject(AuthenticationQuery);
  const askToSignIn = inject(ASK_TO_SIGN_IN);
  let sentWith: string | undefined;
  // Deferred, so that every attempt passes the interceptor that adds the present session.
  const send = defer(() => {
    sentWith = authenticationQuery.getValue().sessionId;
    return next(request);
  });
  return send.pipe(
    retry({
      delay: async (error: unknown) => {
        if (!hasStatus(error, 401)) throw error;
        const { sessionId } = authenticationQuery.getValue();
        // A slow answer may arrive when the customer has signed in again already.
        const hasNewSession = sessionId !== undefined && sessionId !== sentWith;
        if (!hasNewSession) await askToSignIn();
      },
    }),
  );
};

function isExempt({ method, url }: HttpRequest<unknown>): boolean {
  return method === 'GET' && EXEMPT_ADDRESSES.some((address) => url.endsWith(address));
}
