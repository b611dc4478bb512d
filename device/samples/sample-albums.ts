/*
 * Plans a set of sample photos without making any images. A fixed table lists days with their
 * album, place and shots, and planSamplePhotos flattens it into one record per shot, adding size,
 * date and position. The country passed in decides where the places given by name lie; those given
 * as coordinates are the same for everyone.
 */
import type { MotifName } from './motifs/motifs';

export type SampleAlbum = 'norway' | 'garden' | 'autumn' | 'winter' | 'spring' | 'screenshots';

type Position = readonly [latitude: number, longitude: number];

export interface SamplePhoto {
  readonly motif: MotifName | 'screenshot';
  readonly album: SampleAlbum;
  readonly width: number;
  readonly height: number;
  readonly taken: Date;
  readonly place?: Position;
  readonly isFavorite?: boolean;
  readonly flaw?: 'blurred' | 'dark';
}

/**
 * Width and height in that order. as const keeps the pairs as tuples and the names as literals,
 * from which Details derives the formats it accepts.
 */
const formats = {
  wide: [2400, 1600],
  tall: [1600, 2400],
  classic: [2400, 1800],
  square: [2400, 2400],
  panorama: [3600, 1200],
  screen: [1170, 2532],
} as const;

/**
 * What a shot may say beyond time and motif. format is turned into width and height, while the
 * other fields reach the photo as they are.
 */
type Details = Partial<Pick<SamplePhoto, 'isFavorite' | 'flaw'>> & {
  readonly format?: keyof typeof formats;
};

/**
 * The time is hours and minutes, with seconds where shots follow closely, as in the family series
 * at 15:02:10 and 15:02:12.
 */
type Shot = readonly [time: string, motif: MotifName | 'screenshot', details?: Details];

interface Day {
  readonly album: SampleAlbum;
  /**
   * Counts from 1, so 7 is July; planSamplePhotos subtracts 1 because Date counts months from 0.
   */
  readonly month: number;
  readonly day: number;
  /**
   * Either fixed coordinates or a name that is looked up in homes for the customer's country.
   */
  readonly place: Position | 'home' | 'mountains' | 'city';
  readonly shots: readonly Shot[];
}

/** A garden, the mountains and the old town in the customer's own country. */
const homes: Readonly<Record<string, Readonly<Record<'home' | 'mountains' | 'city', Position>>>> = {
  AT: { home: [48.1987, 14.2412], mountains: [47.5622, 13.6493], city: [48.2104, 16.3702] },
  DE: { home: [48.3521, 11.7853], mountains: [47.5571, 10.7498], city: [49.4541, 11.0775] },
  CZ: { home: [49.2331, 16.5715], mountains: [50.7305, 15.6068], city: [50.0861, 14.4148] },
  SK: { home: [49.2105, 18.7662], mountains: [49.1198, 20.0603], city: [48.1432, 17.1087] },
};

/**
 * The photos come out in the order of this table, which is not the order in which they were taken:
 * December stands before February and May, yet they all get the same year. Sort by taken where
 * time matters.
 */
const days: readonly Day[] = [
  {
    album: 'norway',
    month: 7,
    day: 11,
    place: [60.3975, 5.3241],
    shots: [
      ['10:42', 'harbourTown'],
      ['22:51', 'harbourAtNight'],
    ],
  },
  {
    album: 'norway',
    month: 7,
    day: 12,
    place: [62.1015, 7.0943],
    shots: [
      ['09:20', 'fjordFromAbove', { isFavorite: true }],
      ['09:34', 'fjordPanorama', { format: 'panorama' }],
      ['15:08', 'sailingDay'],
      ['20:47', 'fjordEvening', { format: 'tall' }],
    ],
  },
  {
    album: 'norway',
    month: 7,
    day: 13,
    place: [62.1158, 7.2064],
    shots: [
      ['06:55', 'fjordMist'],
      ['11:30', 'coupleAtTheLake'],
      ['16:12', 'rainClouds', { format: 'classic' }],
      ['19:02', 'redHut'],
    ],
  },
  {
    album: 'norway',
    month: 7,
    day: 14,
    place: [67.9324, 13.0887],
    shots: [
      ['10:15', 'whiteBeach'],
      ['13:40', 'openSea', { format: 'classic' }],
      ['18:26', 'restAtTheShore'],
      ['23:48', 'midnightSun'],
    ],
  },
  {
    album: 'norway',
    month: 7,
    day: 15,
    place: [67.9471, 13.1302],
    shots: [
      ['08:10', 'stillMorning'],
      ['23:20', 'layersAtSunset'],
    ],
  },
  {
    album: 'garden',
    month: 8,
    day: 22,
    place: 'home',
    shots: [
      ['08:31', 'morningCoffee'],
      ['09:12', 'breakfastInTheGarden'],
      ['10:04', 'daisies'],
      ['10:07', 'cosmea', { format: 'tall' }],
      ['10:15', 'sunflowers'],
      ['11:48', 'lemonadeBreak', { format: 'square' }],
      ['13:05', 'pizzaForEveryone', { format: 'classic' }],
      ['14:20', 'grandmother', { format: 'tall' }],
      ['14:22', 'laughingBoy', { isFavorite: true }],
      ['14:23', 'laughingBoyMoving', { flaw: 'blurred' }],
      ['14:41', 'sisterAndBrother'],
      ['15:02:10', 'family1'],
      ['15:02:12', 'family2', { isFavorite: true }],
      ['15:02:14', 'family3'],
      ['15:02:17', 'family4'],
      ['15:30', 'berryCake'],
      ['15:46', 'cherryCake', { format: 'square' }],
      ['16:10', 'friends'],
      ['16:25', 'samira', { format: 'tall' }],
      ['17:18', 'fatherAndDaughter'],
      ['17:55', 'citrus'],
      ['21:05', 'gardenLights'],
      ['21:32', 'friendsAtNight', { flaw: 'dark' }],
      ['23:10', 'lastGuests'],
    ],
  },
  {
    album: 'autumn',
    month: 10,
    day: 10,
    place: 'mountains',
    shots: [
      ['07:24', 'mistyLake'],
      ['09:10', 'autumnForest'],
      ['09:26', 'autumnPath', { format: 'tall' }],
      ['12:40', 'autumnLake', { isFavorite: true }],
      ['16:55', 'autumnValley'],
      ['18:21', 'redPeaks'],
      ['18:34', 'tallPeaks', { format: 'tall' }],
      ['23:02', 'milkyWay'],
    ],
  },
  {
    album: 'winter',
    month: 12,
    day: 12,
    place: 'city',
    shots: [
      ['15:20', 'cookiesAndCoffee'],
      ['16:48', 'oldTownEvening'],
      ['17:10', 'riverLights'],
      ['17:32', 'cityLights'],
      ['18:05', 'snowfallInTheCity'],
    ],
  },
  {
    album: 'winter',
    month: 2,
    day: 7,
    place: 'mountains',
    shots: [
      ['10:12', 'winterForest'],
      ['11:45', 'snowyLake'],
      ['16:40', 'snowAtSunset'],
      ['17:02', 'hutInTheSnow'],
    ],
  },
  {
    album: 'spring',
    month: 5,
    day: 9,
    place: 'home',
    shots: [
      ['06:20', 'balloonsInTheMist', { isFavorite: true }],
      ['07:45', 'balloonsOverFields'],
      ['09:30', 'springForest'],
      ['11:05', 'springMeadow'],
      ['11:20', 'poppies', { format: 'tall' }],
      ['14:10', 'fieldsInMay'],
      ['15:35', 'riverTown'],
    ],
  },
  {
    album: 'screenshots',
    month: 10,
    day: 9,
    place: 'home',
    shots: [['20:15', 'screenshot', { format: 'screen' }]],
  },
];

/** All sample photos, taken in the year before this one, at home in the given country. */
export function planSamplePhotos(today: Date, country: string): SamplePhoto[] {
  // A country that isn't in homes gets the Austrian places. The keys are upper case, so 'de' falls
  // back as well.
  const places = homes[country] ?? homes['AT'];
  // Each shot inherits album, date and place from its day. The year is that of today minus 1,
  // whatever the month, so in December the February shots are about 22 months old.
  return days.flatMap(({ album, month, day, place, shots }) =>
    shots.map(([time, motif, chosen]) => {
      // Takes format out so that it doesn't end up in the photo when the rest is spread into it. A
      // shot without details is 'wide', 2400 by 1600.
      const { format = 'wide', ...details }: Details = chosen ?? {};
      // The default covers a time without seconds: '10:42' gives 10, 42 and 0, '15:02:10' gives
      // 15, 2 and 10. Date reads them as local time, so the hour shown stays the same in whichever
      // time zone this runs.
      const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number);
      const [width, height] = formats[format];
      return {
        motif,
        album,
        width,
        height,
        taken: new Date(today.getFullYear() - 1, month - 1, day, hours, minutes, seconds),
        place: typeof place === 'string' ? places?.[place] : place,
        ...details,
      };
    }),
  );
}
