import type { CenterRect } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { assertNonEmpty, uniqueByToMap } from '@/core/util/arrays';
import type { PageLayout, PageLayoutItem, ProjectLayout } from '@/model/project/layout';
import type { PlaceableResource } from '@/model/project/library';
import type { PageResource, StoredPage } from '@/model/project/stored-project';
import { placedImageToBackend } from './library-mapping';
import { ProjectCorruptedError } from './project-corrupted-error';

interface StoredPages {
  readonly pages: readonly StoredPage[];
  readonly pageResources: readonly PageResource[];
}

const NO_PLACEMENT: CenterRect<MM> = {
  width: MM(0),
  height: MM(0),
  centerX: MM(0),
  centerY: MM(0),
};

/** Entries that lie on no page are stored after all others. */
export function pagesToBackend(
  library: readonly PlaceableResource[],
  { layout }: { readonly layout?: Pick<ProjectLayout, 'pages'> | undefined },
): StoredPages {
  const entries = uniqueByToMap(library, ({ id }) => id);
  const toPageResource = ({ placeableResourceId, placement }: PageLayoutItem): PageResource => {
    const entry = entries.get(placeableResourceId);
    if (!entry) throw new ProjectCorruptedError('referenced image was not found');
    return placedImageToBackend(entry, placement);
  };
  const pages = layout?.pages ?? [];
  const placed = pages.flatMap(({ resources }) => resources.map(toPageResource));
  const placedIds = new Set(placed.map(({ id }) => id));
  const others = library.filter(({ id }) => !placedIds.has(id));
  return {
    pages: pages.map(pageToBackend),
    pageResources: [...placed, ...others.map((entry) => placedImageToBackend(entry))],
  };
}

export function pagesToFrontend(
  pages: readonly StoredPage[],
  pageResources: readonly PageResource[],
): PageLayout[] {
  const pageResourcesById = uniqueByToMap(pageResources, ({ id }) => id);
  const toItem = (id: string): PageLayoutItem => {
    const pageResource = pageResourcesById.get(id);
    if (!pageResource) throw new ProjectCorruptedError('Referenced page resource is missing');
    return { placeableResourceId: id, placement: placementOf(pageResource) };
  };
  return pages.map(({ designRegionId, resources, layoutRegionSetId, layoutStyles }) => ({
    id: designRegionId,
    resources: resources.map(toItem),
    layoutRegionSetId,
    backgroundColors: assertNonEmpty(layoutStyles.map(({ backgroundColor }) => backgroundColor)),
  }));
}

function pageToBackend(page: PageLayout): StoredPage {
  const { id, layoutRegionSetId, resources, backgroundColors } = page;
  return {
    designRegionId: id,
    layoutRegionSetId,
    resources: resources.map(({ placeableResourceId }) => placeableResourceId),
    layoutStyles: backgroundColors.map((backgroundColor) => ({ backgroundColor })),
  };
}

function placementOf({ framePlacement }: PageResource): CenterRect<MM> {
  return { ...NO_PLACEMENT, ...(framePlacement as CenterRect<MM> | undefined) };
}
