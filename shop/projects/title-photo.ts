import type { PageResource, ProjectModel } from './project-model.ts';

/** The largest photo of the first page that has one stands for the whole project. */
export function titlePhotoOf(model: ProjectModel): string | undefined {
  const photoIds = model.resources
    .filter(({ type }) => type === 'photoProjectResource')
    .map(({ id }) => id);
  const photos = new Set(photoIds);
  const placements = new Map((model.pageResources ?? []).map((entry) => [entry.id, entry]));
  for (const page of model.pages ?? []) {
    const onPage = (page.resources ?? [])
      .map((id) => placements.get(id))
      .filter((entry) => entry !== undefined && photos.has(entry.resourceId));
    const [largest] = onPage.sort((one, other) => areaOf(other) - areaOf(one));
    if (largest) return largest.resourceId;
  }
  return photoIds[0];
}

const areaOf = (placement: PageResource | undefined) =>
  (placement?.framePlacement?.width ?? 0) * (placement?.framePlacement?.height ?? 0);
