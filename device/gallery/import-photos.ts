import { partition, uniqBy } from 'es-toolkit';
import { DeviceErrorCode, hasErrorCode } from '../errors';
import { sleep } from '../sleep';
import { forEachAtOnce, MANY_WORKERS, WorkerPool } from '../workers/worker-pool';
import { contentMark } from './content-mark';
import { toAlbumOfFolder } from './folder-albums';
import type { PhotoFacts } from './gallery-photo';
import {
  endProgress,
  reportDone,
  reportFailed,
  reportFewer,
  reportSkipped,
  startProgress,
} from './gallery-progress';
import type { ImportTask } from './import.worker';
import { keepNewPhotos } from './new-photos';
import {
  admitPhoto,
  CAMERA_ALBUM,
  correctDate,
  findKnownOrigins,
  knowAgain,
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

/** What projects tell of a photo that the gallery has forgotten. */
const tellingFacts = ['date_added', 'width', 'height'] as const;

/** Milliseconds after which the page may do something else. */
const TURN = 8;

const startImporter = () =>
  new Worker(new URL('./import.worker', import.meta.url), { type: 'module' });

const importers = new WorkerPool<ImportTask, PhotoFacts>(startImporter, MANY_WORKERS);

/** Each of these needs a quarter of a gigabyte. */
const heicImporters = new WorkerPool<ImportTask, PhotoFacts>(startImporter, 3);

/** What reads a photo's details is large, and the page is to start without it. */
const dateReaders = new WorkerPool<File, number | undefined>(
  () => new Worker(new URL('./photo-date.worker', import.meta.url), { type: 'module' }),
  1,
);

/**
 * Copies files into the gallery, in the background, and answers the paths of their photos. Each
 * photo is there whole or not at all, so a closed tab costs only the photos in work.
 */
export async function importFiles(files: readonly File[]): Promise<string[]> {
  const broughtAt = performance.now();
  // Firefox would ask the customer in the middle of it; the device's sheet explains that question.
  if (!navigator.userAgent.includes('Firefox')) void navigator.storage.persist();
  const [pictures, others] = partition(files, isPicture);
  const signal = startProgress('import', pictures.length);
  reportSkipped(others.map(({ name }) => ({ name, reason: 'noPhoto' })));
  try {
    const photos = uniqBy(await describe(pictures), ({ origin }) => origin);
    const paths = await findKnownOrigins(photos.map(({ origin }) => origin));
    const sorted = await toAlbumOfFolder(photos, paths);
    const fresh = sorted.filter(({ file, origin }) => !paths.has(origin) || isNamedHeic(file));
    reportFewer(pictures.length - fresh.length);
    // While one photo is written to the disk, its worker can decode the next.
    await forEachAtOnce(fresh, MANY_WORKERS * 2, signal, async (photo) => {
      const path = await importCounted(photo);
      if (path) paths.set(photo.origin, path);
    });
    // Small photos are there first, but photos of the same second stay as they were chosen.
    const brought = photos.flatMap(({ origin }) => paths.get(origin) ?? []);
    keepNewPhotos(brought, broughtAt);
    endProgress(signal.aborted ? 'stopped' : 'finished');
    return brought;
  } catch (error) {
    const isFull = hasErrorCode(error, DeviceErrorCode.NoDiskSpace);
    endProgress(isFull ? 'full' : 'stopped');
    if (!isFull) throw error;
    return [];
  }
}

/** The browser has to look at each file for its size and date: thousands would stop the page. */
async function describe(pictures: readonly File[]): Promise<PhotoFile[]> {
  const photos: PhotoFile[] = [];
  let turn = performance.now();
  for (const picture of pictures) {
    photos.push(toPhotoFile(picture));
    if (performance.now() - turn < TURN) continue;
    await sleep(0);
    turn = performance.now();
  }
  return photos;
}

/**
 * Imports one photo, reports it and answers its path; a full disk ends the whole work and keeps
 * what is there.
 */
export async function importCounted(photo: PhotoFile): Promise<string | undefined> {
  try {
    const path = await importPhoto(photo);
    reportDone(path);
    return path;
  } catch (error) {
    const isTooLarge = hasErrorCode(error, DeviceErrorCode.TooLarge);
    if (hasErrorCode(error, DeviceErrorCode.NoDiskSpace)) endProgress('full');
    else reportFailed({ name: photo.file.name, reason: isTooLarge ? 'tooLarge' : 'unreadable' });
    return undefined;
  }
}

async function importPhoto(photo: PhotoFile, isNew = false): Promise<string> {
  const { file, album, origin } = photo;
  const title = titleOf(file);
  const content = await contentMark(file);
  const nameAndSize = `${file.name}|${file.size}|`;
  const source = { origin, content, nameAndSize, album, title };
  const { path, isTaken, known, shown } = await reservePath(source, isNew);
  if (isTaken) {
    if (isNamedHeic(file)) await readDateAgain(path, file);
    return path;
  }
  try {
    const pool = isNamedHeic(file) ? heicImporters : importers;
    const facts = await pool.run({ file, path, origin, content, album, title, known });
    if (!shown || tellingFacts.every((fact) => facts[fact] === shown[fact])) {
      if (shown) await knowAgain(path, source);
      await admitPhoto(path, facts);
      return path;
    }
  } catch (error) {
    await removePhotos([path]);
    throw error;
  }
  // It has no more than the name of the photo in projects.
  await removePhotos([path]);
  return importPhoto(photo, true);
}

async function readDateAgain(path: string, file: File): Promise<void> {
  const taken = await dateReaders.run(file);
  if (taken !== undefined) await correctDate(path, taken);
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
  return safeName(isKept ? name : name.replace(/\.\w+$/, '') + '.jpg').normalize();
}

/** Paths travel through code that reads "/" and "file:" as more than a name. */
const safeName = (name: string): string =>
  name.replace(/file:/gi, 'file ').replace(/[\\/]/g, ' ').replace(/^\.+/, '').trim();

const isPicture = (file: File): boolean =>
  (file.type.startsWith('image/') && file.type !== 'image/svg+xml') || isNamedHeic(file);

/** Not every system knows the type of these photos of phones and cameras. */
const isNamedHeic = ({ name }: File): boolean => /\.(hei[cf]|hif)$/i.test(name);
