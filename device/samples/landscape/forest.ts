import { clamp, clouds, grit, mix, smoothstep } from '../darkroom/noise';
import { type Colour, mixed, Picture } from '../darkroom/picture';
import { between, type Random, seededRandom } from '../darkroom/random';

export interface Forest {
  readonly seed: number;
  /** Where the light comes from, in shares of the picture. */
  readonly sunX: number;
  readonly sunY: number;
  readonly light: Colour;
  readonly fog: Colour;
  readonly leaves: Colour;
  readonly bark: Colour;
  readonly ground: Colour;
  /** Metres until the fog hides a tree. */
  readonly sight: number;
}

const HORIZON = 0.6;
/** Focal length as a share of the picture's long side. */
const FOCUS = 0.8;
/** In metres, as are the distances of the trees. */
const EYE_HEIGHT = 1.5;
const distances = [64, 48, 36, 27, 20, 15, 11, 8, 5.6] as const;

/** A wood from within: trunk behind trunk in the mist, and the sun between the leaves. */
export function photographForest(forest: Forest, width: number, height: number): Picture {
  const picture = new Picture(width, height);
  const random = seededRandom(forest.seed);
  paintDepth(picture, forest);
  paintGround(picture, forest);
  for (const away of distances) {
    paintTrunks(picture, forest, away, random);
    paintLeaves(picture, forest, away, random);
  }
  addSunbeams(picture, forest);
  return picture;
}

const sunNear = ({ sunX, sunY }: Forest, x: number, y: number, spread: number): number =>
  Math.exp(-((x - sunX) ** 2 + (y - sunY) ** 2 * 0.8) / spread);

/** One colour of the fog, which glows near the sun. */
const fogAt = ({ fog, light }: Forest, glow: number, channel: number): number =>
  fog[channel]! * (0.55 + glow * 0.5) + light[channel]! * glow * 0.8;

const lostInFog = ({ sight }: Forest, away: number): number => 1 - Math.exp(-away / sight);

function paintDepth(picture: Picture, forest: Forest): void {
  const { width, height, light } = picture;
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const glow = sunNear(forest, column / width, row / height, 0.09);
      const index = (row * width + column) * 3;
      for (let channel = 0; channel < 3; channel++) {
        light[index + channel] = fogAt(forest, glow, channel);
      }
    }
  }
}

function paintGround(picture: Picture, forest: Forest): void {
  const { width, height, light } = picture;
  const focal = Math.max(width, height) * FOCUS;
  for (let row = Math.floor(HORIZON * height); row < height; row++) {
    const away = (EYE_HEIGHT * focal) / Math.max(1, row - HORIZON * height);
    const hidden = lostInFog(forest, away);
    for (let column = 0; column < width; column++) {
      const x = ((column - width / 2) / focal) * away;
      const blades = grit().at(x * 260, away * 90);
      const growth =
        blades * 0.5 + grit().at(x * 60, away * 36) * 0.3 + grit().at(x * 16, away * 12) * 0.2;
      const spots = smoothstep(0.5, 0.64, clouds().at(x * 42 + 90, away * 30 + forest.seed));
      const index = (row * width + column) * 3;
      for (let channel = 0; channel < 3; channel++) {
        const lit = 0.16 + spots * forest.light[channel]! * 0.42;
        const earth = mix(
          forest.ground[channel]!,
          forest.leaves[channel]!,
          smoothstep(0.4, 0.6, growth) * 0.6,
        );
        light[index + channel] = mix(earth * growth * 2 * lit, light[index + channel]!, hidden);
      }
    }
  }
}

function paintTrunks(picture: Picture, forest: Forest, away: number, random: Random): void {
  const { width, height } = picture;
  const focal = Math.max(width, height) * FOCUS;
  const count = Math.round(5 + away * 0.26);
  for (let tree = 0; tree < count; tree++) {
    const trunk = {
      x: between(random, -0.05, 1.05) * width,
      half: (between(random, 0.16, 0.34) * focal) / away / 2,
      lean: between(random, -0.03, 0.03),
      bottom: HORIZON * height + (EYE_HEIGHT * focal) / (away * between(random, 0.92, 1.08)),
      bark: random() * 1000,
    };
    if (away < 9 && Math.abs(trunk.x / width - forest.sunX) < 0.16) continue;
    paintTrunk(picture, forest, away, trunk);
  }
}

interface Trunk {
  readonly x: number;
  readonly half: number;
  readonly lean: number;
  readonly bottom: number;
  readonly bark: number;
}

function paintTrunk(picture: Picture, forest: Forest, away: number, trunk: Trunk): void {
  const { width, height } = picture;
  const hidden = lostInFog(forest, away);
  const side = forest.sunX * width < trunk.x ? -1 : 1;
  const colour = new Float32Array(3);
  for (let row = 0; row < Math.min(height, trunk.bottom); row++) {
    const up = (trunk.bottom - row) / height;
    const spread = 1 + 0.7 * Math.exp((-up * height) / (trunk.half * 2.2));
    const half = trunk.half * spread * (1 - up * 0.2);
    const middle =
      trunk.x + trunk.lean * up * height + Math.sin(up * 5 + trunk.bark) * trunk.half * 0.35;
    const glow = sunNear(forest, middle / width, row / height, 0.07);
    for (let column = Math.floor(middle - half); column <= middle + half; column++) {
      if (column < 0 || column >= width) continue;
      const across = (column + 0.5 - middle) / half;
      const texture = grit().at(
        Math.asin(clamp(across, -1, 1)) * 34 + trunk.bark,
        (row / trunk.half) * 5,
      );
      const turned = clamp(across * side, -1, 1);
      const lit = 0.13 + 0.55 * smoothstep(0.35, 1, turned) + 0.08 * (1 - turned * turned);
      for (let channel = 0; channel < 3; channel++) {
        const bark =
          forest.bark[channel]! * (0.1 + texture ** 1.6 * 2) * lit * forest.light[channel]!;
        const veil = fogAt(forest, glow, channel);
        colour[channel] = mix(bark, veil, clamp(hidden + glow * 0.35, 0, 1));
      }
      // The foot stands in moss or snow, which hides its edge.
      const foot = (up * height) / trunk.half - across * across * 0.5;
      const share = clamp((1 - Math.abs(across)) * half, 0, 1) * smoothstep(0, 0.5, foot);
      picture.blend(column, row, [colour[0]!, colour[1]!, colour[2]!], share);
    }
  }
}

/** Twigs with leaves that the sun shines through, hanging in from above. */
function paintLeaves(picture: Picture, forest: Forest, away: number, random: Random): void {
  const { width, height, light } = picture;
  const long = Math.max(width, height);
  const hidden = lostInFog(forest, away);
  const shift = random() * 1000;
  const perPixel = (away * 5) / long;
  const lowest = HORIZON * height * (0.5 + 0.3 * random() + away * 0.003);
  for (let row = 0; row < lowest; row++) {
    const sparse = 0.47 + (row / lowest) ** 1.5 * 0.26;
    const v = row * perPixel;
    for (let column = 0; column < width; column++) {
      const u = column * perPixel + shift;
      const twig = clouds().at(u * 2.2, v * 3.4);
      if (twig < sparse) continue;
      const leaf = grit().at(u * 17, v * 17);
      const share = smoothstep(0.47, 0.53, leaf) * smoothstep(sparse, sparse + 0.05, twig) * 0.95;
      if (share <= 0) continue;
      const glow = sunNear(forest, column / width, row / height, 0.07);
      const through = 0.16 + glow * 1.1 + (leaf - 0.45) * 0.9;
      const index = (row * width + column) * 3;
      for (let channel = 0; channel < 3; channel++) {
        const green = forest.leaves[channel]! * through * forest.light[channel]!;
        const veil = fogAt(forest, glow, channel);
        light[index + channel]! += (mix(green, veil, hidden) - light[index + channel]!) * share;
      }
    }
  }
}

function addSunbeams(picture: Picture, forest: Forest): void {
  const { width, height, light } = picture;
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const x = (column / width - forest.sunX) * (width / height);
      const y = row / height - forest.sunY;
      const far = Math.hypot(x, y);
      const beam = smoothstep(0.45, 0.75, clouds().at(Math.atan2(y, x) * 95 + 400, 7 + far * 9));
      const strength = beam * Math.exp(-far * 2.1) * 0.5 * smoothstep(0, 0.1, far);
      const index = (row * width + column) * 3;
      const share = mixed(forest.light, forest.fog, 0.3);
      light[index]! += share[0] * strength;
      light[index + 1]! += share[1] * strength;
      light[index + 2]! += share[2] * strength;
    }
  }
}
