/*
 * Answers how high the ground is at a point in metres, whether a tree stands there and what colour
 * it has. Heights come from a tile of eroded mountains, flattened around a basin and roughened by
 * finer noise; trees are looked up in a tile of cones and put on top. The tiles repeat, so a point
 * at any distance has an answer. surface leaves the crown it found in a shared field that
 * colourInto reads, so the two must be called in that order for the same point.
 */
import { clamp, clouds, grit, keep, mix, smoothstep, Tile } from './noise';
import { type Colour, lightOf } from './picture';
import { between, seededRandom } from './random';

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
  /** A basin that holds a lake, a bay or a meadow. */
  readonly basin: {
    readonly x: number;
    readonly z: number;
    readonly width: number;
    readonly length: number;
    readonly depth: number;
    /** How far outside the basin the land reaches its full height; 1 is one basin's width. */
    readonly slope: number;
  };
  /**
   * Height of the water's surface, on the same scale as the ground.
   */
  readonly water: number;
  readonly treeHeight: number;
  /**
   * Share of the wood noise that carries trees: at 0.4 they begin where the noise passes 0.6 and
   * stand fully from 0.66.
   */
  readonly treeCover: number;
  /**
   * Trees thin out from three quarters of this height and are gone at it.
   */
  readonly treeLine: number;
  readonly snowLine: number;
  readonly ground: Ground;
}

export interface Ground {
  readonly grass: Colour;
  readonly dryGrass: Colour;
  readonly rock: Colour;
  readonly shore: Colour;
  readonly tree: Colour;
  readonly otherTree: Colour;
  readonly flowers?: Colour;
  /** Rows of plants in the flat parts, metres apart. */
  readonly rows?: number;
}

export const alpineGround: Ground = {
  grass: lightOf('#6f8238'),
  dryGrass: lightOf('#9a9150'),
  rock: lightOf('#8d8880'),
  shore: lightOf('#a59c8a'),
  tree: lightOf('#2f4426'),
  otherTree: lightOf('#4b5c2c'),
};

/**
 * The grids double from 4 cells up to half of this, so a power of two keeps perCell whole.
 */
const side = 1024;

/** Noise whose slopes carry fewer bumps: ridges and valleys as water has cut them. */
function erodedTile(seed: number): Tile {
  const tile = new Tile(side);
  const slopeX = new Float32Array(side * side);
  const slopeY = new Float32Array(side * side);
  const random = seededRandom(seed);
  let weight = 1;
  for (let cells = 4; cells <= side / 2; cells *= 2) {
    const grid = Float32Array.from({ length: cells * cells }, () => random());
    addErodedOctave(tile, slopeX, slopeY, grid, cells, weight);
    weight *= 0.5;
  }
  return levelled(tile);
}

function addErodedOctave(
  tile: Tile,
  slopeX: Float32Array,
  slopeY: Float32Array,
  grid: Float32Array,
  cells: number,
  weight: number,
): void {
  const perCell = side / cells;
  for (let y = 0; y < side; y++) {
    const row = Math.floor(y / perCell);
    const v = y / perCell - row;
    const easeV = v * v * v * (v * (v * 6 - 15) + 10);
    const changeV = 30 * v * v * (v * (v - 2) + 1);
    const row0 = row * cells;
    const row1 = ((row + 1) % cells) * cells;
    for (let x = 0; x < side; x++) {
      const column = Math.floor(x / perCell);
      const next = (column + 1) % cells;
      const u = x / perCell - column;
      const easeU = u * u * u * (u * (u * 6 - 15) + 10);
      const changeU = 30 * u * u * (u * (u - 2) + 1);
      const a = grid[row0 + column]!;
      const b = grid[row0 + next]! - a;
      const c = grid[row1 + column]! - a;
      const d = a - grid[row0 + next]! - grid[row1 + column]! + grid[row1 + next]!;
      const index = y * side + x;
      // Slopes add up without the octave's weight, so fine octaves steepen the ground as much as
      // coarse ones and damp what comes after them.
      slopeX[index] = slopeX[index]! + changeU * (b + d * easeV) * 1.4;
      slopeY[index] = slopeY[index]! + changeV * (c + d * easeU) * 1.4;
      const steepness = slopeX[index]! ** 2 + slopeY[index]! ** 2;
      const height = a + b * easeU + c * easeV + d * easeU * easeV;
      tile.values[index] = tile.values[index]! + (weight * height) / (1 + steepness);
    }
  }
}

function levelled(tile: Tile): Tile {
  let low = Infinity;
  let high = -Infinity;
  for (const value of tile.values) {
    low = Math.min(low, value);
    high = Math.max(high, value);
  }
  // Low and high are settled before the first write, so the tile can be changed in place.
  tile.values.forEach((value, index) => (tile.values[index] = (value - low) / (high - low)));
  return tile;
}

/** Tree tops from above: a cone for every tree, 512 cells wide. */
function treeTile(): Tile {
  const tile = new Tile(512);
  const random = seededRandom(5);
  for (let tree = 0; tree < 2600; tree++) {
    const radius = between(random, 5, 11);
    // Wide crowns also grow taller: the factor is about 0.79 at radius 5 and 1.01 at radius 11.
    const height = between(random, 0.45, 1) * (0.6 + radius / 27);
    standTree(tile, random() * 512, random() * 512, radius, height);
  }
  return tile;
}

function standTree(tile: Tile, centreX: number, centreY: number, radius: number, height: number) {
  const reach = Math.ceil(radius);
  for (let y = -reach; y <= reach; y++) {
    for (let x = -reach; x <= reach; x++) {
      const far = Math.hypot(x, y) / radius;
      if (far >= 1) continue;
      // Wraps crowns across the edges so that the tile repeats without a seam; the shift by 9
      // multiplies the row by 512.
      const index =
        ((Math.floor(centreY + y) & 511) << 9) + (Math.floor(centreX + x) & 511);
      // Where crowns overlap the higher one stays, so the order of planting does not matter.
      tile.values[index] = Math.max(tile.values[index]!, height * (1 - far ** 0.8));
    }
  }
}

/** What the renderer asks of the ground; `tree` holds the crown's height of the last question. */
export class Land {
  /**
   * A share of the plan's treeHeight, not metres; 0 means bare ground.
   */
  tree = 0;
  private readonly mountains: Tile;
  private readonly bumps = grit();
  private readonly woods = clouds();
  private readonly trees = keep('trees', treeTile);
  private readonly toMountains: number;
  readonly highest: number;

  constructor(readonly plan: LandPlan) {
    // The seed is part of the name because it alone tells one mountain tile from another.
    this.mountains = keep(`mountains-${plan.seed}`, () => erodedTile(plan.seed));
    // Tile cells per metre: a span of 8192 metres gives 0.125.
    this.toMountains = side / plan.span;
    this.highest = plan.relief + plan.detail + plan.treeHeight;
  }

  /** The bare ground. */
  ground(x: number, z: number): number {
    const { basin, relief, detail, steepness } = this.plan;
    const raw = this.mountains.at(x * this.toMountains + 300, z * this.toMountains + 500);
    const wobble = this.woods.at(x * 0.11 + 40, z * 0.11) - 0.5;
    const acrossBasin = (x - basin.x) / basin.width;
    const alongBasin = (z - basin.z) / basin.length;
    // Distance from the basin's middle measured in basin sizes, so 1 is its rim; the wobble makes
    // the shoreline uneven.
    const away = Math.sqrt(acrossBasin * acrossBasin + alongBasin * alongBasin) + wobble * 0.5;
    const rise = smoothstep(0.85, 1 + basin.slope, away);
    // Runs from -1 at 0.75 through 0 at the rim to 1 at 1.25, so the floor lies one depth below
    // the rim's level and the land outside one depth above it.
    const shore = clamp((away - 1) * 4, -1, 1);
    const bump = this.bumps.at(x * 1.9, z * 1.9) - 0.5 + (this.bumps.at(x * 0.23, z * 0.23) - 0.5) * 5;
    // Inside the basin the mountains vanish and 8 per cent of the bumps remain.
    return (
      raw ** steepness * relief * rise +
      shore * basin.depth +
      bump * detail * (0.08 + 0.92 * rise)
    );
  }

  /** The ground with its trees; what is under water keeps its own height. */
  surface(x: number, z: number): number {
    const ground = this.ground(x, z);
    // Cleared before the early returns, or colourInto would paint the crown of an earlier point on
    // bare ground.
    this.tree = 0;
    const { plan } = this;
    if (plan.treeHeight === 0 || ground < plan.water + 1.5 || ground > plan.treeLine) return ground;
    const wood = this.woods.at(x * 0.35 + 7, z * 0.35 + 3);
    const edge = smoothstep(1 - plan.treeCover, 1.06 - plan.treeCover, wood);
    // The bounds fall on purpose: with a tree line of 1000, ground at 750 keeps its trees whole
    // and at 875 half.
    const thin = smoothstep(plan.treeLine, plan.treeLine * 0.75, ground);
    if (edge * thin <= 0.02) return ground;
    // At 3.2 cells per metre the tree tile repeats after 160 metres, and crowns are about 1.6 to
    // 3.4 metres in radius.
    this.tree = this.trees.at(x * 3.2, z * 3.2) * edge * thin;
    return ground + this.tree * plan.treeHeight;
  }

  /** The colour of the ground or the tree at a point, without light. */
  colourInto(out: Float32Array, x: number, z: number, height: number, flatness: number): void {
    const { ground, water, snowLine } = this.plan;
    const patches = this.woods.at(x * 1.7 + 70, z * 1.7 + 20);
    const fine = this.bumps.at(x * 9, z * 9);
    // Flatness falls as the ground gets steeper: below about 0.7 it is all rock, above 0.86 none,
    // with the fine noise fraying the border.
    const rocky = smoothstep(0.86, 0.7, flatness + (fine - 0.5) * 0.16);
    const shore = smoothstep(2.2, 0.4, height - water + (patches - 0.5) * 1.5);
    // The patches shift the snow line, by 42 metres at a value of 0.6, and the second factor keeps
    // steep faces free of snow.
    const snow =
      smoothstep(-90, 90, height - snowLine + (patches - 0.5) * 420) *
      smoothstep(0.55, 0.74, flatness + (fine - 0.5) * 0.12);
    const crown = smoothstep(0.03, 0.12, this.tree);
    // The remainder of a negative x is negative, so 1 is added to keep the rows even across x = 0:
    // with rows 4 apart, x = -1 and x = 3 both give 0.75.
    const stripe = ground.rows ? smoothstep(0.3, 0.7, Math.abs(((x / ground.rows) % 1) + (x < 0 ? 1 : 0) - 0.5) * 2) : 1;
    const bloom = ground.flowers ? smoothstep(0.5, 0.62, fine * 0.6 + patches * 0.4) * stripe : 0;
    // Each layer covers those before it, so the order counts: grass, flowers, rock, shore, tree,
    // and snow last.
    for (let channel = 0; channel < 3; channel++) {
      let colour = mix(ground.grass[channel]!, ground.dryGrass[channel]!, patches);
      if (ground.flowers) colour = mix(colour, ground.flowers[channel]!, bloom);
      colour *= 0.7 + fine * 0.6;
      colour = mix(colour, ground.rock[channel]! * (0.62 + fine * 0.75), rocky);
      colour = mix(colour, ground.shore[channel]! * (0.7 + fine * 0.6), shore);
      const leaf = mix(ground.tree[channel]!, ground.otherTree[channel]!, smoothstep(0.35, 0.65, patches));
      // Low parts of a crown are darker than its top, which sets neighbouring trees apart.
      colour = mix(colour, leaf * (0.25 + this.tree * 1.5) * (0.75 + fine * 0.5), crown);
      // One value for all three channels makes the snow white; a full crown lets 55 per cent of it
      // through.
      out[channel] = mix(colour, 0.86, snow * (1 - crown * 0.45));
    }
  }
}
