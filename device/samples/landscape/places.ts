import { lightOf } from '../darkroom/picture';
import { alpineGround, type LandPlan } from './land';
import type { View, Water } from './landscape-scene';

/** A kind of landscape; the seed gives it mountains of its own. */
interface Place {
  readonly land: Omit<LandPlan, 'seed'>;
  readonly water: Water;
  readonly view: View;
}

const lakeWater: Water = {
  deep: lightOf('#0d343c'),
  shallow: lightOf('#5d9186'),
  waves: 0.006,
  waveLength: 3,
  foam: 0,
};

const lake: Place = {
  land: {
    span: 9000,
    relief: 2100,
    steepness: 1.25,
    detail: 14,
    basin: { x: 0, z: 900, width: 700, length: 1000, depth: 10, slope: 1.6 },
    water: 0,
    treeHeight: 22,
    treeCover: 0.62,
    treeLine: 900,
    snowLine: 1250,
    grass: 0,
    bank: 0,
    ground: alpineGround,
  },
  water: lakeWater,
  view: { cameraHeight: 3, horizon: 0.56, focus: 0.8 },
};

const openSea = { x: 0, z: 0, width: 1e6, length: 1e6, depth: 6, slope: 1 };

export const places = {
  lake,
  lakeShore: {
    ...lake,
    land: { ...lake.land, basin: { ...lake.land.basin, z: 650 }, bank: 16 },
    view: { cameraHeight: 1.6, horizon: 0.44, focus: 0.72 },
  },
  fjord: {
    ...lake,
    land: {
      ...lake.land,
      span: 7000,
      relief: 1700,
      steepness: 1,
      basin: { x: 100, z: 4200, width: 620, length: 5200, depth: 30, slope: 1.1 },
      treeLine: 420,
      snowLine: 980,
    },
    water: { ...lakeWater, deep: lightOf('#0b2c36'), waves: 0.014, waveLength: 6 },
    view: { cameraHeight: 90, horizon: 0.36, focus: 0.8 },
  },
  sea: {
    ...lake,
    land: { ...lake.land, basin: openSea, treeHeight: 0 },
    water: {
      ...lakeWater,
      deep: lightOf('#0c3644'),
      shallow: lightOf('#6fb3ac'),
      waves: 0.09,
      waveLength: 5,
    },
    view: { cameraHeight: 2.2, horizon: 0.52, focus: 0.8 },
  },
  beach: {
    ...lake,
    land: {
      ...lake.land,
      basin: { x: 0, z: 1300, width: 1700, length: 1500, depth: 7, slope: 1.1 },
      treeLine: 160,
      snowLine: 1600,
      bank: 11,
      ground: {
        ...alpineGround,
        shore: lightOf('#b29d79'),
        grass: lightOf('#b29d79'),
        dryGrass: lightOf('#a8916c'),
      },
    },
    water: {
      ...lakeWater,
      deep: lightOf('#0a5064'),
      shallow: lightOf('#78b8a8'),
      waves: 0.07,
      waveLength: 4,
      foam: 1,
    },
    view: { cameraHeight: 1.6, horizon: 0.42, focus: 0.72 },
  },
  hills: {
    ...lake,
    land: {
      ...lake.land,
      span: 5200,
      relief: 420,
      steepness: 1.2,
      detail: 2,
      basin: { x: 0, z: 0, width: 700, length: 700, depth: 1, slope: 3 },
      water: -60,
      treeHeight: 13,
      treeCover: 0.44,
      treeLine: 4000,
      snowLine: 9000,
      grass: 0.28,
      ground: {
        ...alpineGround,
        crops: [
          lightOf('#a89c55'),
          lightOf('#6d7f35'),
          lightOf('#a58f5a'),
          lightOf('#7f9140'),
          lightOf('#57682f'),
        ],
      },
    },
    view: { cameraHeight: 45, horizon: 0.36, focus: 1 },
  },
  meadow: {
    ...lake,
    land: {
      ...lake.land,
      basin: { x: 0, z: 200, width: 420, length: 420, depth: 1, slope: 3 },
      water: -60,
      grass: 0.45,
      ground: { ...alpineGround, flowers: lightOf('#d8c158') },
    },
    view: { cameraHeight: 1.25, horizon: 0.5, focus: 0.72 },
  },
} satisfies Record<string, Place>;

export type PlaceName = keyof typeof places;
