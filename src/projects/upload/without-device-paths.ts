import { hasNoUrl } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';

const ON_DEVICE = 'device';

/** For the cloud: where a photo lies on this device is nobody else's business. */
export function withoutUrls(project: ProjectModel): ProjectModel {
  return withUrls(project, () => undefined);
}

/** For the question what is missing: the shop only has to know what this device can still send. */
export function withoutDevicePaths(project: ProjectModel): ProjectModel {
  return withUrls(project, (resource) => (hasNoUrl(resource) ? undefined : ON_DEVICE));
}

function withUrls(
  project: ProjectModel,
  urlOf: (resource: StoredResource) => string | undefined,
): ProjectModel {
  const resources = project.resources.map((resource) => ({ ...resource, url: urlOf(resource) }));
  return { ...project, resources };
}
