import { Injectable } from '@angular/core';
import { groupBy } from '@/core/util/arrays';
import type { PlaceablePhoto } from '@/model/project/library';

/** Photos of the same, one of which stands for all. */
interface SimilarPhotoGroup {
  readonly groupId: number;
  readonly imageToDisplay: PlaceablePhoto;
  readonly photos: readonly PlaceablePhoto[];
}

export interface SimilarPhotosData {
  /** In the order in which the groups appear among the photos. */
  readonly groups: ReadonlyMap<number, SimilarPhotoGroup>;
}

@Injectable({ providedIn: 'root' })
export class SimilarPhotosService {
  similarPhotosDataOf(photos: readonly PlaceablePhoto[]): SimilarPhotosData {
    const groups = [...this.similarPhotoGroupsOf(photos)].map(
      ([groupId, alike]): [number, SimilarPhotoGroup] => [
        groupId,
        { groupId, imageToDisplay: alike.reduce(betterToShow), photos: alike },
      ],
    );
    return { groups: new Map(groups) };
  }

  /** Deselected photos hide behind the one that stands for their group. */
  isPhotoVisibleInStructureEditor(photo: PlaceablePhoto, { groups }: SimilarPhotosData): boolean {
    const group = groups.get(groupIdOf(photo));
    return photo.selected || !group || group.imageToDisplay.id === photo.id;
  }

  similarPhotoGroupsOf(
    photos: readonly PlaceablePhoto[],
  ): ReadonlyMap<number, readonly PlaceablePhoto[]> {
    return groupBy(photos, groupIdOf);
  }

  maxGroupIdOf(photos: readonly PlaceablePhoto[]): number {
    const [first, ...others] = photos.map(groupIdOf);
    return others.reduce((largest, id) => Math.max(largest, id), first ?? 0);
  }
}

export function withGroupId(photo: PlaceablePhoto, groupId: number): PlaceablePhoto {
  const { resource } = photo;
  const structureData = { ...resource.structureData, groupId };
  return { ...photo, resource: { ...resource, structureData } };
}

function groupIdOf({ resource }: PlaceablePhoto): number {
  return resource.structureData.groupId;
}

/** Of equals the later one. */
function betterToShow(one: PlaceablePhoto, other: PlaceablePhoto): PlaceablePhoto {
  if (one.selected !== other.selected) return one.selected ? one : other;
  const [quality, otherQuality] = [one, other].map((each) => each.resource.structureData.quality);
  return (quality ?? 0) > (otherQuality ?? 0) ? one : other;
}
