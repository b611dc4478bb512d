import { pick } from 'es-toolkit';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { executeSet, queryDatabase, type SqlRow, type SqlValue } from '../storage/database';
import { withTables } from '../storage/with-tables';
import { earlierMark } from './content-mark';
import { findEmptyFiles } from './empty-files';
import { galleryChanges } from './gallery-changes';
import type {
  GalleryPhoto,
  KnownFacts,
  PhotoFacts,
  PhotoIdentity,
  ShownFacts,
} from './gallery-photo';
import { galleryText } from './gallery-texts';
import { addMissingColumns, openPhotoTable, photoColumns } from './open-photo-table';
import type { Size } from './photo-copies';
import { ENDING, findPlaces, type KnownPhoto, numberedPath } from './photo-places';
import { removePhotos } from './remove-photos';

export interface GalleryAlbum {
  readonly id: string;
  readonly title: string;
  readonly numberOfImages: number;
  readonly previewImage: GalleryPhoto;
  readonly isCamera: boolean;
}

export const CAMERA_ALBUM = 'Camera';
export const SCREENSHOT_ALBUM = 'Screenshots';

interface PhotoRow extends SqlRow {
  readonly path: string;
  readonly album: string;
  readonly title: string;
  readonly date_added: number;
  readonly size: number;
  readonly width: number;
  readonly height: number;
  readonly orientation: number;
  readonly lat: number | null;
  readonly lon: number | null;
  readonly is_favorite: number;
  readonly mime_type: string;
  /** Absent on a disk without room for it. */
  readonly date_known: number | null;
}

const LISTED: readonly (keyof PhotoRow & string)[] = [
  ...['path', 'album', 'title', 'date_added', 'size', 'width', 'height', 'orientation'],
  ...['lat', 'lon', 'is_favorite', 'mime_type', 'date_known'],
];

interface AlbumRow extends PhotoRow {
  readonly photo_count: number;
}

/** Photos that are added again wait until they are removed, or they would go with the old ones. */
const takingTurns = new OneAtATime();

const onPhotos = withTables(openPhotoTable);

const query = <Row extends SqlRow>(statement: string, values?: SqlValue[]): Promise<Row[]> =>
  onPhotos(() => queryDatabase<Row>('device', statement, values));

const change = (statement: string, values: SqlValue[]): Promise<number> =>
  onPhotos(() => executeSet('device', [{ statement, values }]));

/** Counts by the index alone and reads only the newest photo of each album whole. */
export async function listAlbums(): Promise<GalleryAlbum[]> {
  const rows = await query<AlbumRow>(
    `SELECT photos.*, albums.photo_count FROM (
       SELECT album, COUNT(*) AS photo_count, MAX(date_added) AS newest
       FROM photos WHERE state = 'there' GROUP BY album
     ) AS albums
     JOIN photos ON photos.path = (
       SELECT path FROM photos WHERE state = 'there' AND album = albums.album
       ORDER BY date_added DESC LIMIT 1
     )
     ORDER BY albums.album = ?, albums.newest DESC`,
    [SCREENSHOT_ALBUM],
  );
  return rows.map((row) => ({
    id: row.album,
    title: row.album === CAMERA_ALBUM ? galleryText('camera') : row.album,
    numberOfImages: row.photo_count,
    previewImage: toGalleryPhoto(row),
    isCamera: row.album !== SCREENSHOT_ALBUM,
  }));
}

/** Thousands of photos leave the database as one text, which is several times faster than rows. */
export async function listAlbumPhotos(album: string): Promise<GalleryPhoto[]> {
  const [answer] = await onPhotos(async () => {
    const columns = await photoColumns();
    const listed = LISTED.filter((name) => columns.has(name)).map((name) => `'${name}', ${name}`);
    return queryDatabase<{ photos: string }>(
      'device',
      `SELECT json_group_array(json_object(${listed.join()})) AS photos
       FROM (SELECT * FROM photos WHERE state = 'there' AND album = ? ORDER BY date_added, title)`,
      [album],
    );
  });
  return (JSON.parse(answer?.photos ?? '[]') as PhotoRow[]).map(toGalleryPhoto);
}

/**
 * The photos at these paths, in the order asked for; unknown and removed ones are left out. A plain
 * join would go through the whole gallery for each of them.
 */
export async function findPhotos(paths: readonly string[]): Promise<GalleryPhoto[]> {
  const rows = await query<PhotoRow>(
    `SELECT photos.* FROM json_each(?) AS wanted CROSS JOIN photos ON photos.path = wanted.value
     WHERE state = 'there' ORDER BY wanted.key`,
    [JSON.stringify(paths)],
  );
  return rows.map(toGalleryPhoto);
}

const IDENTITY: readonly (keyof PhotoIdentity)[] = [
  'path',
  'origin',
  'content',
  'album',
  'title',
  'size',
  'date_added',
  'date_known',
];

/** Answers for photos that were removed, too. */
export async function findIdentities(paths: readonly string[]): Promise<PhotoIdentity[]> {
  const rows = await query<PhotoIdentity & SqlRow>(
    `SELECT photos.* FROM json_each(?) AS wanted CROSS JOIN photos ON photos.path = wanted.value
     WHERE photos.origin <> photos.path`,
    [JSON.stringify(paths)],
  );
  return rows.map((row) => pick(row, IDENTITY));
}

/** The paths of those of these sources that the gallery already holds. */
export const findKnownOrigins = (origins: readonly string[]): Promise<Map<string, string>> =>
  takingTurns.run(async () => {
    const rows = await query<{ origin: string; path: string }>(
      `SELECT origin, path FROM photos
       WHERE state = 'there' AND origin IN (SELECT value FROM json_each(?))`,
      [JSON.stringify(origins)],
    );
    const empty = await findEmptyFiles(rows.map(({ path }) => path));
    return new Map(
      rows.filter(({ path }) => !empty.has(path)).map(({ origin, path }) => [origin, path]),
    );
  });

export async function findPathsOfType(mimeType: string): Promise<string[]> {
  const rows = await query<{ path: string }>(
    "SELECT path FROM photos WHERE state = 'there' AND mime_type = ?",
    [mimeType],
  );
  return rows.map(({ path }) => path);
}

/**
 * Photos that were once squeezed become other pictures, and so need another id for new projects: the
 * shop keeps one picture for each. It is made from the date that they know the photo by.
 */
const DATE_ONCE_STRAIGHT = 'coalesce(date_known, date_added) + 1';

type PhotoHeldSideways = Pick<PhotoRow, 'path' | 'width' | 'height'> & {
  readonly date_once_straight: number;
};

export const findPhotosHeldSideways = (): Promise<PhotoHeldSideways[]> =>
  query(
    `SELECT path, width, height, ${DATE_ONCE_STRAIGHT} AS date_once_straight FROM photos
     WHERE state = 'there' AND orientation > 4 AND width <> height ORDER BY path`,
  );

export async function noteStraightened(path: string, { width, height }: Size): Promise<void> {
  await change(
    `UPDATE photos SET width = ?, height = ?, date_known = ${DATE_ONCE_STRAIGHT} WHERE path = ?`,
    [width, height, path],
  );
  galleryChanges.report();
}

export interface PhotoSource {
  readonly origin: string;
  readonly content: string;
  /** How the origin of the same file begins, whatever its date. */
  readonly nameAndSize: string;
  readonly album: string;
  readonly title: string;
}

interface PhotoPlace {
  readonly path: string;
  /** Whether the photo is there or on its way. */
  readonly isTaken: boolean;
  /** What projects know it by, where it was there before. */
  readonly known?: KnownFacts;
  /** The path is that of a photo in projects, which may be this one. */
  readonly shown?: ShownFacts;
}

/**
 * Photos of earlier times have another mark of their content or none. Dates come last in an origin. The
 * plus signs keep the database from indexes that would lead it through thousands of photos.
 */
const SAME_PHOTO = `(origin = ?1 OR content IN (?2, ?4)
  OR (+content IS NULL AND origin > ?3 AND origin < ?3 || ':'))`;

/**
 * Reserves a path for a photo that is about to be copied. The same photo gets the path it had, so
 * that projects find it again when it was removed and is added once more.
 */
export const reservePath = (source: PhotoSource, isNew = false): Promise<PhotoPlace> =>
  takingTurns.run(async () => {
    await onPhotos(addMissingColumns);
    const { origin, content, nameAndSize } = source;
    const same = [origin, content, nameAndSize, earlierMark(content)];
    const [present] = await query<{ path: string }>(
      `SELECT path FROM photos WHERE +state IN ('there', 'importing') AND ${SAME_PHOTO}`,
      same,
    );
    if (present) {
      const empty = await findEmptyFiles([present.path]);
      if (empty.size === 0) return { path: present.path, isTaken: true };
      await removePhotos([present.path]);
    }
    const [earlier] = await query<KnownFacts & { path: string }>(
      `UPDATE photos SET state = 'importing', content = ?2
       WHERE path = (SELECT path FROM photos WHERE ${SAME_PHOTO} ORDER BY origin = ?1 DESC LIMIT 1)
       RETURNING path, coalesce(date_known, date_added) AS date_added, size`,
      same,
    );
    if (!earlier) {
      const place = isNew ? undefined : await reserveShownPath(source);
      return place ?? { path: await reserveNewPath(source), isTaken: false };
    }
    const { path, ...known } = earlier;
    return { path, isTaken: false, ...(known.date_added > 0 && { known }) };
  });

const wantedPath = ({ album, title }: PhotoSource): string => `/DCIM/${album}/${title}`;

/** A photo of which only projects are left is known again once the file is read. */
async function reserveShownPath(source: PhotoSource): Promise<PhotoPlace | undefined> {
  const path = wantedPath(source);
  const [shown] = await query<ShownFacts & SqlRow>(
    `UPDATE photos SET state = 'importing' WHERE path = ? AND origin = path AND state = 'removed'
     RETURNING date_added, width, height`,
    [path],
  );
  return shown && { path, isTaken: false, shown };
}

export async function knowAgain(
  path: string,
  { origin, content, album, title }: PhotoSource,
): Promise<void> {
  await change('UPDATE photos SET origin = ?, content = ?, album = ?, title = ? WHERE path = ?', [
    ...[origin, content, album, title],
    path,
  ]);
}

/**
 * Counts the photos that have had this name, of which there may be thousands. Some disks take names for
 * one that differ only in capitals, or in how an accent is written.
 */
const FREE_NUMBER = `WITH RECURSIVE copies (number) AS (
    SELECT 1 UNION ALL SELECT number + 1 FROM copies WHERE EXISTS (
      SELECT 1 FROM json_each(?) AS name CROSS JOIN photos
      ON photos.path = replace(name.value, '//', iif(number = 1, '', '_' || number)) COLLATE NOCASE
    )
  ) SELECT max(number) AS number FROM copies`;

async function reserveNewPath(source: PhotoSource): Promise<string> {
  const { origin, content, album, title } = source;
  const wanted = wantedPath(source);
  const numbered = wanted.replace(ENDING, '//$&');
  const names = JSON.stringify([numbered, numbered.normalize('NFC'), numbered.normalize('NFD')]);
  const [free] = await query<{ number: number }>(FREE_NUMBER, [names]);
  const path = numberedPath(wanted, free?.number ?? 1);
  await change(
    `INSERT INTO photos (path, origin, content, state, album, title)
     VALUES (?, ?, ?, 'importing', ?, ?)`,
    [path, origin, content, album, title],
  );
  return path;
}

/** The backup tells which photos have had paths of which a damaged table has left nothing else. */
const FORGET_KEPT_PATHS = `DELETE FROM photos
  WHERE origin = path AND path IN (SELECT value ->> 'path' FROM json_each(?))`;

const ENTER_REMOVED = `INSERT INTO photos (state, ${IDENTITY.join()})
  SELECT 'removed', ${IDENTITY.map((name) => `value ->> '${name}'`).join()} FROM json_each(?)`;

/**
 * Where this device has photos of another one, by their paths there. Those that it doesn't know are
 * entered as removed, and so get these paths when they come.
 */
export const placePhotos = (
  photos: readonly PhotoIdentity[],
): Promise<ReadonlyMap<string, string>> =>
  takingTurns.run(async () => {
    await onPhotos(addMissingColumns);
    await change(FORGET_KEPT_PATHS, [JSON.stringify(photos)]);
    const known = await query<KnownPhoto & SqlRow>(
      'SELECT path, origin, content, state FROM photos',
    );
    const { places, unknown } = findPlaces(photos, known);
    await change(ENTER_REMOVED, [JSON.stringify(unknown)]);
    return places;
  });

/**
 * Earlier builds could not read when some photos were taken and took the date of the file, with which
 * the origin ends in milliseconds. Projects go on knowing the photo by it.
 */
export async function correctDate(path: string, taken: number): Promise<void> {
  await change(
    `UPDATE photos SET date_known = date_added, date_added = ?1
     WHERE path = ?2 AND date_known IS NULL AND date_added NOT IN (0, ?1)
     AND origin LIKE '%|' || date_added || '___'`,
    [taken, path],
  );
}

/** Makes a copied photo part of the gallery. One that is back keeps what projects know it by. */
export async function admitPhoto(path: string, photo: PhotoFacts): Promise<void> {
  if (photo.taken !== undefined) await correctDate(path, photo.taken);
  await change(
    `UPDATE photos SET state = 'there', date_added = iif(date_added = 0, ?1, date_added),
     size = iif(size = 0, ?2, size), width = ?3, height = ?4, orientation = ?5, lat = ?6, lon = ?7,
     is_favorite = ?8, mime_type = ?9,
     date_known = iif(width = ?4 AND height = ?3 AND ?3 <> ?4, ${DATE_ONCE_STRAIGHT}, date_known)
     WHERE path = ?10`,
    [
      photo.date_added,
      photo.size,
      photo.width,
      photo.height,
      photo.orientation,
      photo.lat ?? null,
      photo.lon ?? null,
      Number(photo.is_favorite),
      photo.mime_type,
      path,
    ],
  );
  galleryChanges.report();
}

export const removeAlbum = (album: string): Promise<void> =>
  takingTurns.run(async () => {
    const rows = await query<PhotoRow>(
      "SELECT path FROM photos WHERE state = 'there' AND album = ?",
      [album],
    );
    await removePhotos(rows.map(({ path }) => path));
    galleryChanges.report();
  });

const toGalleryPhoto = (row: PhotoRow): GalleryPhoto => ({
  data: row.path,
  title: row.title,
  date_added: row.date_added,
  size: row.size,
  width: row.width,
  height: row.height,
  orientation: row.orientation,
  ...(row.lat !== null && row.lon !== null && { lat: row.lat, lon: row.lon }),
  is_screenshot: row.album === SCREENSHOT_ALBUM,
  is_favorite: row.is_favorite === 1,
  mime_type: row.mime_type,
  ...(typeof row.date_known === 'number' && { date_known: row.date_known }),
});
