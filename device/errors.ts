/** The codes by which a failure of the device is told apart, on the page and across workers. */
export const DeviceErrorCode = {
  FileMissing: 'OS-PLUG-FILE-0008',
  FileExists: 'OS-PLUG-FILE-0010',
  NoDiskSpace: 'NO_DISK_SPACE',
  TableMissing: 'TABLE_MISSING',
  HeldElsewhere: 'HELD_ELSEWHERE',
  StorageClosed: 'STORAGE_CLOSED',
  PermissionsMissing: 'PERMISSIONS_MISSING',
  PhotoMissing: 'FILE_NOT_EXISTING',
  NotSignedIn: 'AUTHENTICATION_ERROR',
  NoConnection: 'CONNECTION_ERROR',
  TooLarge: 'FILE_TOO_LARGE_ERROR',
  InvalidInput: 'INVALID_INPUT',
  Unavailable: 'UNAVAILABLE',
  Internal: 'INTERNAL_ERROR',
} as const;

export type DeviceErrorCode = (typeof DeviceErrorCode)[keyof typeof DeviceErrorCode];

export interface DeviceErrorRecord {
  readonly code: DeviceErrorCode;
  readonly message: string;
  readonly data: Readonly<Record<string, unknown>>;
}

export class DeviceError extends Error implements DeviceErrorRecord {
  override readonly name = 'DeviceError';

  constructor(
    readonly code: DeviceErrorCode,
    message: string,
    readonly data: Readonly<Record<string, unknown>> = {},
  ) {
    super(message);
  }
}

export const fileMissing = (path: string) =>
  new DeviceError(DeviceErrorCode.FileMissing, `There is no file ${path}`, { path });

export const noDiskSpace = (requiredBytes: number, message: string) =>
  new DeviceError(DeviceErrorCode.NoDiskSpace, message, { requiredBytes });

export const noConnection = (reason: unknown) =>
  new DeviceError(DeviceErrorCode.NoConnection, String(reason));

export const tableMissing = (message: string) =>
  new DeviceError(DeviceErrorCode.TableMissing, message);

/** Whether a failure carries this code; works for errors of this page and for those of workers. */
export const hasErrorCode = (error: unknown, code: DeviceErrorCode): boolean =>
  typeof error === 'object' && error !== null && 'code' in error && error.code === code;

/** Any failure as a device error, so that callers only meet codes they know. */
export function toDeviceError(error: unknown): DeviceError {
  if (error instanceof DeviceError) return error;
  if (isQuotaError(error)) return noDiskSpace(0, error.message);
  const message = error instanceof Error ? error.message : String(error);
  return new DeviceError(DeviceErrorCode.Internal, message, { errorMsg: message });
}

/** An error loses its own fields on the way out of a worker, a plain record keeps them. */
export function toErrorRecord(error: unknown): DeviceErrorRecord {
  const { code, message, data } = toDeviceError(error);
  return { code, message, data };
}

export const fromErrorRecord = ({ code, message, data }: DeviceErrorRecord) =>
  new DeviceError(code, message, data);

export const isQuotaError = (error: unknown): error is Error =>
  error instanceof Error && error.name === 'QuotaExceededError';
