import * as v from 'valibot';
import { executeSet, queryDatabase, type SqlRow, type SqlStatement } from '../storage/database';
import { listFiles, readFile } from '../storage/files';

/** The lists in the application's database by which it finds the files of its projects. */
const REFERENCES = 'PROJECT_REFERENCES_CACHE';
const ID_LIST = 'ProjectIds';
const AUTOSAVE_REFERENCE = 'Autosave';

const FOLDER = 'projects';
const ENDING = '.lvproject';
const AUTOSAVE = 'autosave';

const idList = v.pipe(v.string(), v.parseJson(), v.array(v.string()));

/** A project with such an id would take the place of a list, or of unsaved work. */
export const RESERVED_IDS = [ID_LIST, AUTOSAVE_REFERENCE, AUTOSAVE];

export const projectPath = (id: string): string => `${FOLDER}/${id}${ENDING}`;

export async function savedProjectFiles(): Promise<string[]> {
  const files = await listFiles(FOLDER);
  return files.filter((path) => path.endsWith(ENDING) && path !== projectPath(AUTOSAVE));
}

/** Whether the application keeps work that its customer has not saved; an order also keeps saved work. */
export async function hasUnsavedWork(): Promise<boolean> {
  if (!(await readCache(REFERENCES)).has(AUTOSAVE_REFERENCE)) return false;
  const autosave = await readFile(projectPath(AUTOSAVE));
  return !(JSON.parse(await autosave.text()) as { readonly isSaved?: boolean }).isSaved;
}

/** Also those that are missing in the list because the application wrote it at the same time. */
export async function projectIds(): Promise<string[]> {
  const cache = await readCache(REFERENCES);
  const stored = cache.get(ID_LIST);
  if (stored === undefined) return [];
  const { success, output } = v.safeParse(idList, stored);
  if (!success) return idsOfSavedFiles();
  const ids = new Set([...output.filter((id) => cache.has(id)), ...cache.keys()]);
  return [...ids].filter((id) => !RESERVED_IDS.includes(id));
}

export const idOfFile = (path: string): string => path.slice(FOLDER.length + 1, -ENDING.length);

const idsOfSavedFiles = async (): Promise<string[]> => (await savedProjectFiles()).map(idOfFile);

/** The application makes their previews by itself. */
export async function addToLists(added: readonly string[]): Promise<void> {
  const ids = new Set([...(await projectIds()), ...added]);
  await executeSet('designer', [
    ...added.map((id) => storeReference(id, id)),
    storeValue(REFERENCES, ID_LIST, JSON.stringify([...ids])),
  ]);
}

/** Projects outlive a damaged database: the one that replaces it begins with those that are there. */
export async function fillNewLists(): Promise<void> {
  const statement = 'SELECT name FROM sqlite_schema WHERE name = ?';
  if ((await queryDatabase('designer', statement, [REFERENCES])).length > 0) return;
  const ids = await idsOfSavedFiles();
  const autosave = await autosaveReference();
  if (ids.length + autosave.length === 0) return;
  await executeSet('designer', [
    {
      statement: `CREATE TABLE ${REFERENCES} (entry_key TEXT NOT NULL PRIMARY KEY, entry_value TEXT)`,
    },
    ...ids.map((id) => storeReference(id, id)),
    ...autosave,
    storeValue(REFERENCES, ID_LIST, JSON.stringify(ids)),
  ]);
}

/** The file stays when its project is saved, and would then bring back an older state. */
async function autosaveReference(): Promise<SqlStatement[]> {
  try {
    const autosave = await readFile(projectPath(AUTOSAVE));
    const { id } = JSON.parse(await autosave.text()) as { readonly id: string };
    const saved = await readFile(projectPath(id)).catch(() => undefined);
    if (saved && saved.lastModified >= autosave.lastModified) return [];
    return [storeReference(AUTOSAVE_REFERENCE, id, AUTOSAVE)];
  } catch {
    return [];
  }
}

const storeReference = (key: string, id: string, file = id): SqlStatement =>
  storeValue(REFERENCES, key, JSON.stringify({ id, fullPath: file + ENDING }));

const storeValue = (table: string, key: string, value: string): SqlStatement => ({
  statement: `INSERT OR REPLACE INTO ${table} (entry_key, entry_value) VALUES (?, ?)`,
  values: [key, value],
});

interface CacheRow extends SqlRow {
  readonly entry_key: string;
  readonly entry_value: string;
}

async function readCache(table: string): Promise<Map<string, string>> {
  const rows = await queryDatabase<CacheRow>('designer', `SELECT * FROM ${table}`);
  return new Map(rows.map((row) => [row.entry_key, row.entry_value]));
}
