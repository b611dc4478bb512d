import { lightOf } from '../darkroom/picture';
import { daylight, type DaylightName } from '../landscape/daylight';
import { type Forest, photographForest } from '../landscape/forest';
import type { Ground, LandPlan } from '../landscape/land';
import { photographLandscape } from '../landscape/landscape';
import type { View } from '../landscape/landscape-scene';
import { type PlaceName, places } from '../landscape/places';
import { balloon, cabin, placeProps, type Prop, sailingBoat, wanderer } from '../landscape/props';
import type { Sky } from '../landscape/sky';
import type { Motif } from './motif';

interface Variation {
  readonly view?: Partial<View>;
  readonly land?: Partial<LandPlan>;
  readonly sky?: Partial<Sky>;
  readonly props?: readonly Prop[];
}

const landscape =
  (placeName: PlaceName, hour: DaylightName, seed: number, variation: Variation = {}): Motif =>
  ({ width, height }) => {
    const place = places[placeName];
    const { sky, shadeLight, air, film } = daylight[hour];
    const scene = {
      land: { ...place.land, seed, ...variation.land },
      water: place.water,
      view: { ...place.view, ...variation.view },
      sky: { ...sky, cloudOffset: seed * 57, ...variation.sky },
      air,
      shadeLight,
    };
    const photograph = photographLandscape(scene, width, height);
    if (variation.props) placeProps(photograph, variation.props);
    return { picture: photograph.picture, film };
  };

const alpine = places.lake.land.ground;

const autumnGround: Ground = {
  ...alpine,
  grass: lightOf('#7d7440'),
  dryGrass: lightOf('#957c48'),
  tree: lightOf('#6f4427'),
  otherTree: lightOf('#98763e'),
};

const springGround: Ground = { ...alpine, grass: lightOf('#52682f'), flowers: lightOf('#8d8794') };

const winter: Partial<LandPlan> = {
  snowLine: -900,
  ground: { ...alpine, tree: lightOf('#2f3a36'), otherTree: lightOf('#3d4a45') },
};

const red = lightOf('#9a3428');
const stripes = [lightOf('#c8392b'), lightOf('#efe3c8'), lightOf('#e0a030')] as const;
const blues = [lightOf('#2f5d8a'), lightOf('#f0ead8')] as const;
const greens = [lightOf('#3f7a52'), lightOf('#f2e6c0'), lightOf('#d9682c')] as const;

const hiker = (x: number, away: number): Prop => ({
  shape: wanderer(lightOf('#96463a'), lightOf('#465a66'), lightOf('#5b3a24')),
  x,
  away,
  size: 0.25,
  reach: 8,
});

const boat = (x: number, away: number, hull = lightOf('#7a2f24')): Prop => ({
  shape: sailingBoat(hull),
  x,
  away,
  size: 3.6,
  reach: 2.6,
  isAfloat: true,
});

const hutAtLake = (x: number, away: number, lit = 0): Prop => ({
  shape: cabin(red, lit),
  x,
  away,
  size: 5.5,
  reach: 1.9,
  isAfloat: true,
});

const beech: Forest = {
  seed: 3,
  sunX: 0.58,
  sunY: 0.3,
  light: [2.4, 1.9, 1.2],
  fog: [0.46, 0.5, 0.4],
  leaves: lightOf('#6f8f2c'),
  bark: lightOf('#6d5a48'),
  ground: lightOf('#5c4a30'),
  sight: 26,
};

const autumnWood: Partial<Forest> = {
  light: [2.6, 1.8, 1],
  fog: [0.56, 0.47, 0.34],
  leaves: lightOf('#c9812a'),
  ground: lightOf('#8a4f22'),
};

const winterWood: Partial<Forest> = {
  light: [1.5, 1.55, 1.65],
  fog: [0.68, 0.74, 0.82],
  leaves: lightOf('#dfe6ec'),
  ground: lightOf('#e6ebf0'),
  bark: lightOf('#4c4846'),
};

const forest =
  (change: Partial<Forest>): Motif =>
  ({ width, height }) => ({
    picture: photographForest({ ...beech, ...change }, width, height),
    film: { ...daylight.noon.film, glow: 0.12 },
  });

export const outdoorMotifs = {
  fjordFromAbove: landscape('fjord', 'noon', 2),
  fjordEvening: landscape('fjord', 'golden', 5),
  fjordPanorama: landscape('fjord', 'noon', 12, { view: { focus: 0.52, horizon: 0.32 } }),
  fjordMist: landscape('fjord', 'morningMist', 9, { props: [boat(-24, 210)] }),
  sailingDay: landscape('lake', 'noon', 5, { props: [boat(-9, 60)] }),
  stillMorning: landscape('lake', 'noon', 9),
  restAtTheShore: landscape('lakeShore', 'golden', 7, { props: [hiker(1.9, 11)] }),
  layersAtSunset: landscape('lake', 'sunset', 9),
  rainClouds: landscape('fjord', 'overcast', 12),
  redHut: landscape('lake', 'golden', 8, { props: [hutAtLake(14, 95)] }),
  midnightSun: landscape('sea', 'sunset', 5, { props: [boat(7, 90, lightOf('#20262c'))] }),
  openSea: landscape('sea', 'noon', 6, {
    props: [boat(-14, 80, lightOf('#2f5d8a')), boat(22, 190)],
  }),
  whiteBeach: landscape('beach', 'noon', 5),
  milkyWay: landscape('lake', 'night', 9, { view: { horizon: 0.74 } }),
  redPeaks: landscape('lake', 'alpenglow', 8),
  tallPeaks: landscape('lake', 'alpenglow', 3, { view: { horizon: 0.62 } }),
  autumnLake: landscape('lake', 'noon', 7, { land: { ground: autumnGround, treeCover: 0.7 } }),
  autumnValley: landscape('meadow', 'golden', 9, {
    land: { ground: autumnGround, treeCover: 0.6 },
  }),
  balloonsInTheMist: landscape('hills', 'morningMist', 3, {
    props: [
      { shape: balloon(greens), x: 160, away: 760, lift: 60, size: 9, reach: 3 },
      { shape: balloon(blues), x: 70, away: 380, lift: 36, size: 9, reach: 3 },
      { shape: balloon(stripes), x: -36, away: 170, lift: 8, size: 9, reach: 3 },
    ],
  }),
  mistyLake: landscape('lake', 'morningMist', 6, { props: [boat(-11, 70)] }),
  alpineMeadow: landscape('meadow', 'noon', 9),
  springMeadow: landscape('meadow', 'noon', 5, { land: { ground: springGround } }),
  fieldsInMay: landscape('hills', 'noon', 7, { view: { focus: 1.5, horizon: 0.4 } }),
  balloonsOverFields: landscape('hills', 'noon', 14, {
    props: [{ shape: balloon(stripes), x: 30, away: 210, lift: 22, size: 9, reach: 3 }],
  }),
  snowyLake: landscape('lake', 'noon', 10, { land: winter }),
  snowAtSunset: landscape('lake', 'alpenglow', 14, { land: winter }),
  hutInTheSnow: landscape('lake', 'alpenglow', 6, {
    land: winter,
    props: [hutAtLake(-12, 90, 1.6)],
  }),
  springForest: forest({ seed: 3 }),
  autumnForest: forest({ ...autumnWood, seed: 9, sunX: 0.35 }),
  autumnPath: forest({ ...autumnWood, seed: 21, sunX: 0.5, sunY: 0.36 }),
  winterForest: forest({ ...winterWood, seed: 14, sunX: 0.62, sight: 20 }),
} satisfies Record<string, Motif>;
