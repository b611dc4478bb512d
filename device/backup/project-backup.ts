import * as v from 'valibot';
import { findIdentities, placePhotos } from '../gallery/photo-table';
import { fileExists, listFiles, readTextFile, writeFile } from '../storage/files';
import { linesOf } from './lines';
import { ProjectPlaces } from './project-places';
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

type Backup = v.InferInput<typeof backup>;

const designFiles = () => listFiles('custom-designs');

export const hasWork = async (): Promise<boolean> =>
  (await savedProjectFiles()).length > 0 || (await designFiles()).length > 0;

/** Each line is a backup of its own: earlier builds wrote a single one. */
const lineOf = (part: Partial<Backup>): Blob =>
  new Blob([JSON.stringify({ projects: [], ...part }), '\n']);

export async function createBackup(): Promise<Blob> {
  const projects: Blob[] = [];
  const paths = new Set<string>();
  for (const id of await projectIds()) {
    const project = await readTextFile(projectPath(id)).catch(() => undefined);
    if (!project) continue;
    projects.push(lineOf({ projects: [{ id, project }] }));
    mapPhotoPaths(project, (path) => {
      paths.add(path);
      return path;
    });
  }
  const designs = await Promise.all(
    (await designFiles()).map(async (path) => ({ path, text: await readTextFile(path) })),
  );
  const photos = await findIdentities([...paths]);
  return new Blob([lineOf({ photos, designs }), ...projects], { type: 'application/json' });
}

/**
 * Adds what this device does not have; nothing is overwritten but what is damaged, and another version
 * of a project comes beside the one that is there. Answers what came.
 */
export async function openBackup(
  file: Blob,
): Promise<{ newProjects: number; hasNewDesigns: boolean }> {
  let photoPlaces: ReadonlyMap<string, string> = new Map();
  const projectPlaces = new ProjectPlaces();
  const listed = new Set(await projectIds());
  const added: string[] = [];
  let hasNewDesigns = false;
  try {
    for await (const line of linesOf(file)) {
      const { projects, photos, designs } = v.parse(backup, JSON.parse(line));
      if (photos.length > 0) photoPlaces = await placePhotos(photos);
      hasNewDesigns = (await addDesigns(designs)) || hasNewDesigns;
      for (const { id: ownId, project: stored } of projects) {
        const placed = mapPhotoPaths(stored, (path) => photoPlaces.get(path) ?? path);
        const { id, project } = await projectPlaces.placeOf(ownId, placed);
        if (project !== undefined) await writeFile(projectPath(id), project);
        // A full disk may have kept an earlier attempt from listing what it had written.
        if (project !== undefined || !listed.has(id)) added.push(id);
      }
    }
  } finally {
    if (added.length > 0) await addToLists(added);
  }
  return { newProjects: added.length, hasNewDesigns };
}

async function addDesigns(designs: Backup['designs'] = []): Promise<boolean> {
  let hasNew = false;
  for (const { path, text } of designs) {
    if (await fileExists(path)) continue;
    await writeFile(path, text);
    hasNew = true;
  }
  return hasNew;
}
