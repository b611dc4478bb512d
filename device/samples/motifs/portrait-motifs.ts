/*
 * Turns short descriptions of people or flowers into motifs, functions that take a frame and
 * return a picture with its film. The landscape comes first, rendered small, blurred and enlarged;
 * the subject is then modelled in a `Relief` of the frame's size. `lightOnto` blends that relief
 * into the same picture object, so the background has to be complete before it runs. People share
 * one relief and one lighting pass, while a flower picture takes two with a blur between them.
 */
import { enlarged } from '../darkroom/blur';
import { type Film, dayFilm } from '../darkroom/film';
import { throwOutOfFocus } from '../darkroom/lens';
import { lightOf, type Picture, type Frame } from '../darkroom/picture';
import { daylight } from '../landscape/daylight';
import { photographLandscape } from '../landscape/landscape';
import { type PlaceName, places } from '../landscape/places';
import { blossom, type Blossom, cosmos, daisy, poppy, stem, sunflower } from '../relief/blossom';
import { eyeColours, hairs, type Person, portray, type Pose, skins } from '../relief/people';
import { type Lamp, Relief } from '../relief/relief';
import type { Motif } from './motif';

/**
 * The light comes from the upper left on the viewer's side, as y grows downwards. `lightOnto` does
 * not normalise the direction, so its length has to stay close to 1: here √(0.25 + 0.176 + 0.578)
 * ≈ 1.
 */
const softDaylight: Lamp = {
  direction: [-0.5, -0.42, 0.76],
  colour: [1.14, 1.0, 0.84],
  shade: [0.27, 0.29, 0.33],
  shadow: 0.7,
  softness: 0.4,
  rim: [1.8, 1.3, 0.8],
};

const portraitFilm: Film = { ...dayFilm, glow: 0.12, vignette: 0.28, saturation: 1 };

/** The garden, the lake or the wood behind the people, far out of focus. */
function softBackground(place: PlaceName, seed: number, horizon: number, frame: Frame): Picture {
  const { sky, air, shadeLight } = daylight.noon;
  const { land, water, view } = places[place];
  const scene = {
    land: { ...land, seed },
    water,
    view: { ...view, horizon },
    sky,
    air,
    shadeLight,
  };
  // A blurred landscape needs few pixels: a frame of 1200 by 800 is rendered at 150 by 100. The
  // blur is then 150 × 0.02 = 3 small pixels, about 24 in the frame.
  const scale = 8;
  const small = photographLandscape(
    scene,
    Math.ceil(frame.width / scale),
    Math.ceil(frame.height / scale),
  );
  throwOutOfFocus(small.picture, Math.max(small.picture.width, small.picture.height) * 0.02);
  return enlarged(small.picture, frame);
}

const anna: Person = {
  skin: skins.fair,
  hair: hairs.brown,
  eyes: eyeColours.blue,
  style: 'long',
  age: 1,
  smile: 0.75,
  clothes: lightOf('#8f5b4c'),
  pattern: 'knit',
};
const jakob: Person = {
  skin: skins.light,
  hair: hairs.dark,
  eyes: eyeColours.brown,
  style: 'short',
  age: 1,
  smile: 0.45,
  clothes: lightOf('#4d5d70'),
  beard: true,
};
/**
 * The age is a weight between child and adult, not years. Below 0.5 it also brings the hairline
 * down into a fringe.
 */
const mia: Person = {
  skin: skins.fair,
  hair: hairs.blond,
  eyes: eyeColours.green,
  style: 'long',
  age: 0.12,
  smile: 0.9,
  clothes: lightOf('#c4a75c'),
  pattern: 'stripes',
};
const leo: Person = {
  skin: skins.light,
  hair: hairs.red,
  eyes: eyeColours.green,
  style: 'short',
  age: 0,
  smile: 1,
  clothes: lightOf('#5f8a7a'),
};
const grandmother: Person = {
  skin: skins.fair,
  hair: hairs.grey,
  eyes: eyeColours.blue,
  style: 'bun',
  age: 1,
  smile: 0.6,
  clothes: lightOf('#75627e'),
  pattern: 'knit',
  glasses: true,
};
const samira: Person = {
  skin: skins.brown,
  hair: hairs.dark,
  eyes: eyeColours.brown,
  style: 'curls',
  age: 1,
  smile: 0.85,
  clothes: lightOf('#d3cbbb'),
};
const tomas: Person = {
  skin: skins.tanned,
  hair: hairs.brown,
  eyes: eyeColours.brown,
  style: 'short',
  age: 1,
  smile: 0.6,
  clothes: lightOf('#a9a38f'),
  glasses: true,
};

/**
 * Replaces the pixel values of a pose with shares of the frame, so one description fits any
 * format; tilt and depth pass through unchanged.
 */
interface Sitter extends Omit<Pose, 'x' | 'y' | 'size'> {
  readonly person: Person;
  /** Shares of the picture's width and height; the size is a share of the longer side. */
  readonly x: number;
  readonly y: number;
  readonly size: number;
}

const people =
  (place: PlaceName, seed: number, sitters: readonly Sitter[], horizon = 0.42): Motif =>
  (frame) => {
    const picture = softBackground(place, seed, horizon, frame);
    const relief = new Relief(frame.width, frame.height);
    const long = Math.max(frame.width, frame.height);
    // In a frame of 1200 by 800, x 0.39, y 0.36 and size 0.062 become 468, 288 and 74.4 pixels.
    // The order of the sitters matters: whoever is laid later covers those before, whatever their
    // `depth`, which only raises the heights that shadows and slopes are taken from.
    for (const { person, x, y, size, ...pose } of sitters) {
      portray(relief, person, {
        ...pose,
        x: x * frame.width,
        y: y * frame.height,
        size: size * long,
      });
    }
    // Lit once, after everybody is in place, so that one person can cast a shadow on another.
    relief.lightOnto(picture, softDaylight);
    return { picture, film: portraitFilm };
  };

/** The same family four times within seconds: somebody always moves. */
const familyMoment = (moment: number): Motif =>
  people('meadow', 9, [
    {
      person: { ...jakob, smile: 0.4 + moment * 0.08 },
      x: 0.39,
      y: 0.36 + moment * 0.002,
      size: 0.062,
      tilt: -0.03,
    },
    {
      person: { ...anna, smile: 0.8 - moment * 0.06 },
      x: 0.6 + moment * 0.002,
      y: 0.4,
      size: 0.059,
      tilt: 0.05 + moment * 0.012,
    },
    { person: mia, x: 0.3, y: 0.66, size: 0.052, tilt: 0.06 - moment * 0.02, depth: 2 },
    {
      person: { ...leo, smile: 1 - moment * 0.1 },
      x: 0.52,
      y: 0.7 - moment * 0.003,
      size: 0.05,
      tilt: -0.05,
      depth: 2.4,
    },
  ]);

const flower =
  (kind: Blossom, seed: number): Motif =>
  (frame) => {
    const picture = softBackground('meadow', seed, 0.25, frame);
    const { width, height } = frame;
    const long = Math.max(width, height);
    const green = lightOf('#58743a');
    // The flowers at the back get their own relief because they must be lit into the picture and
    // blurred with it before the sharp flower is added.
    const behind = new Relief(width, height);
    for (const [x, y, size] of [
      [0.14, 0.32, 0.07],
      [0.86, 0.26, 0.06],
      [0.78, 0.66, 0.08],
      [0.26, 0.78, 0.07],
    ] as const) {
      // The stem starts at the blossom's centre and runs down. It has to be laid first: the
      // blossom has no `floor`, so it rests on the height found at its centre, and it hides the
      // stem's upper end.
      behind.lay(
        { x: x * width, y: y * height, size: long / 2, reach: 2, reachAside: 0.12 },
        stem(green, 0.02),
      );
      behind.lay(
        { x: x * width, y: y * height, size: size * long, reach: 1.1, turn: x * 5 },
        blossom(kind),
      );
    }
    const sunny: Lamp = {
      ...softDaylight,
      colour: [1.45, 1.32, 1.08],
      softness: 0.25,
      rim: undefined,
    };
    behind.lightOnto(picture, sunny);
    // Blurs the landscape a second time along with the flowers. Moved below the next lighting
    // pass, it would soften the front flower too.
    throwOutOfFocus(picture, long * 0.016);
    const front = new Relief(width, height);
    front.lay(
      { x: width * 0.52, y: height * 0.45, size: long / 2, reach: 2, reachAside: 0.28 },
      stem(green, 0.06),
    );
    front.lay(
      { x: width * 0.52, y: height * 0.45, size: long * 0.19, reach: 1.1, turn: 0.3 },
      blossom(kind),
    );
    front.lightOnto(picture, sunny);
    return { picture, film: { ...portraitFilm, saturation: 1.05 } };
  };

/**
 * `satisfies` checks each entry but keeps the exact keys for callers. Entries with the same place,
 * seed and horizon, such as the four family pictures, ask for the same background.
 */
export const portraitMotifs = {
  family1: familyMoment(0),
  family2: familyMoment(1),
  family3: familyMoment(2),
  family4: familyMoment(3),
  grandmother: people('lake', 5, [
    { person: grandmother, x: 0.5, y: 0.38, size: 0.115, tilt: 0.04 },
  ]),
  laughingBoy: people('meadow', 5, [{ person: leo, x: 0.46, y: 0.46, size: 0.12, tilt: -0.08 }]),
  sisterAndBrother: people('hills', 7, [
    { person: mia, x: 0.36, y: 0.46, size: 0.095, tilt: 0.08 },
    { person: leo, x: 0.63, y: 0.5, size: 0.092, tilt: -0.07, depth: 1 },
  ]),
  friends: people('meadow', 9, [
    { person: tomas, x: 0.24, y: 0.4, size: 0.068, tilt: 0.04 },
    { person: samira, x: 0.5, y: 0.44, size: 0.066, tilt: -0.03, depth: 1 },
    { person: anna, x: 0.76, y: 0.43, size: 0.066, tilt: -0.05 },
  ]),
  coupleAtTheLake: people('lake', 9, [
    { person: jakob, x: 0.4, y: 0.38, size: 0.085, tilt: 0.05 },
    { person: anna, x: 0.63, y: 0.44, size: 0.08, tilt: -0.08, depth: 1 },
  ]),
  samira: people('lake', 7, [{ person: samira, x: 0.5, y: 0.4, size: 0.11, tilt: -0.05 }]),
  fatherAndDaughter: people('hills', 14, [
    { person: jakob, x: 0.42, y: 0.36, size: 0.085, tilt: 0.04 },
    { person: mia, x: 0.64, y: 0.58, size: 0.072, tilt: -0.06, depth: 2 },
  ]),
  daisies: flower(daisy, 9),
  cosmea: flower(cosmos, 5),
  poppies: flower(poppy, 9),
  sunflowers: flower(sunflower, 5),
} satisfies Record<string, Motif>;
