import { getOrSet, incrementCount, listToMapById } from '@/core/util/collections';
import type { Section } from '@/model/project/layout';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
import { NO_GROUP_ID, type PhotoResource } from '@/model/project/photo';

/** Who gives a photo to several months wants all of them: they are no similar photos to choose from. */
export function withIndependentMonths(
  library: readonly PlaceableResource[],
  sections: readonly Section[],
): readonly PlaceableResource[] {
  const months = countMonths(library, sections);
  const independent = new Map<string, PhotoResource>();
  return library.map((entry) => {
    if (!isPhotoEntry(entry) || (months.get(entry.resource.id) ?? 0) < 2) return entry;
    const { id, structureData } = entry.resource;
    // The months go on sharing one photo, which is sent to the shop once.
    const resource = getOrSet(independent, id, {
      ...entry.resource,
      structureData: { ...structureData, groupId: NO_GROUP_ID },
    });
    return { ...entry, resource };
  });
}

/** In how many months each photo stands. */
function countMonths(
  library: readonly PlaceableResource[],
  sections: readonly Section[],
): ReadonlyMap<string, number> {
  const photos = listToMapById(library.filter(isPhotoEntry));
  const months = new Map<string, number>();
  for (const { items } of sections) {
    const ids = new Set(items.flatMap((id) => photos.get(id)?.resource.id ?? []));
    for (const id of ids) incrementCount(months, id);
  }
  return months;
}
