import { clouds, grit, smoothstep } from '../darkroom/noise';
import { type Colour, lightOf, mixed } from '../darkroom/picture';
import { edge, paint, Relief, type ReliefPoint, type Shape } from '../relief/relief';
import type { Photograph } from './landscape-scene';

/** Something that stands in a landscape, with its foot at the point given. */
export interface Prop {
  readonly shape: Shape;
  /** Metres: to the right, ahead, above the ground or the water, and half the thing's width. */
  readonly x: number;
  readonly away: number;
  readonly lift?: number;
  readonly size: number;
  /** How far it reaches, in its own width. */
  readonly reach?: number;
  /** Mirrored in the water in front of it. */
  readonly isAfloat?: boolean;
}

/** Sets things into the finished photograph, in the landscape's own light. */
export function placeProps(photograph: Photograph, props: readonly Prop[]): void {
  const { picture, scene } = photograph;
  const relief = new Relief(picture.width, picture.height);
  const mirror = new Relief(picture.width, picture.height);
  for (const prop of props) {
    const scale = photograph.focal / prop.away;
    const ground = photograph.land.groundAt(prop.x, prop.away);
    const place = {
      x: picture.width / 2 + prop.x * scale,
      y: photograph.horizonRow + (photograph.eye - ground - (prop.lift ?? 0)) * scale,
      size: prop.size * scale,
      reach: prop.reach ?? 2.4,
      floor: 0,
    };
    relief.lay(place, softened(prop.shape, 1 / place.size));
    if (prop.isAfloat) mirror.lay(place, reflectedShape(prop.shape));
  }
  const { sun, sunlight } = scene.sky;
  const lamp = {
    direction: [sun[0], -sun[1], Math.max(0.15, -sun[2])],
    colour: sunlight,
    shade: scene.shadeLight,
    shadow: 0,
    softness: 0.2,
    rim: sun[2] > 0.3 ? sunlight : undefined,
  } as const;
  mirror.lightOnto(picture, lamp);
  relief.lightOnto(picture, lamp);
}

/** Far things are only some pixels large; two looks at each pixel smooth their outlines. */
const softened =
  (shape: Shape, pixel: number): Shape =>
  (point, u, v) => {
    let cover = 0;
    for (let look = -1; look <= 1; look += 2) {
      point.cover = 0;
      shape(point, u + (look * pixel) / 4, v + (look * pixel) / 4);
      cover += point.cover / 2;
    }
    point.cover = cover;
  };

/** Upside down, broken by small waves and paler the farther it reaches. */
const reflectedShape =
  (shape: Shape): Shape =>
  (point, u, v) => {
    if (v < 0) return;
    const ripple = (grit().at(u * 4 + 30, v * 120) - 0.5) * (0.05 + v * 0.14);
    shape(point, u + ripple, -v);
    point.cover *= 0.5 * (1 - smoothstep(0.5, 2.6, v) * 0.7);
    point.gloss = 0;
  };

/** A hot-air balloon of coloured gores. */
export const balloon =
  (colours: readonly [Colour, ...Colour[]]): Shape =>
  (point, u, v) => {
    const y = v + 1.65;
    const width = y < 0 ? Math.sqrt(Math.max(0, 1 - y * y)) : (1 - (y / 1.45) ** 2.1) ** 0.8;
    const aside = Math.abs(u);
    if (y > -1 && y < 1.22 && aside < width) {
      const across = Math.asin(Math.min(1, aside / width)) * Math.sign(u);
      const gore = Math.floor(((across / Math.PI) * 14 + 21) % colours.length);
      const seam = Math.abs(((((across / Math.PI) * 14) % 1) + 1) % 1) - 0.5;
      point.cover = edge(aside / width, 0.98, 0.02);
      point.height = Math.sqrt(1 - (aside / width) ** 2) * width + (0.25 - seam * seam) * 0.07;
      const band = Math.abs(y + 0.02) < 0.1 ? colours.length - 1 : gore;
      paint(point, colours[band] ?? colours[0]);
      point.gloss = 0.03;
      return;
    }
    const rope = Math.abs(aside - 0.13 - (1.52 - y) * 0.35) < 0.012 && y >= 1.2 && y < 1.54;
    const basket = aside < 0.15 && y >= 1.53 && y < 1.72;
    if (!rope && !basket) return;
    point.cover = 1;
    point.height = 0.2;
    paint(point, lightOf('#6b4a2c'), 0.7 + grit().at(u * 300, v * 300) * 0.5);
  };

/** A small sailing boat, seen from the side. */
export const sailingBoat =
  (hull: Colour): Shape =>
  (point, u, v) => {
    const y = -v;
    const bow = 1 - 0.16 * smoothstep(0.22, 0, y);
    if (y >= -0.02 && y < 0.24 + 0.06 * u * u && u > -0.92 && u < bow) {
      point.cover = 1;
      point.height = 0.3 * smoothstep(0, 0.2, y);
      paint(point, y > 0.19 + 0.06 * u * u ? lightOf('#e9e2d2') : hull, 0.8 + y);
      point.gloss = 0.2;
      return;
    }
    const top = 2.35;
    const mast = Math.abs(u - 0.06) < 0.016 && y > 0.2 && y < top;
    const along = (y - 0.42) / (top - 0.5);
    const main = along > 0 && along < 1 && u < 0.04 && u > -0.86 * (1 - along) ** 0.86;
    const foresail =
      along > -0.03 && along < 0.82 && u > 0.1 && u < 0.1 + 0.78 * (0.82 - along) ** 1.05;
    if (!mast && !main && !foresail) return;
    point.cover = 1;
    const belly =
      Math.sin(Math.min(1, Math.max(0, along)) * Math.PI) * Math.sin(Math.min(1, Math.abs(u)) * 3);
    point.height = belly * 0.22;
    const seam = smoothstep(0.03, 0, Math.abs(((along * 7) % 1) - 0.5));
    paint(point, mast ? lightOf('#b9a78c') : lightOf('#f3efe6'), 0.86 + belly * 0.14 - seam * 0.07);
  };

/** A wooden house with white corners and a row of windows, on a rock in the water. */
export const cabin =
  (colour: Colour, lit = 0): Shape =>
  (point, u, v) => {
    const y = -v - 0.17;
    const aside = Math.abs(u);
    if (y > 0.66 && y < 1.28 - aside * 0.05 && aside < 1.08 - (y - 0.66) * 0.24) {
      point.cover = 1;
      point.height = 0.5 - y * 0.5;
      const tiles = Math.sin(y * 70) * 0.12 + grit().at(u * 110, y * 110) * 0.4;
      paint(point, lightOf('#4d4a48'), 0.7 + tiles);
      return;
    }
    if (y < 0) return paintRock(point, u, y);
    if (y > 0.68 || aside > 0.97) return;
    point.cover = 1;
    point.height = 0.01 * Math.sin(u * 90);
    const boards = 0.74 + Math.sin(u * 90) * 0.1 + grit().at(u * 60, y * 14) * 0.2;
    paint(point, colour, boards * (1 - smoothstep(0.52, 0.68, y) * 0.5));
    const white = lightOf('#e4dfd5');
    if (aside > 0.92) return paint(point, white, 0.9);
    paintWindow(point, u, y, white, lit);
  };

function paintRock(point: ReliefPoint, u: number, y: number): void {
  const edgeOfRock = 1.75 - 0.5 * smoothstep(-0.17, 0, y) + (grit().at(u * 3 + 50, 4) - 0.5) * 0.5;
  const top = -0.03 - 0.13 * smoothstep(0.9, 1.7, Math.abs(u)) + (grit().at(u * 9, 9) - 0.5) * 0.06;
  if (Math.abs(u) > edgeOfRock || (y > top && Math.abs(u) > 0.97) || y < -0.2) return;
  const stone = grit().at(u * 40, y * 60);
  point.cover = 1;
  point.height = stone * 0.12 + y * 0.4;
  const wet = smoothstep(-0.1, -0.17, y);
  paint(
    point,
    mixed(lightOf('#847e74'), lightOf('#5c6a3c'), smoothstep(0.5, 0.62, stone)),
    (0.5 + stone * 0.8) * (1 - wet * 0.6),
  );
}

function paintWindow(point: ReliefPoint, u: number, y: number, frame: Colour, lit: number): void {
  const place = ((u + 3.05) / 0.44) % 1;
  const across = Math.abs(place - 0.5) * 0.44;
  const up = Math.abs(y - 0.36);
  if (across > 0.13 || up > 0.165) return;
  const bar = across < 0.01 || up < 0.01 || across > 0.105 || up > 0.14;
  const glass = mixed(lightOf('#26323c'), lightOf('#8fa5b5'), clouds().at(u * 30, y * 60 + 9));
  if (bar) paint(point, frame);
  else if (lit > 0) paint(point, [1.6 * lit, 1.0 * lit, 0.42 * lit]);
  else paint(point, glass);
  point.gloss = bar ? 0 : 0.3;
}

interface BodyPart {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly colour: Colour;
  /** How far it stands out towards the camera. */
  readonly near: number;
}

const trousers = lightOf('#3c4148');
const boots = lightOf('#4a3423');

/** Somebody on a walk, from behind. The unit is a quarter of a metre. */
export const wanderer = (jacket: Colour, pack: Colour, hair: Colour): Shape => {
  const parts: readonly BodyPart[] = [
    { x: 0, y: 6.5, width: 0.4, height: 0.52, colour: hair, near: 0.5 },
    { x: 0, y: 4.85, width: 0.62, height: 0.92, colour: pack, near: 0.9 },
    { x: 0, y: 4.7, width: 0.86, height: 1.28, colour: jacket, near: 0.4 },
    { x: 0, y: 5.95, width: 0.24, height: 0.3, colour: lightOf('#c99a7a'), near: 0.3 },
    { x: -0.93, y: 4.45, width: 0.25, height: 1.22, colour: jacket, near: 0.3 },
    { x: 0.93, y: 4.45, width: 0.25, height: 1.22, colour: jacket, near: 0.3 },
    { x: -0.4, y: 1.9, width: 0.4, height: 1.9, colour: trousers, near: 0.3 },
    { x: 0.42, y: 1.9, width: 0.4, height: 1.9, colour: trousers, near: 0.3 },
    { x: -0.44, y: 0.14, width: 0.36, height: 0.2, colour: boots, near: 0.5 },
    { x: 0.47, y: 0.14, width: 0.36, height: 0.2, colour: boots, near: 0.5 },
  ];
  return (point, u, v) => {
    for (const { x, y, width, height, colour, near } of parts) {
      const across = (u - x) / width;
      const up = (-v - y) / height;
      const out = (Math.abs(across) ** 3.2 + Math.abs(up) ** 3.2) ** (1 / 3.2);
      if (out >= 1) continue;
      const folds = clouds().at(u * 70 + y * 40, v * 46);
      point.cover = edge(out, 0.96, 0.04);
      point.height =
        near + 0.6 * width * Math.sqrt(1 - Math.min(1, Math.abs(across)) ** 2.4) + folds * 0.16;
      paint(point, colour, 0.66 + folds * 0.5);
      return;
    }
  };
};
