import { type Film, dayFilm } from '../darkroom/film';
import { throwOutOfFocus } from '../darkroom/lens';
import { addDot, type Colour, lightOf, mixed, Picture, type Frame } from '../darkroom/picture';
import { between, pick, type Random, seededRandom } from '../darkroom/random';
import { daylight } from '../landscape/daylight';
import { photographTown, type Town } from '../relief/town';
import type { Motif } from './motif';

const nightFilm: Film = { ...dayFilm, exposure: 1.45, glow: 0.2, grain: 0.018, vignette: 0.34 };

const byDay: Omit<Town, 'seed'> = {
  sky: { ...daylight.noon.sky, cloudCover: 0.6, cloudOffset: 410 },
  lamp: {
    direction: [-0.55, -0.5, 0.67],
    colour: [1.55, 1.38, 1.12],
    shade: [0.26, 0.31, 0.4],
    shadow: 0.9,
    softness: 0,
  },
  litWindows: 0,
  water: lightOf('#26383a'),
};

const blueHour: Omit<Town, 'seed'> = {
  sky: {
    ...daylight.alpenglow.sky,
    zenith: lightOf('#1d3158'),
    horizon: lightOf('#8a7486'),
    cloudShade: [0.05, 0.07, 0.13],
    cloudLight: [0.3, 0.2, 0.26],
  },
  lamp: {
    direction: [0, -0.5, 0.8],
    colour: [0.08, 0.06, 0.05],
    shade: [0.11, 0.12, 0.16],
    shadow: 0,
    softness: 0,
  },
  litWindows: 0.5,
  water: lightOf('#0c1424'),
};

const town =
  (seed: number, hour: Omit<Town, 'seed'>, film: Film): Motif =>
  ({ width, height }) => ({ picture: photographTown({ ...hour, seed }, width, height), film });

const warmLights: readonly [Colour, ...Colour[]] = [
  [1, 0.62, 0.22],
  [1, 0.74, 0.36],
  [1, 0.5, 0.16],
  [1, 0.84, 0.56],
];
const cityLights: readonly [Colour, ...Colour[]] = [
  ...warmLights,
  [0.9, 0.16, 0.1],
  [0.25, 0.55, 1],
  [0.3, 0.9, 0.5],
  [1, 0.9, 0.8],
];

interface Lights {
  readonly seed: number;
  readonly colours: readonly [Colour, ...Colour[]];
  readonly above: Colour;
  readonly below: Colour;
  readonly count: number;
  /** Bulbs on strings in front, in focus. */
  readonly strings: number;
  readonly snow?: boolean;
}

/** Lights far outside the focus, as large soft discs. */
const lights =
  (scene: Lights): Motif =>
  (frame) => {
    const random = seededRandom(scene.seed);
    const picture = dusk(frame, scene);
    const long = Math.max(frame.width, frame.height);
    for (let light = 0; light < scene.count; light++) {
      const x = random() * frame.width;
      const y = (0.28 + 0.6 * (random() + random()) * 0.5) * frame.height;
      addDot(picture, x, y, long * 0.0028, pick(random, scene.colours), between(random, 12, 95));
    }
    throwOutOfFocus(picture, long * 0.021);
    for (let string = 0; string < scene.strings; string++) hangBulbs(picture, random, string);
    if (scene.snow) letItSnow(picture, random);
    return { picture, film: nightFilm };
  };

function dusk({ width, height }: Frame, { above, below }: Lights): Picture {
  const picture = new Picture(width, height);
  for (let row = 0; row < height; row++) {
    const colour = mixed(above, below, row / height);
    for (let column = 0; column < width; column++) {
      picture.light.set(colour, (row * width + column) * 3);
    }
  }
  return picture;
}

function hangBulbs(picture: Picture, random: Random, string: number): void {
  const { width, height } = picture;
  const long = Math.max(width, height);
  const left = between(random, 0.06, 0.16) + string * 0.17;
  const right = between(random, 0.02, 0.14) + string * 0.13;
  const sag = between(random, 0.1, 0.16);
  const wireAt = (share: number): number =>
    left + (right - left) * share + sag * 4 * share * (1 - share);
  for (let x = 0; x < width; x++) {
    const y = wireAt(x / width) * height;
    for (let row = -2; row <= 2; row++) {
      picture.blend(x, Math.round(y + row), [0.008, 0.007, 0.007], 0.85 - Math.abs(row) * 0.25);
    }
  }
  for (let share = 0.04 + string * 0.05; share < 1; share += 0.13) {
    const x = share * width;
    const y = wireAt(share) * height + long * 0.014;
    addDot(picture, x, y, long * 0.034, [1, 0.56, 0.2], 0.34);
    addDot(picture, x, y, long * 0.0105, [1, 0.66, 0.27], 2.6);
    addDot(picture, x, y, long * 0.004, [1, 0.86, 0.6], 5);
    addDot(picture, x, y - long * 0.012, long * 0.003, [-0.2, -0.2, -0.2], 0.8);
  }
}

function letItSnow(picture: Picture, random: Random): void {
  const long = Math.max(picture.width, picture.height);
  for (let flake = 0; flake < 420; flake++) {
    const near = random() ** 4;
    const radius = long * (0.0012 + near * 0.008);
    const light = 0.5 / (1 + near * 9);
    addDot(
      picture,
      random() * picture.width,
      random() * picture.height,
      radius,
      [0.9, 0.94, 1],
      light,
    );
  }
}

export const eveningMotifs = {
  harbourTown: town(3, byDay, daylight.noon.film),
  harbourAtNight: town(8, blueHour, nightFilm),
  riverTown: town(21, byDay, daylight.golden.film),
  riverLights: town(13, { ...blueHour, litWindows: 0.62 }, nightFilm),
  oldTownEvening: town(34, blueHour, nightFilm),
  gardenLights: lights({
    seed: 4,
    colours: warmLights,
    above: [0.018, 0.03, 0.055],
    below: [0.02, 0.026, 0.02],
    count: 46,
    strings: 2,
  }),
  lastGuests: lights({
    seed: 9,
    colours: warmLights,
    above: [0.012, 0.018, 0.036],
    below: [0.03, 0.02, 0.014],
    count: 30,
    strings: 1,
  }),
  cityLights: lights({
    seed: 17,
    colours: cityLights,
    above: [0.014, 0.02, 0.05],
    below: [0.022, 0.018, 0.03],
    count: 120,
    strings: 0,
  }),
  snowfallInTheCity: lights({
    seed: 25,
    colours: warmLights,
    above: [0.03, 0.045, 0.09],
    below: [0.05, 0.055, 0.08],
    count: 70,
    strings: 1,
    snow: true,
  }),
} satisfies Record<string, Motif>;
