import { isDefined } from '@/core/values';
import type { LoadedPhoto } from './photo';
import type { StoredPhoto, StoredResource } from './stored-resources';

// Symbols: copies of a record keep its mark, while no stored form can contain it.
export const TEMP_CLOUD_PROJECT = Symbol('TEMP_CLOUD_PROJECT');
const CLOUD_PROJECT_ID = Symbol('CLOUD_PROJECT_ID');

/** The path of a photo that only the cloud has. */
export const CLOUD_IMAGE_ORIGINAL_PATH = '';

export function markAsTempCloudProject<Project extends object>(project: Project): Project {
  return { ...project, [TEMP_CLOUD_PROJECT]: true };
}

export function withoutTempCloudMark<Project extends object>(project: Project): Project {
  return { ...project, [TEMP_CLOUD_PROJECT]: undefined };
}

export function isTempCloudProject(project: object): boolean {
  return (project as { [TEMP_CLOUD_PROJECT]?: boolean })[TEMP_CLOUD_PROJECT] === true;
}

/** Whether the cloud holds the project, so that it is saved there and not on the device. */
export function hasContent(project: { readonly contentVersion: number }): boolean {
  return project.contentVersion !== 0 || isTempCloudProject(project);
}

/** Says which cloud project holds a photo, in memory or stored, that this device lacks or may lose. */
export function withCloudProjectId<Photo extends LoadedPhoto | StoredPhoto>(
  photo: Photo,
  projectId: string,
): Photo {
  return { ...photo, [CLOUD_PROJECT_ID]: projectId };
}

export function cloudProjectIdOf(photo: object): string | undefined {
  return (photo as { [CLOUD_PROJECT_ID]?: string })[CLOUD_PROJECT_ID];
}

/** Whether a photo in memory has to come from the cloud. */
export function isCloudImage(photo: object): boolean {
  return cloudProjectIdOf(photo) !== undefined && !('originalPath' in photo && photo.originalPath);
}

export function hasNoUrl(resource: Pick<StoredResource, 'url'>): boolean {
  return !isDefined(resource.url);
}
