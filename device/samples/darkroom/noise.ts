/*
 * Builds repeating squares of noise by summing octaves: a coarse grid of random values is blended
 * smoothly across the tile, then grids twice as fine are added with shrinking weight. The sum is
 * stretched to 0 to 1 in place. Random values are drawn octave after octave from one seeded
 * generator, so the order of the draws is part of the result. The two ready tiles are made on
 * first call and then shared, so writing into one changes it for all its users.
 */
import { once } from 'es-toolkit';
import { type Random, seededRandom } from './random';

export const clamp = (value: number, low: number, high: number): number =>
  value < low ? low : value > high ? high : value;

export const mix = (from: number, to: number, share: number): number => from + (to - from) * share;

const ease = (share: number): number => share * share * (3 - 2 * share);

/**
 * The bounds may fall as well as rise, but must differ: from 0.86 to 0.7, a value of 0.78 lies
 * halfway and gives 0.5.
 */
export const smoothstep = (from: number, to: number, value: number): number =>
  ease(clamp((value - from) / (to - from), 0, 1));

/** A square of values that repeats in both directions; its side is a power of two. */
export class Tile {
  readonly values: Float32Array;
  private readonly mask: number;

  constructor(readonly side: number) {
    this.values = new Float32Array(side * side);
    this.mask = side - 1;
  }

  /**
   * Blends the four values around the point. Floor and mask also wrap negative places: on a side
   * of 1024, x = -0.25 reads columns 1023 and 0 with a share of 0.75.
   */
  at(x: number, y: number): number {
    const left = Math.floor(x);
    const top = Math.floor(y);
    const mask = this.mask;
    const x0 = left & mask;
    const x1 = (left + 1) & mask;
    const row0 = (top & mask) * this.side;
    const row1 = ((top + 1) & mask) * this.side;
    const values = this.values;
    const shareX = x - left;
    const upper = values[row0 + x0]! + (values[row0 + x1]! - values[row0 + x0]!) * shareX;
    const lower = values[row1 + x0]! + (values[row1 + x1]! - values[row1 + x0]!) * shareX;
    return upper + (lower - upper) * (y - top);
  }
}

/** The values between which an octave of noise runs smoothly. */
export const lattice = (random: Random, side: number): Float32Array =>
  Float32Array.from({ length: side * side }, () => random());

function addOctave(tile: Tile, grid: Float32Array, cells: number, weight: number): void {
  const { side, values } = tile;
  // Must come out whole, as it serves as a table length and as a count of pixels.
  const perCell = side / cells;
  const shares = Float64Array.from({ length: perCell }, (_, place) => ease(place / perCell));
  for (let y = 0; y < side; y++) {
    const gridY = Math.floor(y / perCell);
    const shareY = shares[y % perCell]!;
    const row0 = gridY * cells;
    // The last row of cells blends back into the first, so that opposite edges of the tile meet.
    const row1 = ((gridY + 1) % cells) * cells;
    let index = y * side;
    for (let gridX = 0; gridX < cells; gridX++) {
      const next = (gridX + 1) % cells;
      const left = mix(grid[row0 + gridX]!, grid[row1 + gridX]!, shareY) * weight;
      const right = mix(grid[row0 + next]!, grid[row1 + next]!, shareY) * weight;
      for (let place = 0; place < perCell; place++, index++) {
        values[index]! += left + (right - left) * shares[place]!;
      }
    }
  }
}

/** Cloud-like noise from `firstCells` coarse cells to the finest, spread over 0 to 1. */
function cloudTile(seed: number, firstCells: number, roughness: number): Tile {
  const tile = new Tile(1024);
  const random = seededRandom(seed);
  let weight = 1;
  for (let cells = firstCells; cells <= tile.side / 2; cells *= 2) {
    addOctave(tile, lattice(random, cells), cells, weight);
    weight *= roughness;
  }
  return stretch(tile);
}

/** Spreads the values over 0 to 1. */
export function stretch(tile: Tile): Tile {
  let low = Infinity;
  let high = -Infinity;
  for (const value of tile.values) {
    if (value < low) low = value;
    if (value > high) high = value;
  }
  // The tile needs at least two different values, since their distance is the divisor.
  const scale = 1 / (high - low);
  for (let index = 0; index < tile.values.length; index++) {
    tile.values[index] = (tile.values[index]! - low) * scale;
  }
  return tile;
}

/** The same for all photos of one worker, and costly to make. */
export const clouds = once(() => cloudTile(11, 4, 0.52));
export const grit = once(() => cloudTile(12, 16, 0.66));
