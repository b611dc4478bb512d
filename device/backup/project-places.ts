import { isPlainObject } from 'es-toolkit';
import { shareSuccess } from '@/core/async/share-success';
import { beginningOf } from '@/core/util/beginning-of';
import { fileExists, readTextFile } from '../storage/files';
import { idOfFile, projectPath, savedProjectFiles } from './project-lists';
import { storageText } from './storage-texts';

/** As many letters as a name may have. */
const LONGEST_NAME = 40;

/** They change when a project is saved again or renamed, while it is still the same. */
const PASSING = {
  id: undefined,
  name: undefined,
  lastModifiedDate: undefined,
  clientVersion: undefined,
  modelVersion: undefined,
  productDataVersion: undefined,
  fileVersions: undefined,
};

interface ProjectPlace {
  readonly id: string;
  /** What has to be written there; nothing where the device has it already. */
  readonly project?: string;
}

/** Knows where the projects of a backup belong on a device that has some of them. */
export class ProjectPlaces {
  private readonly findContents = shareSuccess(async () => {
    const contents = new Map<string | undefined, string>();
    for (const path of await savedProjectFiles()) {
      contents.set(await markOf(await readOrNothing(path)), idOfFile(path));
    }
    return contents;
  });

  /** A project stays what it is, unless the device has another version, beside which it then comes. */
  async placeOf(id: string, project: string): Promise<ProjectPlace> {
    const path = projectPath(id);
    if (!(await fileExists(path))) return { id, project };
    const known = await readTextFile(path).catch(() => project);
    const [mark, knownMark] = [await markOf(project), await markOf(known)];
    if (!mark || mark === knownMark) return { id };
    // Nobody can open what is damaged.
    if (!knownMark) return { id, project };
    const versionId = (await this.findContents()).get(mark);
    return versionId ? { id: versionId } : newVersion(project);
  }
}

function newVersion(project: string): ProjectPlace {
  const id = crypto.randomUUID();
  const { name = '', ...fields } = JSON.parse(project) as { readonly name?: string };
  const versionName = beginningOf(storageText('versionName', { name }), LONGEST_NAME);
  return { id, project: JSON.stringify({ ...fields, id, name: versionName }) };
}

const readOrNothing = (path: string): Promise<string> => readTextFile(path).catch(() => '');

/** Tells what a project consists of; nothing where it can't be read. */
async function markOf(project: string): Promise<string | undefined> {
  try {
    const fields: unknown = JSON.parse(project);
    if (!isPlainObject(fields)) return undefined;
    const content = new TextEncoder().encode(JSON.stringify({ ...fields, ...PASSING }));
    return String(new Uint8Array(await crypto.subtle.digest('SHA-256', content)));
  } catch {
    return undefined;
  }
}
