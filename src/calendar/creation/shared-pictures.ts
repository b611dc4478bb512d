import { getOrSet } from '@/core/util/collections';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
import type { PhotoResource } from '@/model/project/photo';

/**
 * A photo given to several months has an entry for each. All of them show the same file, which is
 * sent to the shop once when they share it.
 */
export function withSharedPictures(
  library: readonly PlaceableResource[],
): readonly PlaceableResource[] {
  const photoOf = new Map<string, PhotoResource>();
  return library.map((entry) => {
    if (!isPhotoEntry(entry)) return entry;
    const resource = getOrSet(photoOf, entry.resource.originalPath, entry.resource);
    return resource === entry.resource ? entry : { ...entry, resource };
  });
}
