import type { PageResource, ProjectModel, StoredPage } from './stored-project';
import { isPhotoProjectResource, type StoredPhoto, type StoredResource } from './stored-resources';

export interface PhotoPlacement {
  readonly resource: StoredPhoto;
  readonly pageResource: PageResource;
}

/** The photos on a page, in the page's order. @public */
export function photoPlacementsOfPage(
  page: Pick<StoredPage, 'resources'>,
  pageResources: readonly PageResource[],
  resources: readonly StoredResource[],
): PhotoPlacement[] {
  return page.resources.flatMap((id) => {
    const pageResource = pageResources.find((candidate) => candidate.id === id);
    const resource = resources.find((candidate) => candidate.id === pageResource?.resourceId);
    return pageResource && resource && isPhotoProjectResource(resource)
      ? [{ resource, pageResource }]
      : [];
  });
}

/** Sorts the smallest frame first. @public */
export function compareFrameArea(a: PageResource, b: PageResource): number {
  return frameAreaOf(a) - frameAreaOf(b);
}

function frameAreaOf({ framePlacement }: PageResource): number {
  return (framePlacement?.width ?? 0) * (framePlacement?.height ?? 0);
}

export type PhotoChooser = (
  placements: readonly PhotoPlacement[],
  page: StoredPage,
  project: ProjectModel,
) => Promise<readonly PhotoPlacement[]>;

/** The photo that stands for a project: the largest accepted one of the first page that has any. */
export async function findProjectResourceAsync(
  project: ProjectModel,
  choose: PhotoChooser,
): Promise<StoredPhoto | undefined> {
  if ('pages' in project) {
    for (const page of project.pages) {
      if (page.resources.length === 0) continue;
      const placements = photoPlacementsOfPage(page, project.pageResources, project.resources);
      const accepted = await choose(placements, page, project);
      const [largest] = accepted.toSorted((a, b) =>
        compareFrameArea(b.pageResource, a.pageResource),
      );
      if (largest) return largest.resource;
    }
  }
  return project.resources.find(isPhotoProjectResource);
}
