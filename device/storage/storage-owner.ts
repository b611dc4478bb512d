import { DeviceError, DeviceErrorCode } from '../errors';

let isOurs = async (): Promise<boolean> => true;

/** Only a page knows; its workers end with it. */
export function setStorageOwner(isThisWindow: () => Promise<boolean>): void {
  isOurs = isThisWindow;
}

/** For files that the browser has closed: another window may have written to them since. */
export async function requireOwnStorage(): Promise<void> {
  if (await isOurs()) return;
  throw new DeviceError(DeviceErrorCode.HeldElsewhere, 'Another window has the device');
}
