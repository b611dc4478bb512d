import { inject, Injectable } from '@angular/core';
import { addMonths } from 'date-fns';
import { maxBy } from 'es-toolkit';
import type { PlaceablePhoto } from '@/model/project/library';
import { mergeClosest, photoGroupSummary } from './merge-photo-groups';
import type { LibraryPhotoGeoTime, LibraryPhotoGroup } from './photo-group';
import { PhotoGroupsService } from './photo-groups-service';

const MONTHS = 12;

/** Gives each month of a calendar photos that belong together. */
@Injectable({ providedIn: 'root' })
export class CalendarPhotoGroupsService {
  private readonly photoGroupsService = inject(PhotoGroupsService);

  /** Exactly twelve groups, the oldest first; with few photos the last ones are empty. */
  async generateSections(photos: readonly PlaceablePhoto[]): Promise<readonly LibraryPhotoGroup[]> {
    const sections = await this.photoGroupsService.generateSections(photos);
    let groups: readonly LibraryPhotoGroup[] =
      sections.length > 0 ? sections : [photoGroupSummary([], Date.now())];
    for (let count = groups.length; count < MONTHS; count++) groups = splitRichest(groups);
    while (groups.length > MONTHS) groups = mergeClosest(groups);
    while (groups.length < MONTHS) groups = [...groups, monthAfter(groups)];
    return groups;
  }
}

function splitRichest(groups: readonly LibraryPhotoGroup[]): readonly LibraryPhotoGroup[] {
  const richest = maxBy(groups, distinctStructureGroupCount);
  if (!richest || distinctStructureGroupCount(richest) < 2) return groups;
  const photos = richest.imageMetadata;
  const split = middleOf(photos);
  const halves = [photos.slice(0, split), photos.slice(split)].map((half) =>
    photoGroupSummary(half),
  );
  return groups.toSpliced(groups.indexOf(richest), 1, ...halves);
}

/** After the similar photos in the middle, or before them where nothing follows. */
function middleOf(photos: readonly LibraryPhotoGeoTime[]): number {
  const middle = photos[Math.ceil(photos.length / 2) - 1];
  const isSimilar = (photo: LibraryPhotoGeoTime) =>
    similarGroupOf(photo) === similarGroupOf(middle);
  const end = photos.findLastIndex(isSimilar) + 1;
  return end < photos.length ? end : photos.findIndex(isSimilar);
}

function distinctStructureGroupCount({ imageMetadata }: LibraryPhotoGroup): number {
  return new Set(imageMetadata.map(similarGroupOf)).size;
}

function similarGroupOf(photo: LibraryPhotoGeoTime | undefined): number | undefined {
  return photo?.photo.resource.structureData.groupId;
}

function monthAfter(groups: readonly LibraryPhotoGroup[]): LibraryPhotoGroup {
  return photoGroupSummary([], addMonths(groups.at(-1)?.startDate ?? 0, 1).getTime());
}
