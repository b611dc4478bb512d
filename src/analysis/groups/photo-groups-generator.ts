import { groupBy } from '@/core/util/arrays';
import { countWhere, minBy } from '@/core/util/collections';
import { AROUND_HOME, isSameJourney, type PhotoDay, photoDaysOf } from './photo-days';
import type { PhotoGeoTime, PhotoGroup } from './photo-group';
import type { GeocodeList } from './places/geocode-list';
import { PhotoPlaces } from './places/photo-places';

export interface PhotoGroupsOptions {
  /** Below so many photos, days at home stay in. */
  readonly minNumberOfImagesToConsiderAverageImagesPerDay: number;
  /** Highlights need more photos than this. */
  readonly minNumberOfImagesInTenantCountryGroup: number;
  /** Highlights abroad need more photos from there than this. */
  readonly minNumberOfImagesInForeignCountryGroup: number;
  /** Finds highlights, which leave photos out; otherwise sections, which hold all of them. */
  readonly considerAveragePhotosPerDay: boolean;
  /** Neighbouring sections of up to so many photos become one. */
  readonly maxNumberInGroupToCombineIfWithoutAveragePerDay: number;
  /** With fewer days than this each is a section of its own. */
  readonly maxNumberOfDaysToSplitIfWithoutAveragePerDay: number;
}

const DEFAULT_OPTIONS: PhotoGroupsOptions = {
  minNumberOfImagesToConsiderAverageImagesPerDay: 1000,
  minNumberOfImagesInTenantCountryGroup: 20,
  minNumberOfImagesInForeignCountryGroup: 5,
  considerAveragePhotosPerDay: true,
  maxNumberInGroupToCombineIfWithoutAveragePerDay: 5,
  maxNumberOfDaysToSplitIfWithoutAveragePerDay: 28,
};

export interface PhotosAndPlaces<Photo extends PhotoGeoTime> {
  readonly images: readonly Photo[];
  readonly geocodeListWorld: GeocodeList;
  /** The countries of the brand, whose borders are wide. */
  readonly geocodeListLV: GeocodeList;
  /** The customer's own country. */
  readonly tenant: string;
}

/** Finds the days that belong together: a journey, a weekend away, a busy day. */
export class PhotoGroupsGenerator<Photo extends PhotoGeoTime> {
  private readonly options: PhotoGroupsOptions;
  private readonly tenant: string;
  private readonly places: PhotoPlaces;
  private readonly days: readonly PhotoDay<Photo>[];
  private readonly photoCount: number;

  constructor(
    { images, geocodeListWorld, geocodeListLV, tenant }: PhotosAndPlaces<Photo>,
    options: Partial<PhotoGroupsOptions> = {},
  ) {
    this.options = { ...DEFAULT_OPTIONS, ...options };
    this.tenant = tenant;
    const photos = this.options.considerAveragePhotosPerDay
      ? images.filter(({ dateTakenFromExif }) => dateTakenFromExif)
      : images;
    this.photoCount = photos.length;
    this.places = new PhotoPlaces(photos, geocodeListWorld, geocodeListLV, tenant);
    this.days = photoDaysOf(photos, this.places, tenant);
  }

  /** The newest group comes first. */
  createPhotoGroups(): PhotoGroup<Photo>[] {
    const groups = this.journeys().map((days) => this.groupOf(days));
    return this.options.considerAveragePhotosPerDay
      ? groups.filter((group) => this.isHighlight(group))
      : this.combineSmallNeighbours(groups);
  }

  private journeys(): PhotoDay<Photo>[][] {
    const { considerAveragePhotosPerDay, maxNumberOfDaysToSplitIfWithoutAveragePerDay } =
      this.options;
    const averagePerDay = Math.floor(this.photoCount / Math.max(1, this.days.length));
    const special = this.days.filter((day) => this.isSpecial(day, averagePerDay));
    const isSplit =
      !considerAveragePhotosPerDay &&
      this.days.length < maxNumberOfDaysToSplitIfWithoutAveragePerDay;
    const journeys = isSplit ? special.map((day) => [day]) : joinDays(special);
    if (considerAveragePhotosPerDay) return journeys;
    const others = this.days.filter((day) => !special.includes(day)).map((day) => [day]);
    return [...journeys, ...others].sort((one, other) => startOf(other) - startOf(one));
  }

  private isSpecial(day: PhotoDay<Photo>, averagePerDay: number): boolean {
    return (
      this.photoCount < this.options.minNumberOfImagesToConsiderAverageImagesPerDay ||
      day.photos.length > averagePerDay ||
      (day.distanceToHome ?? 0) > AROUND_HOME ||
      day.isAbroad
    );
  }

  private groupOf(days: readonly PhotoDay<Photo>[]): PhotoGroup<Photo> {
    const imageMetadata = days
      .flatMap(({ photos }) => photos)
      .sort((one, other) => one.dateTaken - other.dateTaken);
    const located = imageMetadata.flatMap((photo) => this.places.countryOf(photo) ?? []);
    const byCountry = groupBy(located, ({ id }) => id).values();
    const [country] = minBy(byCountry, (countries) => -countries.length) ?? [];
    return {
      selected: false,
      startDate: startOf(days),
      endDate: days[0]?.date ?? 0,
      imageMetadata,
      country: country?.id,
      countryName: country?.name,
    };
  }

  private isHighlight({ imageMetadata, country }: PhotoGroup<Photo>): boolean {
    const { minNumberOfImagesInTenantCountryGroup, minNumberOfImagesInForeignCountryGroup } =
      this.options;
    if (imageMetadata.length > minNumberOfImagesInTenantCountryGroup) return true;
    if (!country || country === this.tenant) return false;
    const isAway = (photo: Photo) => this.places.countryOf(photo)?.id !== this.tenant;
    return countWhere(imageMetadata, isAway) > minNumberOfImagesInForeignCountryGroup;
  }

  /** Many quiet days in a row become one section, however long it grows. */
  private combineSmallNeighbours(groups: readonly PhotoGroup<Photo>[]): PhotoGroup<Photo>[] {
    const combined: PhotoGroup<Photo>[] = [];
    groups.forEach((older, index) => {
      const neighbour = groups[index - 1];
      const newer = neighbour && this.areCombined(neighbour, older) ? combined.pop() : undefined;
      combined.push(newer ? combine(older, newer) : older);
    });
    return combined;
  }

  private areCombined(newer: PhotoGroup<Photo>, older: PhotoGroup<Photo>): boolean {
    const limit = this.options.maxNumberInGroupToCombineIfWithoutAveragePerDay;
    const isSmall = ({ imageMetadata }: PhotoGroup) => imageMetadata.length <= limit;
    const isAtHome = newer.country === undefined || newer.country === this.tenant;
    return isSmall(newer) && isSmall(older) && isAtHome && newer.country === older.country;
  }
}

function joinDays<Photo extends PhotoGeoTime>(days: readonly PhotoDay<Photo>[]) {
  const journeys: PhotoDay<Photo>[][] = [];
  for (const day of days) {
    const journey = journeys.at(-1);
    const later = journey?.at(-1);
    if (journey && later && isSameJourney(later, day)) journey.push(day);
    else journeys.push([day]);
  }
  return journeys;
}

function startOf(days: readonly PhotoDay<PhotoGeoTime>[]): number {
  return days.at(-1)?.date ?? 0;
}

function combine<Photo extends PhotoGeoTime>(older: PhotoGroup<Photo>, newer: PhotoGroup<Photo>) {
  return {
    ...older,
    endDate: newer.endDate,
    imageMetadata: [...older.imageMetadata, ...newer.imageMetadata],
  };
}
