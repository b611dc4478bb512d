import * as v from 'valibot';
import { executeSet, queryDatabase, type SqlRow, type SqlStatement } from '../storage/database';
import { fileExists, listFiles, readTextFile, writeFile } from '../storage/files';

/**
 * All saved projects in one file, because a browser may lose what it keeps for a page. The photos
 * themselves are not in it: they are large, and the customer has them.
 */
export const BACKUP_ENDING = '.lvprojects';

const ENDING = '.lvproject';
const REFERENCES = 'PROJECT_REFERENCES_CACHE';
const PREVIEWS = 'PROJECT_PREVIEWS_CACHE';
const ID_LIST = 'ProjectIds';

/** The id becomes a file name, and a backup may come from anywhere. */
const savedProject = v.object({
  id: v.pipe(v.string(), v.regex(/^[\w-]+$/)),
  project: v.string(),
  preview: v.string(),
});

const backup = v.object({ projects: v.array(savedProject) });

type SavedProject = v.InferOutput<typeof savedProject>;

const projectPath = (id: string) => `projects/${id}${ENDING}`;

async function projectIds(): Promise<string[]> {
  const stored = (await readCache(REFERENCES)).get(ID_LIST);
  return stored ? (JSON.parse(stored) as string[]) : [];
}

export async function hasProjects(): Promise<boolean> {
  const files = await listFiles('projects');
  return files.some((path) => path !== projectPath('autosave'));
}

export async function createBackup(): Promise<Blob> {
  const previews = await readCache(PREVIEWS);
  const projects: SavedProject[] = [];
  for (const id of await projectIds()) {
    const project = await readTextFile(projectPath(id)).catch(() => undefined);
    const preview = previews.get(id);
    if (project && preview) projects.push({ id, project, preview });
  }
  return new Blob([JSON.stringify({ projects })], { type: 'application/json' });
}

/** Adds the projects that this device does not have; none is overwritten. Answers how many. */
export async function openBackup(file: Blob): Promise<number> {
  const { projects } = v.parse(backup, JSON.parse(await file.text()));
  const added: SavedProject[] = [];
  for (const saved of projects) {
    const path = projectPath(saved.id);
    if (await fileExists(path)) continue;
    await writeFile(path, saved.project);
    added.push(saved);
  }
  if (added.length > 0) await addToLists(added);
  return added.length;
}

async function addToLists(added: readonly SavedProject[]): Promise<void> {
  const ids = new Set([...(await projectIds()), ...added.map(({ id }) => id)]);
  await executeSet('designer', [
    ...added.flatMap(({ id, preview }) => [
      storeValue(REFERENCES, id, JSON.stringify({ id, fullPath: id + ENDING })),
      storeValue(PREVIEWS, id, preview),
    ]),
    storeValue(REFERENCES, ID_LIST, JSON.stringify([...ids])),
  ]);
}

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
