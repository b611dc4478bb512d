import type { PlaceablePhoto, PlaceableResource } from '@/model/project/library';
import {
  type CoverCopies,
  coverCopiesFor,
  withCoverCopies,
} from '@/projects/paged-projects/cover-copies';
import type { BookDesignSettings } from './book-design-settings';

export interface CoverUpdate {
  readonly newSettings: BookDesignSettings;
  readonly frontCoverUpdateData: CoverCopies;
  readonly backCoverUpdateData: CoverCopies;
}

/** What new settings mean for both sides of the cover. */
export function computeCoverUpdate(
  photos: readonly PlaceablePhoto[],
  update: Partial<BookDesignSettings>,
  current: BookDesignSettings,
): CoverUpdate {
  const newSettings = { ...current, ...update };
  const copiesFor = (side: 'frontCoverResourceIds' | 'backCoverResourceIds') =>
    coverCopiesFor(photos, newSettings[side], current[side]);
  const frontCoverUpdateData = copiesFor('frontCoverResourceIds');
  const backCoverUpdateData = copiesFor('backCoverResourceIds');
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

/** The library once the new choice holds. */
export function withCovers(
  library: readonly PlaceableResource[],
  { frontCoverUpdateData, backCoverUpdateData }: CoverUpdate,
): PlaceableResource[] {
  return withCoverCopies(library, [frontCoverUpdateData, backCoverUpdateData]);
}
