/*
 * Sums octaves of random grids, from 4 cells a side up to half the tile's side, and divides each
 * addition by how steep the ground has become so far. The two slope arrays live through all
 * octaves, so the coarse ones must come first: their slopes decide where finer bumps fade. At the
 * end the heights are spread over 0 to 1 in place.
 */
import { Tile } from './noise';
import { seededRandom } from './random';

/** Noise whose slopes carry fewer bumps: ridges and valleys as water has cut them. */
export function erodedTile(seed: number, side: number): Tile {
  const tile = new Tile(side);
  const slopes = { x: new Float32Array(side * side), y: new Float32Array(side * side) };
  const random = seededRandom(seed);
  let weight = 1;
  for (let cells = 4; cells <= side / 2; cells *= 2) {
    const grid = Float32Array.from({ length: cells * cells }, () => random());
    addOctave(tile, slopes, grid, cells, weight);
    weight *= 0.48;
  }
  return levelled(tile);
}

interface Slopes {
  readonly x: Float32Array;
  readonly y: Float32Array;
}

/** How strongly a slope smooths what is added to it. */
const WEAR = 0.85;

function addOctave(tile: Tile, slopes: Slopes, grid: Float32Array, cells: number, weight: number) {
  const { side, values } = tile;
  const perCell = side / cells;
  for (let y = 0; y < side; y++) {
    const row = Math.floor(y / perCell);
    const v = y / perCell - row;
    const easeV = v * v * v * (v * (v * 6 - 15) + 10);
    // The derivative of easeV. It is 0 at both ends of a cell, so slopes join there without a
    // jump.
    const changeV = 30 * v * v * (v * (v - 2) + 1);
    const row0 = row * cells;
    const row1 = ((row + 1) % cells) * cells;
    for (let x = 0; x < side; x++) {
      const column = Math.floor(x / perCell);
      const next = (column + 1) % cells;
      const u = x / perCell - column;
      const easeU = u * u * u * (u * (u * 6 - 15) + 10);
      const changeU = 30 * u * u * (u * (u - 2) + 1);
      // Turns the four corners into a + b * u + c * v + d * u * v; with both eased shares at 1 the
      // sum is the far corner.
      const a = grid[row0 + column]!;
      const b = grid[row0 + next]! - a;
      const c = grid[row1 + column]! - a;
      const d = a - grid[row0 + next]! - grid[row1 + column]! + grid[row1 + next]!;
      const index = y * side + x;
      const slopeX = slopes.x[index]! + changeU * (b + d * easeV) * WEAR;
      const slopeY = slopes.y[index]! + changeV * (c + d * easeU) * WEAR;
      slopes.x[index] = slopeX;
      slopes.y[index] = slopeY;
      const height = a + b * easeU + c * easeV + d * easeU * easeV;
      // A summed slope of 1 along x and 0 along y halves the addition, while flat ground takes it
      // whole.
      values[index]! += (weight * height) / (1 + slopeX * slopeX + slopeY * slopeY);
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
  tile.values.forEach((value, index) => (tile.values[index] = (value - low) / (high - low)));
  return tile;
}
