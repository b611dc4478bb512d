import { isNumber, omit, sortBy } from 'es-toolkit';
import { deepEqual } from '@/core/util/equality';
import { parseJson, toJson } from '@/core/values';
import { isPageBasedCapableModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import {
  isCalendariumProjectResource,
  isCalendariumV2ProjectResource,
  isPhotoProjectResource,
  type StoredResource,
} from '@/model/project/stored-resources';

/** They change with saves, catalogues and builds, while what is printed stays the same. */
const NEVER_PRINTED = [
  'id',
  'name',
  'contentVersion',
  'lastModifiedDate',
  'modelVersion',
  'clientVersion',
  'productDataVersion',
  'fileVersions',
  'warnings',
] as const;

/** Whether two projects are the same piece, although one may have been stored and opened since. */
export function isPrintedAlike(one: ProjectModel, other: ProjectModel): boolean {
  return deepEqual(contentOf(one), contentOf(other));
}

/** An opened project has its photos in another order. */
function contentOf(project: ProjectModel): unknown {
  const lastingIds = new Map(project.resources.map((resource) => [resource.id, idOf(resource)]));
  const content = {
    ...omit(project, NEVER_PRINTED),
    resources: sortBy(project.resources.map(withoutOrigin), ['id']),
    ...(isPageBasedCapableModel(project) && {
      pageResources: project.pageResources.map((place) => ({
        ...place,
        resourceId: lastingIds.get(place.resourceId) ?? place.resourceId,
      })),
    }),
  };
  return parseJson(toJson(content), (_, value) => (isNumber(value) ? rounded(value) : value));
}

/** What is calculated anew when a project is opened differs in its last digit. */
function rounded(value: number): number {
  return Number(value.toPrecision(9));
}

/** The id of a photo says which one it is, wherever it lies and whatever is known of it. */
function withoutOrigin(resource: StoredResource) {
  return isPhotoProjectResource(resource)
    ? { id: resource.id }
    : { ...resource, id: idOf(resource) };
}

/** Each build gives the picture of a month's grid another id. */
function idOf(resource: StoredResource): string {
  const isGrid = isCalendariumProjectResource(resource) || isCalendariumV2ProjectResource(resource);
  return isGrid ? `${resource.year}-${resource.month}` : resource.id;
}
