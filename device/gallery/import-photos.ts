import { uniqBy } from 'es-toolkit';
import { DeviceErrorCode, hasErrorCode } from '../errors';
import { forEachAtOnce, MANY_WORKERS, WorkerPool } from '../workers/worker-pool';
import { endProgress, report, reportDone, reportSkipped, startProgress } from './gallery-progress';
import type { ImportTask } from './import.worker';
import {
  admitPhoto,
  findKnownOrigins,
  type PhotoFacts,
  reservePath,
  SCREENSHOT_ALBUM,
} from './photo-table';
import { removePhotos } from './remove-photos';

export interface PhotoFile {
  readonly file: File;
  readonly album: string;
  /** Tells whether the gallery already holds this very photo. */
  readonly origin: string;
}

const CAMERA_ALBUM = 'Camera';

const importers = new WorkerPool<ImportTask, PhotoFacts>(
  () => new Worker(new URL('./import.worker', import.meta.url), { type: 'module' }),
  MANY_WORKERS,
);

/**
 * Copies files into the gallery, in the background. Each photo is there whole or not at all, so a
 * closed tab costs only the photos in work.
 */
export async function importFiles(files: readonly File[]): Promise<void> {
  void navigator.storage.persist();
  const photos = uniqBy(files.filter(isPicture).map(toPhotoFile), ({ origin }) => origin);
  const known = await findKnownOrigins(photos.map(({ origin }) => origin));
  const fresh = photos.filter(({ origin }) => !known.has(origin));
  const signal = startProgress('import', fresh.length);
  const others = files.filter((file) => !isPicture(file)).map(({ name }) => name);
  report({ skipped: others });
  // While one photo is written to the disk, its worker can decode the next.
  await forEachAtOnce(fresh, MANY_WORKERS * 2, signal, importCounted);
  endProgress(signal.aborted ? 'stopped' : 'finished');
}

/** Imports one photo and reports it; a full disk ends the whole work and keeps what is there. */
export async function importCounted(photo: PhotoFile): Promise<void> {
  try {
    reportDone(await importPhoto(photo));
  } catch (error) {
    if (hasErrorCode(error, DeviceErrorCode.NoDiskSpace)) endProgress('full');
    else reportSkipped(photo.file.name);
  }
}

async function importPhoto({ file, album, origin }: PhotoFile): Promise<string> {
  const title = titleOf(file);
  const path = await reservePath(origin, album, title);
  try {
    await admitPhoto(path, await importers.run({ file, path, origin, album, title }));
    return path;
  } catch (error) {
    await removePhotos([path]);
    throw error;
  }
}

function toPhotoFile(file: File): PhotoFile {
  const { name, size, lastModified } = file;
  return { file, album: albumOf(file), origin: [name, size, lastModified].join('|') };
}

/** A folder becomes an album of its name, single photos belong to the camera. */
function albumOf({ name, webkitRelativePath }: File): string {
  // Some systems write an accent as a letter of its own.
  if (/^(screenshot|screen shot|bildschirmfoto|sním(ek|ka) obrazovky)/i.test(name.normalize())) {
    return SCREENSHOT_ALBUM;
  }
  return safeName(webkitRelativePath.split('/').at(-2) ?? '') || CAMERA_ALBUM;
}

/** Converted pictures change their ending with their type. */
function titleOf({ name, type }: File): string {
  const isKept = type === 'image/jpeg' || type === 'image/png';
  return safeName(isKept ? name : name.replace(/\.\w+$/, '') + '.jpg');
}

/** Paths travel through code that reads "/" and "file:" as more than a name. */
const safeName = (name: string): string =>
  name.replace(/file:/gi, 'file ').replace(/[\\/]/g, ' ').replace(/^\.+/, '').trim();

const isPicture = ({ type }: File): boolean =>
  type.startsWith('image/') && type !== 'image/svg+xml';
