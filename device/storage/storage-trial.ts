/**
 * The database's library begins by trying the storage out with a new file, for which a full disk
 * has no room. It gets one that takes none; the databases themselves are there already.
 */
export function passStorageTrial(): void {
  const file = { createSyncAccessHandle: async () => ({ close: () => undefined }) };
  const folder = { getFileHandle: async () => file, removeEntry: async () => undefined };
  const getDirectory = async (): Promise<unknown> => {
    Reflect.deleteProperty(navigator.storage, 'getDirectory');
    return folder;
  };
  Object.defineProperty(navigator.storage, 'getDirectory', {
    value: getDirectory,
    configurable: true,
  });
}
