/*
 * Composes a riverside town in layers that depend on their order. The sky fills the rows above the
 * shore, a row of houses is laid on a relief and lit onto the picture, lamps are added if windows
 * are lit, and the river comes last because it mirrors what is already there. One seeded random
 * source runs through houses and lamps, so an extra draw changes what follows it. A house becomes
 * a shape that works out wall, roof or window for one point at a time.
 */
import { blurred, reduced, sampleInto } from '../darkroom/blur';
import { clouds, grit, smoothstep } from '../darkroom/noise';
import { type Colour, lightOf, mixed, Picture } from '../darkroom/picture';
import { between, pick, type Random, seededRandom } from '../darkroom/random';
import { type Sky, skyInto } from '../landscape/sky';
import { type Lamp, paint, Relief, type ReliefPoint, type Shape } from './relief';

export interface Town {
  readonly seed: number;
  readonly sky: Sky;
  readonly lamp: Lamp;
  /** 0 by day; at night the share of windows with a light. */
  readonly litWindows: number;
  readonly water: Colour;
}

const plasters = [
  '#d9c49c',
  '#c99673',
  '#b9c2b2',
  '#d9d0bd',
  '#a9b5bd',
  '#c9a196',
  '#ddd6c9',
  '#b9a077',
  '#96695c',
] as const;
const roofs = ['#8a4a35', '#7a4434', '#5b5350', '#96563c'] as const;

interface House {
  readonly plaster: Colour;
  readonly roof: Colour;
  readonly floors: number;
  readonly windows: number;
  /**
   * A factor of 0.9 to 1.1 on the height of a storey, not the height of the house.
   */
  readonly height: number;
  readonly gable: boolean;
  readonly seed: number;
}

/**
 * Share of the picture's height above the waterline. Sky, houses, lamps and river all measure from
 * it, so they have to use the same value.
 */
const SHORE = 0.68;

/** Old houses along a river that mirrors them, by day or by the light of their windows. */
export function photographTown(town: Town, width: number, height: number): Picture {
  const picture = new Picture(width, height);
  paintSky(picture, town.sky);
  const random = seededRandom(town.seed);
  const row = new Relief(width, Math.ceil(height * SHORE));
  let x = -between(random, 0, 0.05) * width;
  while (x < width) {
    const house = buildHouse(random);
    // Width grows with the number of windows, so windows keep a similar size: 3 windows give a
    // factor of 0.88, 4 give 1.18.
    const half = between(random, 0.05, 0.078) * Math.max(width, height) * (house.windows / 3.4);
    // The place is the middle of the house, hence x + half; moving on by two halves afterwards
    // makes neighbours touch.
    const place = { x: x + half, y: height * SHORE, size: half, reach: 9, reachAside: 1, floor: 0 };
    row.lay(place, facade(house, town.litWindows));
    x += half * 2;
  }
  row.lightOnto(picture, town.lamp);
  if (town.litWindows > 0) addStreetLamps(picture, random);
  mirrorInRiver(picture, town.water);
  return picture;
}

function paintSky(picture: Picture, sky: Sky): void {
  const { width, height, light } = picture;
  const focal = Math.max(width, height) * 0.9;
  // One buffer serves the whole sky: skyInto fills it and light.set copies it out before the next
  // pixel.
  const colour = new Float32Array(3);
  for (let row = 0; row < height * SHORE; row++) {
    for (let column = 0; column < width; column++) {
      const x = (column - width / 2) / focal;
      const up = (height * SHORE - row) / focal;
      const length = Math.hypot(x, up, 1);
      skyInto(colour, sky, x / length, up / length, 1 / length);
      light.set(colour, (row * width + column) * 3);
    }
  }
}

/**
 * Properties are drawn in the order written, so reordering them gives a different town for the
 * same seed.
 */
const buildHouse = (random: Random): House => ({
  plaster: lightOf(pick(random, plasters)),
  roof: lightOf(pick(random, roofs)),
  floors: 3 + Math.floor(random() * 2),
  windows: 3 + Math.floor(random() * 2),
  height: between(random, 0.9, 1.1),
  gable: random() < 0.4,
  seed: Math.floor(random() * 1000),
});

const facade =
  (house: House, litWindows: number): Shape =>
  (point, u, v) => {
    const aside = Math.abs(u);
    if (aside > 1) return;
    // Undoes the widening by windows in photographTown, so storeys don't grow with the house: for
    // 4 windows the width factor 1.18 times 0.85 here is 1.
    const floor = 0.82 * house.height * (3.4 / house.windows);
    const eaves = floor * house.floors + 0.12;
    const y = -v;
    const roofHeight = house.gable ? 0.95 * (1 - aside) : 0.62;
    if (y > eaves + roofHeight) return;
    point.cover = 1;
    point.gloss = 0;
    if (y > eaves) {
      const rows = Math.floor(y * 24);
      const tiles =
        (y * 24 - rows) * 0.3 + grit().at(u * 90 + rows * 77, rows * 31 + house.seed) * 0.7;
      // On a gable the wall's plaster runs up to 0.1 below the slope; the strip left over shows as
      // roof.
      const isWall = house.gable && y < eaves + roofHeight - 0.1;
      point.height = isWall ? 0.3 : 0.34 - (y - eaves) * 0.25;
      paint(point, isWall ? house.plaster : house.roof, isWall ? 0.95 : 0.35 + tiles);
      return;
    }
    const stain =
      clouds().at(u * 40 + house.seed, y * 24) * 0.3 +
      grit().at(u * 110, y * 110 + house.seed) * 0.1;
    const base = smoothstep(0.16, 0.13, y);
    point.height = 0.3 + smoothstep(0.07, 0.03, eaves - y) * 0.08 + base * 0.02;
    paint(
      point,
      mixed(house.plaster, lightOf('#8b8377'), base * 0.7),
      0.8 + stain - smoothstep(0.3, 0, eaves - y) * 0.06,
    );
    const storey = Math.floor(y / floor);
    const up = y / floor - storey - 0.5;
    const place = ((u + 1) / 2) * house.windows;
    // Distance from the middle of the window's column, in the units of u. With 4 windows, u 0.1
    // gives place 2.2, so column 2 and (0.2 - 0.5) * 0.5 = -0.15.
    const across = (place - Math.floor(place) - 0.5) * (2 / house.windows);
    paintOpening(point, house, across, up * floor, storey, Math.floor(place), litWindows);
  };

/**
 * Expects the wall to be painted already, as it raises or sinks the height found there and returns
 * without a change between openings. Shutters are tested first because they lie outside the frame.
 */
function paintOpening(
  point: ReliefPoint,
  house: House,
  across: number,
  up: number,
  storey: number,
  column: number,
  litWindows: number,
): void {
  const isDoor = storey === 0 && column === house.seed % house.windows;
  const half = 0.125;
  const tall = isDoor ? 0.3 : 0.21;
  const low = isDoor ? -0.5 : -tall;
  const aside = Math.abs(across);
  const hasShutters = house.seed % 3 === 0 && !isDoor;
  if (hasShutters && aside > half + 0.02 && aside < half + 0.12 && Math.abs(up) < tall) {
    point.height += 0.015 + Math.sin(up * 190) * 0.004;
    paint(point, mixed(house.roof, lightOf('#3f5a4a'), 0.8), 0.85);
    return;
  }
  if (aside > half + 0.03 || up > tall + 0.03 || up < low - 0.03) return;
  if (aside > half || up > tall || up < low) {
    point.height += 0.02;
    paint(point, lightOf('#efe8da'));
    return;
  }
  point.height -= 0.07;
  if (isDoor) {
    return paint(
      point,
      mixed(house.roof, lightOf('#2e3a34'), 0.6),
      0.7 + Math.sin(across * 90) * 0.1,
    );
  }
  const bar = aside < 0.009 || Math.abs(up - 0.06) < 0.009 || aside > half - 0.016;
  if (bar) return paint(point, lightOf('#e9e4d9'), 0.85);
  // A fixed number from 0 to 1 for this window, so its points agree on being lit or dark; a draw
  // from random would differ from point to point. With litWindows 0 no window passes as lit.
  const number =
    Math.abs(Math.sin(house.seed * 12.9 + storey * 78.2 + column * 37.7) * 43758.5) % 1;
  point.gloss = 0.25;
  if (number >= litWindows) {
    return paint(
      point,
      lightOf('#34424e'),
      0.5 + clouds().at(across * 200 + house.seed, up * 200) * 1.1,
    );
  }
  // Brighter towards the top and far above 1: number 0.2 at up 0 gives 8.8 * 0.75 = 6.6, so red
  // becomes 9.9.
  const glow = (7 + number * 9) * (0.75 + up * 0.9);
  paint(point, [1.5 * glow, (0.86 + number * 0.2) * glow, (0.3 + number * 0.3) * glow]);
}

/** Warm lamps along the quay, with their light in the air around them. */
function addStreetLamps(picture: Picture, random: Random): void {
  const { width, height } = picture;
  const long = Math.max(width, height);
  for (let x = random() * 0.08; x < 1; x += 0.1) {
    const reach = long * 0.045;
    const lampY = height * SHORE - long * 0.036;
    for (
      let row = Math.floor(lampY - reach);
      row < Math.min(height * SHORE, lampY + reach);
      row++
    ) {
      for (let column = Math.floor(x * width - reach); column < x * width + reach; column++) {
        const far = Math.hypot(column - x * width, row - lampY) / reach;
        if (far >= 1) continue;
        // A small bright core that ends at 0.075 of the reach, plus a faint halo that fades to 0
        // at its border.
        const glow = smoothstep(0.075, 0.05, far) * 5 + (1 - far) ** 3 * 0.22;
        picture.add(column, row, [1.6, 0.95, 0.42], glow);
      }
    }
  }
}

/** The lower part shows the upper part upside down, drawn out by the waves. */
function mirrorInRiver(picture: Picture, water: Colour): void {
  const { width, height, light } = picture;
  const shore = Math.floor(height * SHORE);
  const quay = Math.ceil(Math.max(width, height) * 0.011);
  // Taken before the loop writes to the picture, so the river doesn't mirror itself. It is a
  // quarter of the size, which is why the sampling coordinates are divided by 4.
  const soft = blurred(reduced(picture, 4), 1);
  const colour = new Float32Array(3);
  for (let row = shore; row < height; row++) {
    const below = (row - shore) / height;
    for (let column = 0; column < width; column++) {
      const index = (row * width + column) * 3;
      if (row < shore + quay) {
        const stones = grit().at((column / width) * 900, row * 0.9) * 0.5 + 0.3;
        // The green channel from two rows above the shore stands for brightness, so the quay is
        // lighter below bright walls.
        const lit = light[(shore - 2) * width * 3 + column * 3 + 1]! * 0.3 + 0.01;
        light.set([stones * lit, stones * lit * 0.95, stones * lit * 0.88], index);
        continue;
      }
      const u = (column / width) * 160;
      // Falls from 920 at the shore to about 124 at the lower edge, so waves look finer in the
      // distance.
      const v = 46 / (below + 0.05);
      const wave =
        grit().at(u * (0.2 + 0.04 / (below + 0.05)), v * 1.6) -
        0.5 +
        (clouds().at(u * 0.7, v * 0.8) - 0.5) * 0.8;
      // Waves displace the reflection more the nearer they are. Its absolute value is subtracted
      // below, so the sampled row stays at or above the shore and doesn't pick up the quay.
      const lift = wave * (0.02 + below * 0.42) * height;
      sampleInto(
        colour,
        soft,
        (column + wave * 6) / 4,
        (shore - (row - shore - quay) * 1.15 - Math.abs(lift)) / 4,
      );
      const mirror = 0.82 - below * 0.9;
      for (let channel = 0; channel < 3; channel++) {
        light[index + channel] = colour[channel]! * mirror + water[channel]! * (1 - mirror);
      }
    }
  }
}
