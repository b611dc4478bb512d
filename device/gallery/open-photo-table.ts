import { mapPhotoPaths } from '../backup/photo-paths';
import { executeSet, queryDatabase } from '../storage/database';
import { listFiles, listFolders, readFile, readTextFile } from '../storage/files';
import { copyFolder } from './photo-copies';
import { type PhotoNote, readNote } from './photo-note';
import { removePhotos } from './remove-photos';

/** A path belongs to its photo for ever: rows of removed photos stay and keep it taken. */
const CREATE_TABLE = `CREATE TABLE photos (
  path TEXT PRIMARY KEY,
  origin TEXT NOT NULL UNIQUE,
  content TEXT,
  state TEXT NOT NULL,
  album TEXT NOT NULL,
  title TEXT NOT NULL,
  date_added INTEGER NOT NULL DEFAULT 0,
  size INTEGER NOT NULL DEFAULT 0,
  width INTEGER NOT NULL DEFAULT 0,
  height INTEGER NOT NULL DEFAULT 0,
  orientation INTEGER NOT NULL DEFAULT 1,
  lat REAL,
  lon REAL,
  is_favorite INTEGER NOT NULL DEFAULT 0,
  mime_type TEXT NOT NULL DEFAULT '',
  date_known INTEGER
)`;

/** What tables of earlier builds lack. */
const LATER_COLUMNS = { content: 'TEXT', date_known: 'INTEGER' };

const CREATE_INDEX = 'CREATE INDEX photos_of_album ON photos (state, album, date_added)';

/** Each photo that comes in is looked for among all others. */
const CREATE_LATER_INDEXES = [
  'CREATE INDEX IF NOT EXISTS photos_of_content ON photos (content)',
  'CREATE INDEX IF NOT EXISTS photos_of_path ON photos (path COLLATE NOCASE)',
].map((statement) => ({ statement }));

const NOTED: readonly (keyof PhotoNote)[] = [
  'path',
  'origin',
  'content',
  'album',
  'title',
  'size',
  'width',
  'height',
  'orientation',
  'lat',
  'lon',
  'is_favorite',
  'mime_type',
];

/** Notes hold the date that projects know a photo by, and its own where it states one. */
const INSERT_NOTES = `INSERT OR IGNORE INTO photos (state, date_added, date_known, ${NOTED.join()})
  SELECT 'there', coalesce(value ->> 'taken', value ->> 'date_added'),
    iif(value ->> 'taken' <> value ->> 'date_added', value ->> 'date_added', NULL),
    ${NOTED.map((name) => `value ->> '${name}'`).join()} FROM json_each(?)`;

/** Only what projects say of these photos is left, and no other one may stand in their place. */
const KEEP_PATHS = `INSERT OR IGNORE INTO photos
    (state, album, title, path, origin, date_added, width, height)
  SELECT 'removed', '', '', value ->> 'path', value ->> 'path', coalesce(value ->> 'date_added', 0),
    coalesce(value ->> 'width', 0), coalesce(value ->> 'height', 0) FROM json_each(?)`;

/** Prepares the table of photos and finishes what a killed tab left half done. */
export async function openPhotoTable(): Promise<void> {
  if (!(await hasTable())) await createTable();
  // A disk without room must not close the gallery: this is where the customer can make some.
  else await completeTable().catch(() => undefined);
  const unfinished = await queryDatabase<{ path: string }>(
    'device',
    "SELECT path FROM photos WHERE state IN ('importing', 'removing')",
  );
  await removePhotos(unfinished.map(({ path }) => path)).catch(() => undefined);
}

async function completeTable(): Promise<void> {
  await addMissingColumns();
  await executeSet('device', CREATE_LATER_INDEXES);
}

async function hasTable(): Promise<boolean> {
  const statement = "SELECT name FROM sqlite_schema WHERE name = 'photos'";
  return (await queryDatabase('device', statement)).length > 0;
}

export async function photoColumns(): Promise<ReadonlySet<string>> {
  const statement = "SELECT name FROM pragma_table_info('photos')";
  const columns = await queryDatabase<{ name: string }>('device', statement);
  return new Set(columns.map(({ name }) => name));
}

export async function addMissingColumns(): Promise<void> {
  const present = await photoColumns();
  const missing = Object.entries(LATER_COLUMNS).filter(([name]) => !present.has(name));
  if (missing.length === 0) return;
  await executeSet(
    'device',
    missing.map(([name, type]) => ({ statement: `ALTER TABLE photos ADD COLUMN ${name} ${type}` })),
  );
}

/** The photos outlive a damaged database, so a new table takes up those that are there. */
async function createTable(): Promise<void> {
  const notes = JSON.stringify(await readNotes());
  await executeSet('device', [
    { statement: CREATE_TABLE },
    { statement: CREATE_INDEX },
    ...CREATE_LATER_INDEXES,
    { statement: INSERT_NOTES, values: [notes] },
    { statement: KEEP_PATHS, values: [JSON.stringify(await photosInProjects())] },
  ]);
}

async function photosInProjects(): Promise<object[]> {
  const photos = new Map<string, object>();
  for (const file of await listFiles('projects')) {
    const project = await readTextFile(file).catch(() => '');
    mapPhotoPaths(
      project,
      (path, { dateCreated = 0, originalWidth: width, originalHeight: height }) => {
        const date_added = Math.floor(new Date(dateCreated).getTime() / 1000);
        if (path.startsWith('/DCIM/')) photos.set(path, { path, date_added, width, height });
        return path;
      },
    );
  }
  return [...photos.values()];
}

async function readNotes(): Promise<PhotoNote[]> {
  const albums = await listFolders(`${copyFolder('small')}/DCIM`);
  const copies = (await Promise.all(albums.map(listFiles))).flat();
  const notes = await Promise.all(
    copies.map(async (path) => readNote(await readFile(path)).catch(() => undefined)),
  );
  return notes.filter((note) => note !== undefined);
}
