import { HttpErrorResponse } from '@angular/common/http';
import {
  ConnectionException,
  FileNotFoundException,
  ImageTooLargeException,
  ImageUnreadableException,
  NoDiskSpaceException,
  UnauthenticatedException,
  type UploadStep,
  WrappedException,
} from '@/core/errors';

interface UploadFailure {
  readonly code?: string;
  readonly message?: string;
  readonly data?: {
    readonly call?: UploadStep;
    readonly requestId?: string;
    readonly internalMsg?: string;
    readonly requiredBytes?: number;
    readonly originalPath?: string;
    readonly errorMsg?: string;
    readonly refusal?: string;
  };
}

type BackendCall = [call: UploadStep, requestId: string, internalMessage: string];

/** A failure of the device's upload as the error by which its kind is told. */
export function toUploadError(failure: unknown): unknown {
  const { code, message = '', data = {} } = failure as UploadFailure;
  const call = [data.call, data.requestId ?? '', data.internalMsg ?? ''] as BackendCall;
  switch (code) {
    case 'AUTHENTICATION_ERROR':
      return new UnauthenticatedException(...call);
    case 'CONNECTION_ERROR':
      return new ConnectionException(...call);
    case 'NO_DISK_SPACE':
      return new NoDiskSpaceException(data.requiredBytes ?? 0, message);
    case 'FILE_NOT_EXISTING':
      return new FileNotFoundException({
        ...(data.originalPath && { originalPath: data.originalPath }),
        originalMessage: message,
      });
    case 'FILE_TOO_LARGE_ERROR':
      return new ImageTooLargeException(data.originalPath);
    case 'INVALID_INPUT':
      return new ImageUnreadableException(data.originalPath);
    case 'INTERNAL_ERROR':
      // Another try would not find it either, but whoever wants it there can begin anew.
      return data.refusal === 'project.notFound'
        ? new HttpErrorResponse({ status: 404, statusText: message })
        : new WrappedException(data.errorMsg ?? message, failure);
    default:
      return failure;
  }
}
