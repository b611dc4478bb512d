import { beginningOf } from '@/core/util/texts';
import { readTextFile } from '../storage/files';
import { projectPath } from './project-lists';
import { storageText } from './storage-texts';

/** As many letters as a name may have. */
const LONGEST_NAME = 40;

/** The text of a project's file, and the id after which that is named. */
export interface SavedProject {
  readonly id: string;
  readonly project: string;
}

/**
 * A project stays what it is, unless the device has another version of it: then it becomes a project of
 * its own, and the same one each time, so that a backup can be opened again.
 */
export async function besideOtherVersion(id: string, project: string): Promise<SavedProject> {
  const known = await readTextFile(projectPath(id)).catch(() => project);
  const [content, knownContent] = [contentOf(project), contentOf(known)];
  if (!content || !knownContent || content === knownContent) return { id, project };
  const versionId = await idOfContent(content);
  const { name, ...fields } = JSON.parse(project) as { readonly name?: string };
  const versionName = beginningOf(storageText('versionName', { name: name ?? '' }), LONGEST_NAME);
  return {
    id: versionId,
    project: JSON.stringify({ ...fields, id: versionId, name: versionName }),
  };
}

/** Nothing where the project cannot be read. Saved again or renamed, it is still the same. */
function contentOf(project: string): string | undefined {
  try {
    const fields = JSON.parse(project) as object;
    return JSON.stringify({ ...fields, name: undefined, lastModifiedDate: undefined });
  } catch {
    return undefined;
  }
}

async function idOfContent(content: string): Promise<string> {
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(content));
  const digits = [...new Uint8Array(digest)].map((byte) => byte.toString(16).padStart(2, '0'));
  return digits.join('').replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*$/, '$1-$2-$3-$4-$5');
}
