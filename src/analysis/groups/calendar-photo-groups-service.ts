import { inject, Injectable } from '@angular/core';
import { addMonths } from 'date-fns';
import { maxBy, minBy } from 'es-toolkit';
import type { PlaceablePhoto } from '@/core/project-model/library';
import type { LibraryPhotoGeoTime, LibraryPhotoGroup } from './photo-group';
import { PhotoGroupsService } from './photo-groups-service';

const MONTHS = 12;

/** Gives each month of a calendar photos that belong together. */
@Injectable({ providedIn: 'root' })
export class CalendarPhotoGroupsService {
  private readonly photoGroupsService = inject(PhotoGroupsService);

  /** Exactly twelve groups, the oldest first; with few photos the last ones are empty. */
  async generateSections(photos: readonly PlaceablePhoto[]): Promise<LibraryPhotoGroup[]> {
    const sections = await this.photoGroupsService.generateSections(photos);
    let groups = sections.length > 0 ? sections : [groupOf([], Date.now())];
    for (let count = groups.length; count < MONTHS; count++) groups = splitRichest(groups);
    while (groups.length > MONTHS) groups = mergeClosest(groups);
    while (groups.length < MONTHS) groups = [...groups, monthAfter(groups)];
    return groups;
  }
}

function splitRichest(groups: LibraryPhotoGroup[]): LibraryPhotoGroup[] {
  const richest = maxBy(groups, distinctStructureGroupCount);
  if (!richest || distinctStructureGroupCount(richest) < 2) return groups;
  const photos = richest.imageMetadata;
  const split = middleOf(photos);
  const halves = [photos.slice(0, split), photos.slice(split)].map((half) => groupOf(half));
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

function mergeClosest(groups: LibraryPhotoGroup[]): LibraryPhotoGroup[] {
  const pairs = groups.slice(1).map((later, index) => ({ index, earlier: groups[index], later }));
  const closest = minBy(pairs, ({ earlier, later }) => later.startDate - (earlier?.startDate ?? 0));
  if (!closest?.earlier) return groups;
  const { index, earlier, later } = closest;
  return groups.toSpliced(index, 2, groupOf([...earlier.imageMetadata, ...later.imageMetadata]));
}

function monthAfter(groups: readonly LibraryPhotoGroup[]): LibraryPhotoGroup {
  return groupOf([], addMonths(groups.at(-1)?.startDate ?? 0, 1).getTime());
}

/** A group without photos needs a date from elsewhere. */
function groupOf(imageMetadata: readonly LibraryPhotoGeoTime[], date = 0): LibraryPhotoGroup {
  const times = imageMetadata.map(({ dateTaken }) => dateTaken);
  return {
    selected: false,
    startDate: times.length > 0 ? Math.min(...times) : date,
    endDate: times.length > 0 ? Math.max(...times) : date,
    imageMetadata,
  };
}
