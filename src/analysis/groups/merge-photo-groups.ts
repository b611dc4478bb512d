import { minBy } from 'es-toolkit';
import type { LibraryPhotoGeoTime, LibraryPhotoGroup } from './photo-group';

/** A group without photos needs a date from elsewhere. */
export function photoGroupSummary(
  imageMetadata: readonly LibraryPhotoGeoTime[],
  date = 0,
): LibraryPhotoGroup {
  const times = imageMetadata.map(({ dateTaken }) => dateTaken);
  return {
    selected: false,
    startDate: times.length > 0 ? Math.min(...times) : date,
    endDate: times.length > 0 ? Math.max(...times) : date,
    imageMetadata,
  };
}

/** Makes one of two neighbours. */
export function mergePhotoGroups(
  earlier: LibraryPhotoGroup,
  later: LibraryPhotoGroup,
): LibraryPhotoGroup {
  return photoGroupSummary([...earlier.imageMetadata, ...later.imageMetadata]);
}

/** Makes one of the two neighbours that began within the shortest time. */
export function mergeClosest(groups: readonly LibraryPhotoGroup[]): readonly LibraryPhotoGroup[] {
  const pairs = groups.slice(1).map((later, index) => ({ index, earlier: groups[index], later }));
  const closest = minBy(pairs, ({ earlier, later }) => later.startDate - (earlier?.startDate ?? 0));
  if (!closest?.earlier) return groups;
  const { index, earlier, later } = closest;
  return groups.toSpliced(index, 2, mergePhotoGroups(earlier, later));
}
