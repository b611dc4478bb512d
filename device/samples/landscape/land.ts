import { memoize, once } from 'es-toolkit';
import { clamp, clouds, grit, mix, smoothstep, Tile } from '../darkroom/noise';
import { type Colour, lightOf } from '../darkroom/picture';
import { between, seededRandom } from '../darkroom/random';
import { erodedTile } from './eroded-tile';

/** The ground of a landscape, in metres, seen from the camera at x = 0, z = 0. */
export interface LandPlan {
  readonly seed: number;
  /** Metres until the mountains repeat, and how high they rise. */
  readonly span: number;
  readonly relief: number;
  /** Below 1 broad backs, above 1 valleys with single peaks. */
  readonly steepness: number;
  /** Height of rocks and bumps. */
  readonly detail: number;
  readonly basin: Basin;
  readonly water: number;
  readonly treeHeight: number;
  readonly treeCover: number;
  readonly treeLine: number;
  readonly snowLine: number;
  readonly ground: Ground;
  /** Height of the grass in front of the camera. */
  readonly grass: number;
  /** Metres of beach or bank between the camera and the water. */
  readonly bank: number;
}

/** A hollow that holds a lake, a bay or a meadow. */
interface Basin {
  readonly x: number;
  readonly z: number;
  readonly width: number;
  readonly length: number;
  readonly depth: number;
  /** How far outside the basin the land reaches its full height; 1 is one basin's width. */
  readonly slope: number;
}

export interface Ground {
  readonly grass: Colour;
  readonly dryGrass: Colour;
  readonly rock: Colour;
  readonly shore: Colour;
  readonly tree: Colour;
  readonly otherTree: Colour;
  readonly flowers?: Colour;
  /** Metres between rows of plants in the flat parts. */
  readonly rows?: number;
  /** Fields of different crops. */
  readonly crops?: readonly Colour[];
}

export const alpineGround: Ground = {
  grass: lightOf('#66703a'),
  dryGrass: lightOf('#8c8550'),
  rock: lightOf('#8a857e'),
  shore: lightOf('#978f80'),
  tree: lightOf('#2c3a24'),
  otherTree: lightOf('#47502c'),
};

const mountainTile = memoize((seed: number) => erodedTile(seed, 1024));

/** Nearer trees would show that they are only cones. */
const TREES_FROM = 220;

/** Farther away, stones are smaller than a pixel. */
const PEBBLES_UNTIL = 40;

/** Tree tops from above: a cone for every tree. */
const treeTile = once((): Tile => {
  const tile = new Tile(512);
  const random = seededRandom(5);
  for (let tree = 0; tree < 2600; tree++) {
    const radius = between(random, 5, 11);
    const height = between(random, 0.45, 1) * (0.6 + radius / 27);
    raiseCone(tile, random() * tile.side, random() * tile.side, radius, height);
  }
  return tile;
});

/** Blades of grass from above. */
const grassTile = once((): Tile => {
  const tile = new Tile(512);
  const random = seededRandom(6);
  for (let blade = 0; blade < 26_000; blade++) {
    raiseCone(
      tile,
      random() * tile.side,
      random() * tile.side,
      between(random, 1.2, 2.6),
      between(random, 0.2, 1),
    );
  }
  return tile;
});

function raiseCone(tile: Tile, centreX: number, centreY: number, radius: number, height: number) {
  const { side, values } = tile;
  const reach = Math.ceil(radius);
  for (let y = -reach; y <= reach; y++) {
    for (let x = -reach; x <= reach; x++) {
      const far = Math.hypot(x, y) / radius;
      if (far >= 1) continue;
      const row = Math.floor(centreY + y) & (side - 1);
      const index = row * side + (Math.floor(centreX + x) & (side - 1));
      values[index] = Math.max(values[index]!, height * (1 - far ** 0.8));
    }
  }
}

/** The shape and the colours of the ground. */
export class Land {
  /** How high the plant at the last questioned point reaches, from 0 to 1. */
  plant = 0;
  /** Whether that plant stands in a wood. */
  wood = 0;
  private readonly mountains: Tile;
  private readonly bumps = grit();
  private readonly patches = clouds();
  private readonly trees = treeTile();
  private readonly blades = grassTile();
  private readonly toMountains: number;
  /** How far the last questioned point is from the basin's middle; its bank lies at 1. */
  private away = 0;

  constructor(readonly plan: LandPlan) {
    this.mountains = mountainTile(plan.seed);
    this.toMountains = this.mountains.side / plan.span;
  }

  /** Mountains and valleys without what grows or lies on them. */
  relief(x: number, z: number): number {
    const { basin, relief, steepness } = this.plan;
    const rise = this.riseAt(x, z);
    const raw = this.mountains.at(x * this.toMountains + 300, z * this.toMountains + 500);
    const shore = clamp((this.away - 1) * 4, -1, 1) * basin.depth;
    const land = raw ** steepness * relief * rise + shore;
    const humps = (this.bumps.at(x * 0.23, z * 0.23) - 0.5) * 5 * this.roughnessAt(land);
    if (this.plan.bank === 0) return land + humps;
    const edge = this.plan.bank * (0.75 + this.patches.at(x * 3, 9) * 0.5);
    return Math.max(land, (edge - z) * 0.12) + humps;
  }

  private riseAt(x: number, z: number): number {
    const { basin } = this.plan;
    const wobble = this.patches.at(x * 0.11 + 40, z * 0.11) - 0.5;
    const acrossBasin = (x - basin.x) / basin.width;
    const alongBasin = (z - basin.z) / basin.length;
    this.away = Math.sqrt(acrossBasin * acrossBasin + alongBasin * alongBasin) + wobble * 0.5;
    return smoothstep(0.85, 1 + basin.slope, this.away);
  }

  /** Where somebody would stand. */
  groundAt(x: number, z: number): number {
    const relief = this.relief(x, z);
    return Math.max(this.plan.water, relief + this.bump(x, z, relief));
  }

  /** What rocks and plants add to the relief at most. */
  mostAbove(relief: number, z: number): number {
    const { grass, treeHeight, treeLine } = this.plan;
    const rocks = this.roughnessAt(relief) / 2 + 0.06;
    if (z < TREES_FROM) return rocks + grass;
    return relief - rocks < treeLine ? rocks + treeHeight : rocks;
  }

  private roughnessAt(relief: number): number {
    const { detail, water } = this.plan;
    return detail * (0.05 + 0.95 * smoothstep(0, 140, relief - water));
  }

  /** Rocks and stones; rougher where the land is high. */
  bump(x: number, z: number, relief: number): number {
    const roughness = this.roughnessAt(relief);
    const stones = z < PEBBLES_UNTIL ? (this.bumps.at(x * 46, z * 46) - 0.5) * 0.12 : 0;
    const rocks = this.bumps.at(x * 1.9, z * 1.9) - 0.5;
    return rocks * roughness + stones;
  }

  /** The height of what grows at a point of this height. */
  growth(x: number, z: number, ground: number): number {
    const { plan } = this;
    this.plant = 0;
    this.wood = 0;
    if (ground < plan.water + 0.4) return 0;
    if (z < 60 && plan.grass > 0) {
      this.plant = this.blades.at(x * 70, z * 70) * smoothstep(60, 30, z);
      return this.plant * plan.grass;
    }
    if (
      z < TREES_FROM ||
      plan.treeHeight === 0 ||
      ground < plan.water + 1.5 ||
      ground > plan.treeLine
    ) {
      return 0;
    }
    const density = this.patches.at(x * 0.35 + 7, z * 0.35 + 3);
    const edge = smoothstep(1 - plan.treeCover, 1.05 - plan.treeCover, density);
    const limit = plan.treeLine * (0.55 + this.patches.at(x * 1.1 + 31, z * 1.1) * 0.9);
    this.wood = edge * smoothstep(limit, limit * 0.85, ground) * smoothstep(TREES_FROM, 420, z);
    if (this.wood < 0.02) return 0;
    this.plant = this.trees.at(x * 3.2, z * 3.2) * this.wood;
    return this.plant * plan.treeHeight;
  }

  /** The colour of the last questioned point, without light. */
  colourInto(out: Float32Array, x: number, z: number, height: number, flatness: number): void {
    const { ground, water, snowLine } = this.plan;
    const patches = this.patches.at(x * 1.7 + 70, z * 1.7 + 20);
    const grain = z < 45 ? this.bumps.at(x * 110, z * 110) : 0.5;
    const fine = this.bumps.at(x * 9, z * 9) + (grain - 0.5) * smoothstep(45, 15, z);
    const rocky = smoothstep(0.84, 0.66, flatness + (fine - 0.5) * 0.2);
    const layers = this.bumps.at(height * 0.9 + x * 0.05, 40 + z * 0.04);
    const stone = (0.35 + fine * 0.65) * (0.55 + layers * 0.75);
    const shore = smoothstep(2.2, 0.4, height - water + (patches - 0.5) * 1.5);
    const snow =
      smoothstep(-90, 90, height - snowLine + (patches - 0.5) * 420) *
      smoothstep(0.5, 0.72, flatness + (fine - 0.5) * 0.12);
    const stripe = ground.rows ? this.rowAt(x / ground.rows) : 1;
    const bloom = ground.flowers ? smoothstep(0.48, 0.6, fine * 0.6 + patches * 0.4) * stripe : 0;
    const furrow = ground.crops ? this.furrowAt(x, z) : 1;
    const crop = ground.crops && this.cropAt(ground.crops, x, z);
    const inWood = smoothstep(0.05, 0.4, this.wood);
    const crown = 0.22 + this.plant * 1.5;
    const blade = this.wood === 0 ? 0.55 + this.plant * 0.9 : 1;
    for (let channel = 0; channel < 3; channel++) {
      let colour = mix(ground.grass[channel]!, ground.dryGrass[channel]!, patches);
      if (crop) colour = mix(colour, crop[channel]!, 0.8) * furrow;
      if (ground.flowers) colour = mix(colour, ground.flowers[channel]!, bloom);
      colour *= (0.7 + fine * 0.6) * blade;
      colour = mix(colour, ground.rock[channel]! * stone, rocky);
      colour = mix(colour, ground.shore[channel]! * (0.7 + fine * 0.6), shore);
      const leaf = mix(
        ground.tree[channel]!,
        ground.otherTree[channel]!,
        smoothstep(0.35, 0.65, patches),
      );
      colour = mix(colour, leaf * crown * (0.75 + fine * 0.5), inWood);
      out[channel] = mix(colour, 0.86, snow * (1 - inWood * (0.9 - this.plant * 0.6)));
    }
  }

  /** Long fields side by side, their borders a little uneven. */
  private cropAt(crops: readonly Colour[], x: number, z: number): Colour | undefined {
    const bend = this.patches.at(x * 0.3, z * 0.3) * 160;
    const strip = Math.floor((x * 0.9 + z * 0.25 + bend) / 85);
    const part = Math.floor((z - x * 0.3 + bend * 0.6 + strip * 97) / 330);
    return crops[Math.abs(strip * 7 + part * 13) % crops.length];
  }

  /** Rows of the sowing, as far as a lens can tell them apart. */
  private furrowAt(x: number, z: number): number {
    const bend = this.patches.at(x * 0.3, z * 0.3) * 160;
    return 1 + 0.24 * Math.sin((x * 0.9 + z * 0.25 + bend) * 2.1) * smoothstep(420, 60, z);
  }

  private rowAt(position: number): number {
    return smoothstep(0.3, 0.7, Math.abs(position - Math.floor(position) - 0.5) * 2);
  }
}
