import { FileNotFoundException, NoDiskSpaceException } from '@/core/errors';
import { DeviceErrorCode, toDeviceError } from './errors';

/**
 * Throws a failure of the device as the kind of error that the application handles by itself: a
 * missing file and a full disk. It keeps its code for those who read that.
 */
export function asAppError(failure: unknown): never {
  const { code, message, data } = toDeviceError(failure);
  switch (code) {
    case DeviceErrorCode.FileMissing: {
      const path = String(data['path']);
      const error = new FileNotFoundException({ fileName: path, originalMessage: message });
      throw Object.assign(error, { code, data });
    }
    case DeviceErrorCode.NoDiskSpace: {
      const error = new NoDiskSpaceException(Number(data['requiredBytes']), message);
      throw Object.assign(error, { code, data });
    }
    default:
      throw failure;
  }
}
