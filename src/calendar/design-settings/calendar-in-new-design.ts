import { isDefined } from '@/core/values';
import { isPhotoEntry, type PlaceablePhoto } from '@/model/project/library';
import { coverCopiesFor, withCoverCopies } from '@/projects/paged-projects/cover-copies';
import type { CalendarProject } from '../project/calendar-project';
import type { CalendarDesignSettings } from './calendar-design-settings';

export type DesignedCalendar = Pick<CalendarProject, 'library' | 'designSettings'>;

/** The design names any photo for the cover; the calendar gets a copy of it, and names that. */
export function inNewDesign(
  { library, designSettings }: DesignedCalendar,
  settings: CalendarDesignSettings,
  coverPhotos: readonly PlaceablePhoto[],
): DesignedCalendar {
  const photos = [...library.filter(isPhotoEntry), ...coverPhotos];
  const cover = coverCopiesFor(photos, coverIdsOf(settings), coverIdsOf(designSettings));
  const [coverImageId] = cover.newCoverIds;
  return {
    library: withCoverCopies(library, [cover]),
    designSettings: { ...settings, coverImageId },
  };
}

function coverIdsOf({ coverImageId }: CalendarDesignSettings): readonly string[] {
  return [coverImageId].filter(isDefined);
}
