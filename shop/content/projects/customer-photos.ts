import { join } from 'node:path';
import type { Size } from '../geometry/model.ts';

const formats = { wide: { width: 1440, height: 960 }, tall: { width: 960, height: 1440 } } as const;

/** What our sample customer has in the cloud, each by the sample motif it was taken of. */
export const customerPhotos = {
  snowyLake: { taken: '02-07T11:45', format: 'wide' },
  hutInTheSnow: { taken: '02-07T17:02', format: 'wide' },
  balloonsInTheMist: { taken: '05-09T06:20', format: 'wide' },
  springForest: { taken: '05-09T09:30', format: 'wide' },
  springMeadow: { taken: '05-09T11:05', format: 'wide' },
  harbourTown: { taken: '07-11T10:42', format: 'wide' },
  fjordFromAbove: { taken: '07-12T09:20', format: 'wide' },
  sailingDay: { taken: '07-12T15:08', format: 'wide' },
  fjordEvening: { taken: '07-12T20:47', format: 'tall' },
  coupleAtTheLake: { taken: '07-13T11:30', format: 'wide' },
  redHut: { taken: '07-13T19:02', format: 'wide' },
  whiteBeach: { taken: '07-14T10:15', format: 'wide' },
  restAtTheShore: { taken: '07-14T18:26', format: 'wide' },
  midnightSun: { taken: '07-14T23:48', format: 'wide' },
  breakfastInTheGarden: { taken: '08-22T09:12', format: 'wide' },
  cosmea: { taken: '08-22T10:07', format: 'tall' },
  grandmother: { taken: '08-22T14:20', format: 'tall' },
  laughingBoy: { taken: '08-22T14:22', format: 'wide' },
  sisterAndBrother: { taken: '08-22T14:41', format: 'wide' },
  family2: { taken: '08-22T15:02', format: 'wide' },
  berryCake: { taken: '08-22T15:30', format: 'wide' },
  friends: { taken: '08-22T16:10', format: 'wide' },
  gardenLights: { taken: '08-22T21:05', format: 'wide' },
  mistyLake: { taken: '10-10T07:24', format: 'wide' },
  autumnForest: { taken: '10-10T09:10', format: 'wide' },
  autumnLake: { taken: '10-10T12:40', format: 'wide' },
  oldTownEvening: { taken: '12-12T16:48', format: 'wide' },
} as const;

export type CustomerPhoto = keyof typeof customerPhotos;

export const customerPhotoNames = Object.keys(customerPhotos) as CustomerPhoto[];

export const sizeOf = (name: CustomerPhoto): Size => formats[customerPhotos[name].format];

export const fileOf = (name: CustomerPhoto): string =>
  join(import.meta.dirname, 'photos', `${name}.webp`);

/** All that was taken in the months, in this order. */
export const photosOf = (...months: readonly string[]): readonly CustomerPhoto[] =>
  months.flatMap((month) =>
    customerPhotoNames.filter((name) => customerPhotos[name].taken.startsWith(month)),
  );
