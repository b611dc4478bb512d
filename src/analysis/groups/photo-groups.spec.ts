import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { setAppTenantAndLocale } from '@/core/tenant';
import type { PlaceablePhoto } from '@/model/project/library';
import { newPhoto, newPhotoEntry } from '@/photos/testing/photo-fixture';
import { StaticResourceService } from '@/resources/static-resource-service';
import { CalendarPhotoGroupsService } from './calendar-photo-groups-service';
import { isSameJourney, type PhotoDay } from './photo-days';
import { type PhotoGeoTime, sectionFromPhotoGroup } from './photo-group';
import type { PhotoGroupsOptions } from './photo-groups-generator';
import { PhotoGroupsService } from './photo-groups-service';

const square = (south: number, west: number, size: number) => ({
  polygon: [
    { latitude: south, longitude: west },
    { latitude: south + size, longitude: west },
    { latitude: south + size, longitude: west + size },
    { latitude: south, longitude: west + size },
  ],
});
const country = (id: string, ...polygonset: ReturnType<typeof square>[]) => ({
  id,
  name: `Land ${id}`,
  geometry: { coordinates: { polygonset } },
});
const home = country('AUT', square(46, 10, 3));
const abroad = country('ITA', square(40, 10, 3), square(36, 14, 1));

const places = {
  home: [48, 12],
  beside: [48.01, 12],
  lake: [47.2, 12.5],
  border: [45.8, 12],
  inland: [41, 12],
  island: [36.5, 14.5],
  sea: [39.5, 11],
} as const;

interface Visit {
  /** Days after the first. */
  readonly day: number;
  readonly at?: keyof typeof places;
  readonly count?: number;
}

const FIRST_DAY = new Date(2025, 5, 1, 12).getTime();
const HOUR = 3_600_000;

function photosOf(visits: readonly Visit[]) {
  return visits.flatMap(({ day, at, count = 1 }) => {
    const [latitude, longitude] = at ? places[at] : [];
    return Array.from({ length: count }, (_, index) => ({
      exif: { dateTaken: FIRST_DAY + day * 24 * HOUR + index, latitude, longitude },
    }));
  });
}

describe('the groups of photos', () => {
  beforeEach(() => {
    setAppTenantAndLocale('AT', 'de_AT');
    const lists = new Map([
      ['geocode-list-world', [abroad, home]],
      ['geocode-list-lv', [home]],
    ]);
    const getJsonResourceContent = (id: string) => Promise.resolve({ geocodelist: lists.get(id) });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: StaticResourceService, useValue: { getJsonResourceContent } },
      ],
    });
  });

  afterEach(() => vi.useRealTimers());

  const highlightsOf = async (visits: readonly Visit[], options?: Partial<PhotoGroupsOptions>) => {
    const photos = photosOf(visits).map((parts, index) => newPhoto(`${index}`, parts));
    return TestBed.inject(PhotoGroupsService).generateHighlights(photos, options);
  };

  const entriesOf = (visits: readonly Visit[], groupOf = (index: number) => index) =>
    photosOf(visits).map((parts, index) =>
      newPhotoEntry(`${index}`, { ...parts, structureData: { groupId: groupOf(index) } }),
    );

  const sectionsOf = async (photos: readonly PlaceablePhoto[]) =>
    (await TestBed.inject(PhotoGroupsService).generateSections(photos)).map((group) => ({
      country: group.country,
      items: sectionFromPhotoGroup(group).items,
    }));

  const countsOf = (groups: readonly { readonly imageMetadata: readonly unknown[] }[]) =>
    groups.map(({ imageMetadata }) => imageMetadata.length);

  it('find the journeys, and the country of each', async () => {
    const highlights = await highlightsOf([
      { day: 0, at: 'home', count: 30 },
      { day: 1, at: 'home', count: 20 },
      { day: 5, at: 'lake', count: 11 },
      { day: 6, at: 'lake', count: 12 },
      { day: 20, at: 'inland', count: 4 },
      { day: 21, at: 'sea', count: 4 },
      { day: 24, at: 'island', count: 5 },
      { day: 30, at: 'border', count: 9 },
    ]);
    expect(highlights.map((group) => [group.countryName, group.imageMetadata.length])).toEqual([
      ['Land ITA', 13],
      ['Land AUT', 23],
      ['Land AUT', 30],
    ]);
    expect(highlights[0]?.startDate).toBe(new Date(2025, 5, 21).getTime());
    expect(highlights[0]?.endDate).toBe(new Date(2025, 5, 25).getTime());
  });

  it('leave quiet days at home out of a long year', async () => {
    const visits = [
      { day: 0, at: 'home', count: 22 },
      { day: 2, at: 'beside', count: 30 },
      { day: 4, at: 'lake', count: 21 },
    ] as const;
    const minimum = { minNumberOfImagesToConsiderAverageImagesPerDay: 50 };
    expect(countsOf(await highlightsOf(visits, minimum))).toEqual([21, 30]);
    expect(countsOf(await highlightsOf(visits))).toEqual([21, 30, 22]);
  });

  it('make sections of all photos, quiet days together', async () => {
    const photos = entriesOf([
      { day: 0, count: 5 },
      { day: 1, count: 2 },
      { day: 2, count: 6 },
      { day: 3, at: 'inland', count: 1 },
      { day: 4, at: 'home', count: 1 },
      { day: 9, at: 'home', count: 1 },
    ]);
    expect(await sectionsOf(photos)).toEqual([
      { country: undefined, items: ['0', '1', '2', '3', '4', '5', '6'] },
      { country: undefined, items: ['7', '8', '9', '10', '11', '12'] },
      { country: 'ITA', items: ['13'] },
      { country: 'AUT', items: ['14', '15'] },
    ]);
    expect(await sectionsOf([])).toEqual([]);
  });

  it('keep photos of the same in one section, also past midnight', async () => {
    const days = Array.from({ length: 4 }, (_, day) => ({ day, count: 6 }));
    const photos = entriesOf(days, (index) => (index === 5 ? 6 : index));
    const sections = await sectionsOf(photos);
    expect(sections.map(({ items }) => items.length)).toEqual([5, 7, 6, 6]);
    expect(sections[1]?.items.slice(0, 3)).toEqual(['5', '6', '7']);
  });

  it('take the night in which the clocks change for one night', () => {
    const later = new Date(2025, 2, 31).getTime();
    const dayAt = (date: number) =>
      ({
        date,
        countries: [],
        isAbroad: false,
        distanceToHome: 20,
      }) as unknown as PhotoDay<PhotoGeoTime>;
    expect(isSameJourney(dayAt(later), dayAt(later - 23 * HOUR))).toBe(true);
    expect(isSameJourney(dayAt(later), dayAt(later - 48 * HOUR))).toBe(false);
  });

  it.each([
    { now: new Date(2026, 1, 28), counts: [50, 30, 40] },
    { now: new Date(2026, 2, 1), counts: [30, 50, 40] },
  ])('put the last year where it belongs on $now', async ({ now, counts }) => {
    vi.useFakeTimers({ now, toFake: ['Date'] });
    const newYearsEve = -152;
    const visits: Visit[] = [
      { day: newYearsEve - 9, at: 'home', count: 40 },
      { day: newYearsEve, at: 'home', count: 20 },
      { day: 5, at: 'home', count: 30 },
    ];
    const highlights = await highlightsOf(visits);
    expect(countsOf(highlights)).toEqual(counts);
    const review = highlights[counts.indexOf(50)];
    const shownDates = [review?.startDate, review?.endDate].map((date) => new Date(date ?? 0));
    expect(shownDates.map((date) => date.getFullYear())).toEqual([2025, 2025]);
    expect(countsOf(await highlightsOf(visits.with(1, { day: newYearsEve, count: 19 })))).toEqual([
      30, 40,
    ]);
  });

  describe('of a calendar', () => {
    const monthsOf = async (photos: readonly PlaceablePhoto[]) =>
      countsOf(await TestBed.inject(CalendarPhotoGroupsService).generateSections(photos));

    it.each([
      { visits: [], counts: [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0] },
      { visits: [{ day: 0, count: 12 }], counts: Array.from({ length: 12 }, () => 1) },
      { visits: [{ day: 0, count: 2 }], counts: [1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0] },
      {
        visits: Array.from({ length: 13 }, (_, day) => ({
          day: day === 8 ? 7.1 : day * 2,
          count: 6,
        })),
        counts: [6, 6, 6, 12, 6, 6, 6, 6, 6, 6, 6, 6],
      },
    ])('are always twelve: $counts', async ({ visits, counts }) => {
      expect(await monthsOf(entriesOf(visits))).toEqual(counts);
    });

    it('never tear photos of the same apart', async () => {
      const [first = 0, second = 0, ...others] = await monthsOf(
        entriesOf([{ day: 0, count: 6 }], (index) => (index < 2 ? 0 : 1)),
      );
      expect([first, second, Math.max(...others)]).toEqual([2, 4, 0]);
    });
  });
});
