import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError } from 'rxjs';
import { AppUpdateService } from '@/core/platform-services/app-update-service';
import { backendErrorOf, hasStatus } from './backend-failure';

const VERSION_NOT_SUPPORTED_ERROR_CODE = 'client.VersionNotSupported';

/** Demands an update when the shop refuses this version; the request still fails. */
export const clientTooOldInterceptor: HttpInterceptorFn = (request, next) => {
  const appUpdateService = inject(AppUpdateService, { optional: true });
  return next(request).pipe(
    catchError(async (error: unknown) => {
      if (isClientTooOld(error)) await appUpdateService?.showAppUpdateNeeded();
      throw error;
    }),
  );
};

export function isClientTooOld(error: unknown): boolean {
  const [first] = backendErrorOf(error).globalErrors ?? [];
  return hasStatus(error, 400) && first?.code === VERSION_NOT_SUPPORTED_ERROR_CODE;
}
