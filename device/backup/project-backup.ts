import * as v from 'valibot';
import { fileExists, readTextFile, writeFile } from '../storage/files';
import {
  addToLists,
  projectIds,
  projectPath,
  projectPreviews,
  savedProjectFiles,
} from './project-lists';

/**
 * All saved projects in one file, because a browser may lose what it keeps for a page. The photos
 * themselves are not in it: they are large, and the customer has them.
 */
export const BACKUP_ENDING = '.lvprojects';

/** The id becomes a file name, and a backup may come from anywhere. */
const savedProject = v.object({
  id: v.pipe(v.string(), v.regex(/^[\w-]+$/)),
  project: v.string(),
  preview: v.optional(v.string()),
});

const backup = v.object({ projects: v.array(savedProject) });

type SavedProject = v.InferOutput<typeof savedProject>;

export const hasProjects = async (): Promise<boolean> => (await savedProjectFiles()).length > 0;

export async function createBackup(): Promise<Blob> {
  const previews = await projectPreviews();
  const projects: SavedProject[] = [];
  for (const id of await projectIds()) {
    const project = await readTextFile(projectPath(id)).catch(() => undefined);
    if (project) projects.push({ id, project, preview: previews.get(id) });
  }
  return new Blob([JSON.stringify({ projects })], { type: 'application/json' });
}

/**
 * Adds the projects that this device does not have; none is overwritten. Answers how many. A full
 * disk may have kept an earlier attempt from listing what it had written.
 */
export async function openBackup(file: Blob): Promise<number> {
  const { projects } = v.parse(backup, JSON.parse(await file.text()));
  const listed = new Set(await projectIds());
  const added: SavedProject[] = [];
  for (const saved of projects) {
    const path = projectPath(saved.id);
    const isThere = await fileExists(path);
    if (isThere && listed.has(saved.id)) continue;
    if (!isThere) await writeFile(path, saved.project);
    added.push(saved);
  }
  if (added.length > 0) await addToLists(added);
  return added.length;
}
