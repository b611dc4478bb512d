import type { ProductData } from '../resources/catalogue.ts';
import type { PageResource, ProjectModel } from './project-model.ts';

type Pages = Pick<ProductData, 'contentLayouts'>;

/** The largest photo of the first page that shows one in front stands for the whole project. */
export function titlePhotoOf(model: ProjectModel, product?: Pages): string | undefined {
  const photoIds = model.resources
    .filter(({ type }) => type === 'photoProjectResource')
    .map(({ id }) => id);
  const photos = new Set(photoIds);
  const placements = new Map((model.pageResources ?? []).map((entry) => [entry.id, entry]));
  for (const page of model.pages ?? []) {
    const front = startOfFront(product, page.designRegionId);
    const inFront = (page.resources ?? [])
      .flatMap((id) => placements.get(id) ?? [])
      .filter((entry) => photos.has(entry.resourceId) && reaches(entry, front));
    const [largest] = inFront.sort((one, other) => areaOf(other) - areaOf(one));
    if (largest) return largest.resourceId;
  }
  return photoIds[0];
}

/** Back, spine and front of a book's cover lie on one page, in this order. */
function startOfFront(product: Pages | undefined, layoutId: string | null | undefined): number {
  const layout = product?.contentLayouts?.find(({ id }) => id === layoutId);
  const regions = layout?.designRegions
    .flatMap(({ layoutRegionSets }) => layoutRegionSets)
    .flatMap(({ layoutRegions }) => layoutRegions);
  return regions?.find(({ layoutRegionId }) => layoutRegionId === 'frontCover')?.x ?? 0;
}

/** A photo of the back may end where the front begins; one behind the whole cover goes far on. */
const reaches = ({ framePlacement }: PageResource, front: number) =>
  front === 0 || (framePlacement?.centerX ?? 0) + (framePlacement?.width ?? 0) / 4 > front;

const areaOf = ({ framePlacement }: PageResource) =>
  (framePlacement?.width ?? 0) * (framePlacement?.height ?? 0);
