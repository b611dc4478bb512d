import { type Film, dayFilm } from '../darkroom/film';
import { type Colour, lightOf } from '../darkroom/picture';
import type { Air } from './landscape-scene';
import { direction, type Sky } from './sky';

/** The light of an hour: the sky, what it gives to the shadows, the air and the film for it. */
interface Daylight {
  readonly sky: Sky;
  readonly shadeLight: Colour;
  readonly air: Air;
  readonly film: Film;
}

const clearAir: Air = { sight: 26_000, mistTop: 0, mist: 0, mistColour: [1, 1, 1] };

const noon: Daylight = {
  sky: {
    zenith: lightOf('#2a62ad'),
    horizon: lightOf('#b4cde2'),
    sun: direction(-0.7, 0.55, 0.25),
    sunlight: [2.75, 2.5, 2.1],
    halo: 0.06,
    haloFocus: 40,
    cloudCover: 0.42,
    cloudSize: 30,
    cloudLight: [1.2, 1.18, 1.15],
    cloudShade: [0.42, 0.47, 0.56],
    cloudOffset: 20,
  },
  shadeLight: [0.24, 0.31, 0.43],
  air: clearAir,
  film: dayFilm,
};

export const daylight = {
  noon,
  golden: {
    sky: {
      ...noon.sky,
      zenith: lightOf('#4273ae'),
      horizon: lightOf('#ecd2ac'),
      sun: direction(-0.85, 0.27, -0.2),
      sunlight: [3.3, 2.25, 1.2],
      halo: 0.22,
      haloFocus: 14,
      cloudLight: [1.35, 1.08, 0.82],
      cloudShade: [0.44, 0.44, 0.52],
    },
    shadeLight: [0.26, 0.29, 0.4],
    air: { ...clearAir, sight: 24_000 },
    film: { ...dayFilm, exposure: 1.12, warmth: 0.03, glow: 0.1, contrast: 1.1 },
  },
  sunset: {
    sky: {
      ...noon.sky,
      zenith: lightOf('#2f4a7c'),
      horizon: lightOf('#f2a56b'),
      sun: direction(0.16, 0.055, 1),
      sunlight: [3.1, 1.35, 0.5],
      halo: 0.5,
      haloFocus: 60,
      cloudCover: 0.5,
      cloudLight: [1.25, 0.62, 0.42],
      cloudShade: [0.26, 0.24, 0.36],
    },
    shadeLight: [0.26, 0.25, 0.33],
    air: { ...clearAir, sight: 14_000 },
    film: { ...dayFilm, exposure: 1.05, glow: 0.16, vignette: 0.3 },
  },
  alpenglow: {
    sky: {
      ...noon.sky,
      zenith: lightOf('#2b4478'),
      horizon: lightOf('#d8a4ac'),
      sun: direction(-0.5, 0.16, -0.85),
      sunlight: [2.7, 1.15, 0.72],
      halo: 0,
      cloudCover: 0.34,
      cloudLight: [1.15, 0.62, 0.62],
      cloudShade: [0.26, 0.27, 0.42],
    },
    shadeLight: [0.15, 0.18, 0.3],
    air: { ...clearAir, sight: 22_000 },
    film: { ...dayFilm, exposure: 1.15, glow: 0.1 },
  },
  morningMist: {
    sky: {
      ...noon.sky,
      zenith: lightOf('#6d93bd'),
      horizon: lightOf('#efdcc0'),
      sun: direction(0.78, 0.22, 0.8),
      sunlight: [2.3, 1.7, 1.1],
      halo: 0.3,
      haloFocus: 22,
      cloudCover: 0.25,
    },
    shadeLight: [0.26, 0.29, 0.36],
    air: { sight: 5200, mistTop: 75, mist: 1.1, mistColour: [0.8, 0.74, 0.66] },
    film: { ...dayFilm, glow: 0.14, contrast: 1.1 },
  },
  overcast: {
    sky: {
      ...noon.sky,
      zenith: lightOf('#8fa3b5'),
      horizon: lightOf('#cfd6da'),
      sun: direction(-0.4, 0.7, 0.4),
      sunlight: [0.55, 0.55, 0.54],
      halo: 0.02,
      cloudCover: 0.95,
      cloudLight: [0.95, 0.97, 1],
      cloudShade: [0.42, 0.46, 0.52],
    },
    shadeLight: [0.5, 0.54, 0.6],
    air: { sight: 7000, mistTop: 220, mist: 0.32, mistColour: [0.62, 0.66, 0.7] },
    film: { ...dayFilm, saturation: 1, contrast: 1.12 },
  },
  night: {
    sky: {
      ...noon.sky,
      zenith: [0.006, 0.011, 0.032],
      horizon: [0.05, 0.075, 0.13],
      sun: direction(-0.6, 0.6, 0.2),
      sunlight: [0.05, 0.065, 0.1],
      halo: 0,
      cloudCover: 0,
      isNight: true,
    },
    shadeLight: [0.012, 0.018, 0.034],
    air: { ...clearAir, sight: 12_000 },
    film: { ...dayFilm, exposure: 3.2, grain: 0.02, vignette: 0.3 },
  },
} satisfies Record<string, Daylight>;

export type DaylightName = keyof typeof daylight;
