import { uniqueByToMap } from '@/core/util/arrays';
import { deepEqual, keepEqual } from '@/core/util/equality';
import type { PageLayoutItem, ProjectLayout } from '@/model/project/layout';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';

interface KnownProject {
  readonly library: readonly PlaceableResource[];
  readonly layout?: ProjectLayout | undefined;
}

/** The new pages of a project, and its library with what stands on them beside the photos. */
export function pagesAndEntries(next: ProjectLayout, project: KnownProject) {
  const layout = withKnownParts(next, project);
  return {
    layout,
    library: [...project.library.filter(isPhotoEntry), ...layout.staticResources],
  };
}

/**
 * A new layout brings all titles and grids anew, though most say what the present ones do. Those
 * stay, and with them the pages they stand on, so that nothing is drawn again without need.
 */
function withKnownParts(next: ProjectLayout, { library, layout }: KnownProject) {
  const known = uniqueByToMap(
    library.filter((entry) => !isPhotoEntry(entry)),
    ({ resource }) => resource.id,
  );
  const knownFor = (entry: PlaceableResource): PlaceableResource => {
    const present = known.get(entry.resource.id);
    return present && deepEqual({ ...present, id: entry.id }, entry) ? present : entry;
  };
  const staticResources = next.staticResources.map(knownFor);
  const knownIds = new Map(
    next.staticResources.map(({ id }, index) => [id, staticResources[index]?.id ?? id]),
  );
  const withKnownId = (item: PageLayoutItem): PageLayoutItem => {
    const placeableResourceId = knownIds.get(item.placeableResourceId);
    return placeableResourceId ? { ...item, placeableResourceId } : item;
  };
  const pages = next.pages.map((page) => ({ ...page, resources: page.resources.map(withKnownId) }));
  return { ...next, staticResources, pages: keepEqual(layout?.pages, pages) };
}
