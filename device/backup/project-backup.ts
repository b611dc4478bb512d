import * as v from 'valibot';
import { findIdentities, placePhotos } from '../gallery/photo-table';
import { fileExists, listFiles, readTextFile, writeFile } from '../storage/files';
import { besideOtherVersion, type SavedProject } from './other-version';
import { mapPhotoPaths } from './photo-paths';
import {
  addToLists,
  projectIds,
  projectPath,
  RESERVED_IDS,
  savedProjectFiles,
} from './project-lists';

/**
 * All saved projects and the customer's own designs in one file, because a browser may lose what it
 * keeps for a page. The photos themselves are not in it: they are large, and the customer has them.
 * But it says which ones they are, since cameras number alike.
 */
export const BACKUP_ENDING = '.lvprojects';

/** The id becomes a file name, and a backup may come from anywhere. */
const savedProject = v.object({
  id: v.pipe(v.string(), v.regex(/^[\w-]+$/), v.notValues(RESERVED_IDS)),
  project: v.string(),
});

/** A file with designs or with a picture of them. */
const designFile = v.object({
  path: v.pipe(v.string(), v.regex(/^custom-designs\/[\w.-]+$/)),
  text: v.string(),
});

/** The path becomes that of a file when the photo comes. */
const photoOfProjects = v.object({
  path: v.pipe(v.string(), v.regex(/^\/DCIM\/[^/]+\/[^/]+$/)),
  origin: v.string(),
  content: v.nullish(v.string()),
  album: v.string(),
  title: v.string(),
  size: v.number(),
  date_added: v.number(),
  date_known: v.nullish(v.number()),
});

const backup = v.object({
  projects: v.array(savedProject),
  /** Earlier backups have none. */
  photos: v.optional(v.array(photoOfProjects), []),
  designs: v.optional(v.array(designFile), []),
});

const designFiles = () => listFiles('custom-designs');

export const hasWork = async (): Promise<boolean> =>
  (await savedProjectFiles()).length > 0 || (await designFiles()).length > 0;

export async function createBackup(): Promise<Blob> {
  const projects: SavedProject[] = [];
  for (const id of await projectIds()) {
    const project = await readTextFile(projectPath(id)).catch(() => undefined);
    if (project) projects.push({ id, project });
  }
  const designs = await Promise.all(
    (await designFiles()).map(async (path) => ({ path, text: await readTextFile(path) })),
  );
  const photos = await findIdentities(photoPaths(projects));
  return new Blob([JSON.stringify({ projects, photos, designs })], { type: 'application/json' });
}

function photoPaths(projects: readonly SavedProject[]): string[] {
  const paths = new Set<string>();
  for (const { project } of projects) {
    mapPhotoPaths(project, (path) => {
      paths.add(path);
      return path;
    });
  }
  return [...paths];
}

/**
 * Adds what this device does not have; nothing is overwritten, and another version of a project comes
 * beside the one that is there. Answers what came. A full disk may have kept an earlier attempt from
 * listing what it had written.
 */
export async function openBackup(
  file: Blob,
): Promise<{ newProjects: number; hasNewDesigns: boolean }> {
  const { projects, photos, designs } = v.parse(backup, JSON.parse(await file.text()));
  const places = await placePhotos(photos);
  const placeOf = (path: string): string => places.get(path) ?? path;
  let hasNewDesigns = false;
  for (const { path, text } of designs) {
    if (await fileExists(path)) continue;
    await writeFile(path, text);
    hasNewDesigns = true;
  }
  const listed = new Set(await projectIds());
  const added: string[] = [];
  for (const { id: ownId, project: stored } of projects) {
    const { id, project } = await besideOtherVersion(ownId, mapPhotoPaths(stored, placeOf));
    const path = projectPath(id);
    const isThere = await fileExists(path);
    if (isThere && listed.has(id)) continue;
    if (!isThere) await writeFile(path, project);
    added.push(id);
  }
  if (added.length > 0) await addToLists(added);
  return { newProjects: added.length, hasNewDesigns };
}
