import { FileNotFoundException, NoDiskSpaceException } from '@/core/errors';

interface NativeFailure {
  readonly code: string;
  readonly message?: string;
  readonly data?: { readonly requiredBytes?: number };
}

const FILE_MISSING = 'OS-PLUG-FILE-0008';
const NO_DISK_SPACE = 'NO_DISK_SPACE';

/** The customer has not opened the device's photos to the application. */
export const isPermissionsMissingError = hasCode('PERMISSIONS_MISSING');
export const isFileNotExistingError = hasCode('FILE_NOT_EXISTING');
export const isConnectionError = hasCode('CONNECTION_ERROR');
export const isNoDiskSpaceError = hasCode(NO_DISK_SPACE);
export const isTableMissingError = hasCode('TABLE_MISSING');

/** Throws a missing file and a full disk as the errors by which callers tell them apart. */
export function rethrowTyped(failure: unknown, fileName?: string): never {
  if (!isNativeFailure(failure)) throw failure;
  const { code, message = code, data } = failure;
  if (code === FILE_MISSING) {
    throw new FileNotFoundException({ ...(fileName && { fileName }), originalMessage: message });
  }
  if (code === NO_DISK_SPACE) throw new NoDiskSpaceException(data?.requiredBytes ?? 0, message);
  throw failure;
}

function isNativeFailure(failure: unknown): failure is NativeFailure {
  return typeof failure === 'object' && failure !== null && 'code' in failure;
}

function hasCode(code: string) {
  return (failure: unknown): failure is NativeFailure =>
    isNativeFailure(failure) && failure.code === code;
}
