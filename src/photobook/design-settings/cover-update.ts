import type { PlaceablePhoto, PlaceableResource } from '@/core/project-model/library';
import { listToMapById } from '@/core/util/collections';
import { isDefined, newUuid } from '@/core/values';
import type { BookDesignSettings } from './book-design-settings';

/** What a new choice for one side of the cover means for the library. */
export interface CoverUpdateData {
  readonly imagesToAdd: readonly PlaceablePhoto[];
  readonly idsToRemove: readonly string[];
  readonly newCoverIds: readonly string[];
}

export interface CoverUpdate {
  readonly newSettings: BookDesignSettings;
  readonly frontCoverUpdateData: CoverUpdateData;
  readonly backCoverUpdateData: CoverUpdateData;
}

type Photos = ReadonlyMap<string, PlaceablePhoto>;

/**
 * A cover shows copies of photos, never the photos themselves, so that those can be cropped or left
 * out without changing it. An unchanged choice keeps its copies.
 */
export function computeCoverUpdate(
  photos: readonly PlaceablePhoto[],
  update: Partial<BookDesignSettings>,
  current: BookDesignSettings,
): CoverUpdate {
  const photosById: Photos = listToMapById(photos);
  const newSettings = { ...current, ...update };
  const frontCoverUpdateData = updateSide(
    photosById,
    current.frontCoverResourceIds,
    newSettings.frontCoverResourceIds,
  );
  const backCoverUpdateData = updateSide(
    photosById,
    current.backCoverResourceIds,
    newSettings.backCoverResourceIds,
  );
  return {
    newSettings: {
      ...newSettings,
      frontCoverResourceIds: frontCoverUpdateData.newCoverIds,
      backCoverResourceIds: backCoverUpdateData.newCoverIds,
    },
    frontCoverUpdateData,
    backCoverUpdateData,
  };
}

/** A copy that was deselected leaves the cover. */
function updateSide(
  photos: Photos,
  currentIds: readonly string[],
  chosenIds: readonly string[],
): CoverUpdateData {
  const isOnCover = (id: string) => currentIds.includes(id);
  const isKept = (id: string) => isOnCover(id) && photos.get(id)?.selected === true;
  const keptIds = chosenIds.filter(isKept);
  const imagesToAdd = chosenIds
    .filter((id) => !isOnCover(id))
    .map((id) => photos.get(id))
    .filter(isDefined)
    .map(copyForCover);
  return {
    imagesToAdd,
    idsToRemove: currentIds.filter((id) => !keptIds.includes(id)),
    newCoverIds: [...keptIds, ...imagesToAdd.map(({ id }) => id)],
  };
}

function copyForCover(photo: PlaceablePhoto): PlaceablePhoto {
  return { ...photo, id: newUuid(), selected: true };
}

/** The library once the new choice holds. */
export function withCovers(
  library: readonly PlaceableResource[],
  { frontCoverUpdateData, backCoverUpdateData }: CoverUpdate,
): PlaceableResource[] {
  const sides = [frontCoverUpdateData, backCoverUpdateData];
  const removed = new Set(sides.flatMap(({ idsToRemove }) => idsToRemove));
  return [
    ...library.filter(({ id }) => !removed.has(id)),
    ...sides.flatMap(({ imagesToAdd }) => imagesToAdd),
  ];
}
