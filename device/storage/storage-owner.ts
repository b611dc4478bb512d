import { DeviceError, DeviceErrorCode } from '../errors';

let isOurs = async (): Promise<boolean> => true;
let tellCleared = (): void => undefined;

/** Only a page knows; its workers end with it. */
export function setStorageOwner(isThisWindow: () => Promise<boolean>): void {
  isOurs = isThisWindow;
}

export function whenStorageIsCleared(tell: () => void): void {
  tellCleared = tell;
}

/** For files that the browser has closed: another window may have written to them since. */
export async function requireOwnStorage(): Promise<void> {
  if (!(await isOurs())) {
    throw new DeviceError(DeviceErrorCode.HeldElsewhere, 'Another window has the device');
  }
  if (await isStorageCleared()) tellCleared();
}

/** Customers can delete what a site has stored while they use it. Every start makes this folder. */
export async function isStorageCleared(): Promise<boolean> {
  const root = await navigator.storage.getDirectory();
  return root.getDirectoryHandle('database').then(
    () => false,
    (error: unknown) => error instanceof DOMException && error.name === 'NotFoundError',
  );
}
