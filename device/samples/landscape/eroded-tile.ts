import { lattice, stretch, Tile } from '../darkroom/noise';
import { seededRandom } from '../darkroom/random';

/** Noise whose slopes carry fewer bumps: ridges and valleys as water has cut them. */
export function erodedTile(seed: number, side: number): Tile {
  const tile = new Tile(side);
  const slopes = { x: new Float32Array(side * side), y: new Float32Array(side * side) };
  const random = seededRandom(seed);
  let weight = 1;
  for (let cells = 4; cells <= side / 2; cells *= 2) {
    addOctave(tile, slopes, lattice(random, cells), cells, weight);
    weight *= 0.48;
  }
  return stretch(tile);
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
  const eases = Float64Array.from({ length: perCell }, (_, place) => ease(place / perCell));
  const changes = Float64Array.from({ length: perCell }, (_, place) => change(place / perCell));
  for (let y = 0; y < side; y++) {
    const row = Math.floor(y / perCell);
    const easeV = eases[y % perCell]!;
    const changeV = changes[y % perCell]! * WEAR;
    const row0 = row * cells;
    const row1 = ((row + 1) % cells) * cells;
    let index = y * side;
    for (let column = 0; column < cells; column++) {
      const next = (column + 1) % cells;
      const a = grid[row0 + column]!;
      const b = grid[row0 + next]! - a;
      const c = grid[row1 + column]! - a;
      const d = a - grid[row0 + next]! - grid[row1 + column]! + grid[row1 + next]!;
      const left = a + c * easeV;
      const rise = b + d * easeV;
      for (let place = 0; place < perCell; place++, index++) {
        const easeU = eases[place]!;
        const slopeX = slopes.x[index]! + changes[place]! * rise * WEAR;
        const slopeY = slopes.y[index]! + changeV * (c + d * easeU);
        slopes.x[index] = slopeX;
        slopes.y[index] = slopeY;
        const height = left + rise * easeU;
        values[index]! += (weight * height) / (1 + slopeX * slopeX + slopeY * slopeY);
      }
    }
  }
}

const ease = (share: number): number => share * share * share * (share * (share * 6 - 15) + 10);

/** How steep `ease` is. */
const change = (share: number): number => 30 * share * share * (share * (share - 2) + 1);
