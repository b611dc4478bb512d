import { addDays, endOfYear, startOfYear, subDays, subYears } from 'date-fns';
import type { PhotoGeoTime, PhotoGroup } from './photo-group';

const ENOUGH_PHOTOS = 50;

/**
 * Adds the photos of the last calendar year, with New Year's Eve on both ends. They are on top while
 * the year is new, later they take their place in time.
 */
export function withYearInReview(
  highlights: readonly PhotoGroup[],
  photos: readonly PhotoGeoTime[],
  titleOf: (year: number) => string,
): readonly PhotoGroup[] {
  const now = new Date();
  const lastYear = subYears(now, 1);
  const [startDate, endDate] = [startOfYear(lastYear).getTime(), endOfYear(lastYear).getTime()];
  const firstEve = subDays(startDate, 1).getTime();
  const endOfLastEve = addDays(endDate, 1).getTime();
  const imageMetadata = photos.filter(
    ({ dateTaken }) => dateTaken >= firstEve && dateTaken < endOfLastEve,
  );
  if (imageMetadata.length < ENOUGH_PHOTOS) return highlights;

  const country = titleOf(lastYear.getFullYear());
  const review = { selected: false, startDate, endDate, imageMetadata, country, countryName: '' };
  const firstOlder = highlights.findIndex((highlight) => highlight.endDate <= firstEve);
  const place = firstOlder === -1 ? highlights.length : firstOlder;
  return highlights.toSpliced(now.getMonth() < 2 ? 0 : place, 0, review);
}
