import { uniqueByToMap } from '@/core/util/arrays';
import { minBy } from '@/core/util/collections';
import type { PageBasedProjectModel } from '@/model/project/stored-project';
import { isPhotoProjectResource, type StoredPhoto } from '@/model/project/stored-resources';

/**
 * A photo that was added more than once becomes one again, whichever frames show it. Not for a
 * project that is open already: undo would bring back frames whose photos are gone.
 */
export function mergeDuplicatePhotos(project: PageBasedProjectModel): PageBasedProjectModel {
  const photos = project.resources.filter(isPhotoProjectResource);
  const byUrl = Map.groupBy(
    photos.filter(({ url }) => url),
    ({ url }) => url,
  );
  const keptIds = new Map<string, string>();
  for (const same of byUrl.values()) {
    const kept = minBy(same, ({ structureData }) => structureData.groupId);
    for (const { id } of same) if (kept && id !== kept.id) keptIds.set(id, kept.id);
  }
  if (keptIds.size === 0) return project;
  return {
    ...project,
    resources: project.resources.filter(({ id }) => !keptIds.has(id)),
    pageResources: project.pageResources.map((pageResource) => {
      const resourceId = keptIds.get(pageResource.resourceId);
      return resourceId === undefined ? pageResource : { ...pageResource, resourceId };
    }),
  };
}

/** The photos on the pages come first, in the order of the pages. */
export function galleryOfProject(project: PageBasedProjectModel): readonly StoredPhoto[] {
  const photos = uniqueByToMap(project.resources.filter(isPhotoProjectResource), ({ id }) => id);
  const pageResources = uniqueByToMap(project.pageResources, ({ id }) => id);
  const placed = project.pages
    .flatMap(({ resources }) => resources)
    .flatMap((id) => photos.get(pageResources.get(id)?.resourceId ?? '') ?? []);
  return [...new Set([...placed, ...photos.values()])];
}
