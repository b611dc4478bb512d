const FILES_ADDRESS = '/_device/files/';

/**
 * The address under which the page loads a file of the device. The version keeps a replaced file
 * from being shown out of the picture cache; a file that never changes needs none.
 */
export function fileAddress(path: string, version?: number): string {
  const names = path.split('/').filter((name) => name !== '');
  const address = FILES_ADDRESS + names.map(encodeURIComponent).join('/');
  return version === undefined ? address : `${address}?v=${version}`;
}

/** The path behind a file's address, or nothing for any other address. */
export function pathOfFileAddress(address: string): string | undefined {
  const { pathname } = new URL(address, 'https://device');
  if (!pathname.startsWith(FILES_ADDRESS)) return undefined;
  return pathname.slice(FILES_ADDRESS.length).split('/').map(decodeURIComponent).join('/');
}
