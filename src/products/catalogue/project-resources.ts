import { uniqueByToMap } from '@/core/util/arrays';
import type { PageResource, PageResourceTag } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';

/** A photo with one of these is the background of its page. */
export const BACKGROUND_IMAGE_TAGS: readonly PageResourceTag[] = [
  'BACKGROUND_IMAGE_FULL',
  'BACKGROUND_IMAGE_LEFT',
  'BACKGROUND_IMAGE_RIGHT',
];

export interface PlacedProjectResource {
  readonly projectResource: StoredResource;
  /** Absent while the resource lies on no page. */
  readonly projectPageResource: PageResource | undefined;
}

export function hasFramePlacement(
  pageResource: PageResource,
): pageResource is PageResource & Required<Pick<PageResource, 'framePlacement'>> {
  return pageResource.framePlacement !== undefined;
}

export function pairWithPageResources(
  resources: readonly StoredResource[],
  pageResources: readonly PageResource[],
): PlacedProjectResource[] {
  const placements = uniqueByToMap(pageResources, ({ resourceId }) => resourceId);
  return resources.map((projectResource) => ({
    projectResource,
    projectPageResource: placements.get(projectResource.id),
  }));
}
