import { listToMapById } from '@/core/util/collections';
import { isDefined, newUuid } from '@/core/values';
import type { PlaceablePhoto, PlaceableResource } from '@/model/project/library';

/** What a new choice for one side of the cover means for the library. */
export interface CoverCopies {
  readonly imagesToAdd: readonly PlaceablePhoto[];
  readonly idsToRemove: readonly string[];
  readonly newCoverIds: readonly string[];
}

/**
 * A cover shows copies of photos, never the photos themselves, so that those can be cropped or left
 * out without changing it. An unchanged choice keeps its copies; one that was deselected leaves the
 * cover.
 */
export function coverCopiesFor(
  photos: readonly PlaceablePhoto[],
  chosenIds: readonly string[],
  currentIds: readonly string[],
): CoverCopies {
  const photosById: ReadonlyMap<string, PlaceablePhoto> = listToMapById(photos);
  const isOnCover = (id: string) => currentIds.includes(id);
  const keptIds = chosenIds.filter((id) => isOnCover(id) && photosById.get(id)?.selected === true);
  const imagesToAdd = chosenIds
    .filter((id) => !isOnCover(id))
    .map((id) => photosById.get(id))
    .filter(isDefined)
    .map(copyForCover);
  return {
    imagesToAdd,
    idsToRemove: currentIds.filter((id) => !keptIds.includes(id)),
    newCoverIds: [...keptIds, ...imagesToAdd.map(({ id }) => id)],
  };
}

function copyForCover(photo: PlaceablePhoto): PlaceablePhoto {
  return { ...photo, id: newUuid(), selected: true, fillsSpread: undefined };
}

/** The library once the new choice holds. */
export function withCoverCopies(
  library: readonly PlaceableResource[],
  sides: readonly CoverCopies[],
): PlaceableResource[] {
  const removed = new Set(sides.flatMap(({ idsToRemove }) => idsToRemove));
  return [
    ...library.filter(({ id }) => !removed.has(id)),
    ...sides.flatMap(({ imagesToAdd }) => imagesToAdd),
  ];
}
