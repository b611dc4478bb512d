import { executeSet, queryDatabase } from '../storage/database';
import { listFiles, listFolders, readFile } from '../storage/files';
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
  mime_type TEXT NOT NULL DEFAULT ''
)`;

const CREATE_INDEX = 'CREATE INDEX photos_of_album ON photos (state, album, date_added)';

const NOTED: readonly (keyof PhotoNote)[] = [
  'path',
  'origin',
  'content',
  'album',
  'title',
  'date_added',
  'size',
  'width',
  'height',
  'orientation',
  'lat',
  'lon',
  'is_favorite',
  'mime_type',
];

const INSERT_NOTES = `INSERT OR IGNORE INTO photos (state, ${NOTED.join()})
  SELECT 'there', ${NOTED.map((name) => `value ->> '${name}'`).join()} FROM json_each(?)`;

/** Prepares the table of photos and finishes what a killed tab left half done. */
export async function openPhotoTable(): Promise<void> {
  if (!(await hasTable())) await createTable();
  else if (!(await hasContents())) await addContents().catch(() => undefined);
  const unfinished = await queryDatabase<{ path: string }>(
    'device',
    "SELECT path FROM photos WHERE state IN ('importing', 'removing')",
  );
  // A disk without room must not close the gallery: this is where the customer can make some.
  await removePhotos(unfinished.map(({ path }) => path)).catch(() => undefined);
}

async function hasTable(): Promise<boolean> {
  const statement = "SELECT name FROM sqlite_schema WHERE name = 'photos'";
  return (await queryDatabase('device', statement)).length > 0;
}

async function hasContents(): Promise<boolean> {
  const statement = "SELECT 1 FROM pragma_table_info('photos') WHERE name = 'content'";
  return (await queryDatabase('device', statement)).length > 0;
}

const addContents = (): Promise<number> =>
  executeSet('device', [{ statement: 'ALTER TABLE photos ADD COLUMN content TEXT' }]);

/** The photos outlive a damaged database, so a new table takes up those that are there. */
async function createTable(): Promise<void> {
  const notes = JSON.stringify(await readNotes());
  await executeSet('device', [
    { statement: CREATE_TABLE },
    { statement: CREATE_INDEX },
    { statement: INSERT_NOTES, values: [notes] },
  ]);
}

async function readNotes(): Promise<PhotoNote[]> {
  const albums = await listFolders(`${copyFolder('small')}/DCIM`);
  const copies = (await Promise.all(albums.map(listFiles))).flat();
  const notes = await Promise.all(
    copies.map(async (path) => readNote(await readFile(path)).catch(() => undefined)),
  );
  return notes.filter((note) => note !== undefined);
}
