import { groupBy } from '@/core/util/arrays';
import { NO_GROUP_ID } from '@/model/project/photo';
import { isSelected, type SinglePhotoEntry } from '../model/single-photo';

/** The prints of each group of similar photos, by the group's id. */
export function similarPrintsOf<Photo extends SinglePhotoEntry>(
  photos: readonly Photo[],
): ReadonlyMap<number, readonly Photo[]> {
  const groups = groupBy(photos, groupIdOf);
  groups.delete(NO_GROUP_ID);
  return groups;
}

/** Leaves out photos that look like another one, but never what is ordered. */
export function onePhotoPerSimilarGroup<Photo extends SinglePhotoEntry>(
  photos: readonly Photo[],
): Photo[] {
  const groups = [...similarPrintsOf(photos).values()];
  const hidden = new Set(groups.flatMap(redundantOf));
  return photos.filter((photo) => !hidden.has(photo));
}

export function groupIdOf({ photo }: SinglePhotoEntry): number {
  return photo.resource.structureData.groupId;
}

function redundantOf<Photo extends SinglePhotoEntry>(group: readonly Photo[]): Photo[] {
  const deselected = group.filter((photo) => !isSelected(photo));
  if (deselected.length < group.length) return deselected;
  const best = deselected.reduce((a, b) => (qualityOf(b) > qualityOf(a) ? b : a));
  return deselected.filter((photo) => photo !== best);
}

function qualityOf({ photo }: SinglePhotoEntry): number {
  return photo.resource.structureData.quality;
}
