import { assertEquals } from '@/core/util/assertions';
import { newUuid, parseJson, toJson } from '@/core/values';
import {
  cloudProjectIdOf,
  hasNoUrl,
  isTempCloudProject,
  markAsTempCloudProject,
  withCloudProjectId,
  withoutTempCloudMark,
} from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import { isPhotoProjectResource, type StoredResource } from '@/model/project/stored-resources';
import { isMarkedAsSaved, markAsSaved } from '../saving/saved-content';

/** What only this device has to know; in memory these are marks that never reach the shop. */
interface CloudNotes {
  readonly isTempCloudProject: boolean;
  /** The cloud projects that hold photos which this device lacks or may lose, by the photos' ids. */
  readonly photoSources: Readonly<Record<string, string>>;
}

type ProjectFile = ProjectModel & {
  readonly cloudNotes?: CloudNotes;
  readonly isSaved?: boolean;
};

export function toProjectFile(project: ProjectModel): string {
  const cloudNotes: CloudNotes = {
    isTempCloudProject: isTempCloudProject(project),
    // The cloud holds all photos of its own projects, wherever they once came from.
    photoSources: isInCloud(project) ? {} : photoSourcesOf(project.resources),
  };
  return toJson({ ...project, cloudNotes, isSaved: isMarkedAsSaved(project) || undefined });
}

export function parseProjectFile(text: string): ProjectModel {
  const { cloudNotes, isSaved, ...stored } = parseJson(text) as ProjectFile;
  const dated = { ...stored, lastModifiedDate: new Date(stored.lastModifiedDate) };
  const project = isSaved ? markAsSaved(dated) : dated;
  if (!cloudNotes) return project;
  const resources = withPhotoSources(project.resources, ({ id }) => cloudNotes.photoSources[id]);
  return cloudNotes.isTempCloudProject
    ? markAsTempCloudProject({ ...project, resources })
    : { ...project, resources };
}

/** A file that names another project than its own would replace that one when it is saved. */
export function parseSavedProject(text: string, projectId: string): ProjectModel {
  const project = parseProjectFile(text);
  assertEquals(project.id, projectId);
  return project;
}

/** A copy that belongs to this device, though the cloud may still hold some of its photos. */
export function toDeviceCopy(project: ProjectModel): ProjectModel {
  const resources = isInCloud(project)
    ? withPhotoSources(project.resources, (photo) => (hasNoUrl(photo) ? project.id : undefined))
    : project.resources;
  return withoutTempCloudMark({ ...project, id: newUuid(), contentVersion: 0, resources });
}

const isInCloud = ({ contentVersion }: ProjectModel): boolean => contentVersion !== 0;

function photoSourcesOf(resources: readonly StoredResource[]): Record<string, string> {
  const sources: Record<string, string> = {};
  for (const resource of resources) {
    const source = cloudProjectIdOf(resource);
    if (source) sources[resource.id] = source;
  }
  return sources;
}

function withPhotoSources(
  resources: readonly StoredResource[],
  sourceOf: (photo: StoredResource) => string | undefined,
): readonly StoredResource[] {
  return resources.map((resource) => {
    const source = sourceOf(resource);
    return source && isPhotoProjectResource(resource)
      ? withCloudProjectId(resource, source)
      : resource;
  });
}
