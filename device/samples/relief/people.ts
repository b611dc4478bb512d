/*
 * Assembles a person in a relief from the head shapes and from the neck and pullover defined here.
 * The parts share the face's centre and unit, so the body starts at about v = 1.3, near an adult's
 * chin. They are laid from back to front, since a later layer covers an earlier one even where its
 * floor is lower.
 */
import { clouds, grit, smoothstep } from '../darkroom/noise';
import { type Colour, lightOf } from '../darkroom/picture';
import { backHair, ear, face, frontHair, type Looks } from './face';
import { edge, paint, type Relief, type Shape } from './relief';

export interface Person extends Looks {
  readonly clothes: Colour;
  readonly pattern?: 'stripes' | 'knit';
}

export const skins = {
  fair: lightOf('#eac0a2'),
  light: lightOf('#dca783'),
  tanned: lightOf('#c08a62'),
  brown: lightOf('#8d5a3b'),
} as const;

export const hairs = {
  blond: lightOf('#b98f52'),
  brown: lightOf('#5b3a24'),
  dark: lightOf('#2a1c15'),
  red: lightOf('#96461f'),
  grey: lightOf('#a9a49d'),
} as const;

export const eyeColours = {
  blue: lightOf('#6f93ad'),
  green: lightOf('#74875a'),
  brown: lightOf('#6d4526'),
} as const;

/** Half the width of shoulders and arms at a height below the face. */
function bodyWidth(v: number, age: number): number {
  // An adult widens from 0.5 at the neck to 1.94 at v = 2.35, the youngest child to 1.32; the arms
  // then add up to 0.16.
  const broad = 1.32 + age * 0.62;
  const slope = smoothstep(1.3, 2.35, v);
  return 0.5 + (broad - 0.5) * slope ** 0.62 + 0.16 * smoothstep(2.4, 4.4, v);
}

/** Shoulders and chest in a pullover; the unit is half the face's width. */
const torso =
  ({ clothes, pattern, age }: Person): Shape =>
  (point, u, v) => {
    if (v < 1.3) return;
    const aside = Math.abs(u) / bodyWidth(v, age);
    // An elliptical opening around v = 1.3, for an adult 0.62 to each side and 0.5 deep. Nothing
    // is drawn in it, so the neck laid before stays visible.
    const neckline = Math.hypot(u / (0.5 + age * 0.12), (v - 1.3) / 0.5);
    if (aside > 1.02 || neckline < 0.97) return;
    point.cover = edge(aside, 0.99, 0.012) * smoothstep(0.97, 1, neckline);
    // The red of the clothes shifts the noise, so differently coloured pullovers fold differently.
    const folds = clouds().at(u * 30 + clothes[0] * 700, v * 13 + u * 9 + 30) - 0.5;
    const arm =
      smoothstep(0.035, 0, Math.abs(aside - 0.72 + (v - 2.6) * 0.02)) * smoothstep(2.5, 3.3, v);
    point.height =
      0.95 *
        Math.sqrt(Math.max(0, 1 - Math.min(1, aside) ** 2.2)) *
        (0.55 + 0.45 * smoothstep(1.4, 2.9, v)) +
      folds * 0.3 -
      arm * 0.1;
    const knit = pattern === 'knit' ? Math.sin(u * 52) * Math.sin(v * 58 + u * u * 3) : 0;
    const stripe =
      pattern === 'stripes' ? 1 + smoothstep(0.2, 0.3, Math.sin(v * 15 + u * u * 0.6)) * 1.3 : 1;
    const hem = smoothstep(1.14, 1.1, neckline);
    paint(
      point,
      clothes,
      (0.8 + grit().at(u * 170, v * 170) * 0.32 + knit * 0.13 - hem * 0.1) * stripe,
    );
    point.height += knit * 0.01 + hem * 0.05;
  };

/** The neck and what a neckline shows below it. */
const neck =
  ({ skin, age }: Person): Shape =>
  (point, u, v) => {
    const width = 0.46 + age * 0.12 + 0.5 * smoothstep(1.2, 1.9, v);
    const aside = Math.abs(u) / width;
    // Reaches up behind the chin and down past the neckline, so no gap opens when the head tilts.
    if (aside > 1 || v < 0.7 || v > 2.1) return;
    point.cover = edge(aside, 0.98, 0.03);
    const collarbones =
      smoothstep(0.05, 0, Math.abs(v - 1.72 + Math.abs(u) * 0.16)) *
      smoothstep(0.1, 0.2, Math.abs(u));
    point.height =
      (0.55 - 0.2 * smoothstep(1.2, 1.7, v)) * Math.sqrt(1 - aside * aside) +
      collarbones * 0.025 * age;
    paint(point, [skin[0], skin[1] * 0.93, skin[2] * 0.9], 0.9 - 0.28 * smoothstep(1.4, 1.05, v));
    point.gloss = 0.02;
  };

export interface Pose {
  readonly x: number;
  readonly y: number;
  /** Half the width of the face, in pixels. */
  readonly size: number;
  /** The head's tilt, in radians. */
  readonly tilt?: number;
  /** Raises the person above those behind, in the same unit as `size`. */
  readonly depth?: number;
}

/** Sets a person from the head to the chest into the relief. */
export function portray(relief: Relief, person: Person, pose: Pose): void {
  const { x, y, size, tilt = 0, depth = 0 } = pose;
  // Depth counts in face half widths: 2 at a size of 50 raises every part by 100 pixels.
  const floor = depth * size;
  const head = { x, y, size, turn: tilt };
  relief.lay({ ...head, reach: 2.7, floor: floor + size * 0.1 }, backHair(person));
  // The neck follows half of the head's tilt and the torso none, so the head leans on upright
  // shoulders.
  relief.lay({ ...head, turn: tilt * 0.5, reach: 2.2, floor: floor + size * 0.45 }, neck(person));
  relief.lay({ x, y, size, reach: 9, reachAside: 2.3, floor: floor + size * 0.3 }, torso(person));
  // Long hair covers the ears, so they are left out.
  if (person.style !== 'long') {
    for (const side of [-1, 1]) {
      // Turns the ear's place with the head. Untilted at size 100, the ears lie 100 pixels to each
      // side and 10 below the centre.
      const earX = x + side * size * Math.cos(tilt) - 0.1 * size * Math.sin(tilt);
      const earY = y + side * size * Math.sin(tilt) + 0.1 * size;
      relief.lay({ x: earX, y: earY, size: size * 0.24, floor: floor + size }, ear(person));
    }
  }
  // Laid after the ears to hide their inner halves; the front hair then has to come last to fall
  // over the forehead.
  relief.lay({ ...head, reach: 1.6, floor: floor + size * 1.05 }, face(person));
  relief.lay({ ...head, reach: 1.9, floor: floor + size * 1.08 }, frontHair(person));
}
