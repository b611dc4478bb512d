import { DeviceError, DeviceErrorCode } from '../errors';

/** As on a phone: the application sees no photo before the customer has allowed it. */
export type GalleryAccess = 'ask' | 'granted' | 'denied';

const STORAGE_KEY = 'device.gallery-access';

/** Customers who delete the browser's data meanwhile have not closed the gallery. */
let known: GalleryAccess | undefined;

export const galleryAccess = (): GalleryAccess => (known ??= storedAccess());

function storedAccess(): GalleryAccess {
  const stored = localStorage.getItem(STORAGE_KEY);
  return stored === 'granted' || stored === 'denied' ? stored : 'ask';
}

export function setGalleryAccess(access: GalleryAccess): void {
  known = access;
  localStorage.setItem(STORAGE_KEY, access);
}

export function requireGalleryAccess(): void {
  if (galleryAccess() === 'granted') return;
  throw new DeviceError(DeviceErrorCode.PermissionsMissing, 'The gallery is closed to the app');
}
