import { isSameDay, startOfDay, subDays } from 'date-fns';
import { groupBy } from '@/core/util/arrays';
import type { PhotoGeoTime } from './photo-group';
import type { PhotoPlaces } from './places/photo-places';

/** Closer photos are taken at home. */
export const AROUND_HOME = 2;
/** Trips in the own country stay on one side of this distance from home. */
const DAY_TRIP = 55;

export interface PhotoDay<Photo extends PhotoGeoTime> {
  /** The start of the day, in milliseconds. */
  readonly date: number;
  readonly photos: readonly Photo[];
  /** In the order in which they were visited. */
  readonly countries: readonly string[];
  readonly isAbroad: boolean;
  /** The average in kilometres, where home is known. */
  readonly distanceToHome: number | undefined;
}

/** The days on which photos were taken, the newest first. */
export function photoDaysOf<Photo extends PhotoGeoTime>(
  photos: readonly Photo[],
  places: PhotoPlaces,
  homeCountry: string,
): PhotoDay<Photo>[] {
  const days = groupBy(photos, ({ dateTaken }) => startOfDay(dateTaken).getTime());
  return [...days]
    .sort(([one], [other]) => other - one)
    .map(([date, ofDay]) => {
      const visited = ofDay.map((photo) => places.countryOf(photo)?.id);
      const countries = [...new Set(visited)].filter((id) => id !== undefined);
      return {
        date,
        photos: ofDay,
        countries,
        isAbroad: countries.some((id) => id !== homeCountry),
        distanceToHome: places.averageDistanceToHome(ofDay),
      };
    });
}

type AnyDay = PhotoDay<PhotoGeoTime>;

/** Whether two days, the later one first, are parts of one journey. */
export function isSameJourney(later: AnyDay, earlier: AnyDay): boolean {
  const isSameCountryAbroad =
    later.isAbroad && earlier.isAbroad && later.countries[0] === earlier.countries[0];
  return isSameCountryAbroad || continuesNextDay(later, earlier);
}

function continuesNextDay(later: AnyDay, earlier: AnyDay): boolean {
  if (!isSameDay(subDays(later.date, 1), earlier.date)) return false;
  const [one, other] = [later.distanceToHome, earlier.distanceToHome];
  if (one === undefined || other === undefined) return one === other;
  if (one <= AROUND_HOME || other <= AROUND_HOME) return false;
  if (later.isAbroad || earlier.isAbroad) return later.isAbroad && earlier.isAbroad;
  return one < DAY_TRIP === other < DAY_TRIP && Math.abs(one - other) < DAY_TRIP;
}
