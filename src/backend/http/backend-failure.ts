import { HttpErrorResponse } from '@angular/common/http';
import {
  InternetConnectionDeclineException,
  SilentLineException,
  UnusableAnswerException,
} from '@/core/errors';
import type { BackendError } from '../rest/models';

/** Without a status the request, or its answer, was lost on the way. */
export function isConnectionIssue(error: unknown): error is HttpErrorResponse {
  return hasStatus(error, 0);
}

/** Whoever has waited for a line that says nothing should not wait as long again. */
export function isSilence(error: unknown): boolean {
  return isConnectionIssue(error) && error.error instanceof SilentLineException;
}

/** Also when the customer did not want to try again, or nothing of use came, or nothing at all. */
export function isConnectionFailure(error: unknown): boolean {
  return (
    isConnectionIssue(error) ||
    error instanceof InternetConnectionDeclineException ||
    error instanceof UnusableAnswerException ||
    error instanceof SilentLineException
  );
}

export function hasStatus(error: unknown, status: number): error is HttpErrorResponse {
  return error instanceof HttpErrorResponse && error.status === status;
}

/** What the shop says about a failed request; empty when it did not say anything. */
export function backendErrorOf(error: unknown): Partial<BackendError> {
  const body: unknown = error instanceof HttpErrorResponse ? error.error : undefined;
  return typeof body === 'object' && body !== null ? body : {};
}

export function hasErrorCode(error: unknown, code: string): boolean {
  return backendErrorOf(error).globalErrors?.some((entry) => entry.code === code) ?? false;
}
