import { png, type Rgb } from '../png.ts';
import { seededRandom } from '../random.ts';
import { height, width } from './sheet.ts';

const ease = (share: number) => share * share * (3 - 2 * share);

/** Smooth noise from 0 to 1 for every point: random values on a grid, eased from one to the next. */
function noiseLayer(seed: number, cells: number): Float32Array {
  const random = seededRandom(seed);
  const grid = Float32Array.from({ length: (cells + 2) ** 2 }, random);
  const layer = new Float32Array(width * height);
  const row = new Float32Array(cells + 2);
  for (let y = 0; y < height; y++) {
    const down = (y / height) * cells;
    const start = Math.floor(down) * row.length;
    const share = ease(down % 1);
    for (let cell = 0; cell < row.length; cell++) {
      const above = grid[start + cell] ?? 0;
      row[cell] = above + ((grid[start + row.length + cell] ?? 0) - above) * share;
    }
    for (let x = 0; x < width; x++) {
      const across = (x / width) * cells;
      const cell = Math.floor(across);
      const left = row[cell] ?? 0;
      layer[y * width + x] = left + ((row[cell + 1] ?? 0) - left) * ease(across % 1);
    }
  }
  return layer;
}

export interface Pigment {
  readonly from: Rgb;
  readonly to: Rgb;
  readonly seed: number;
}

/** How much smaller the preview is. */
const reduction = 3;

/** Pigment that ran over wet paper: several sizes of noise, with the darker rims it dries to. */
export function watercolour({ from, to, seed }: Pigment) {
  const large = noiseLayer(seed, 3);
  const medium = noiseLayer(seed + 1, 7);
  const small = noiseLayer(seed + 2, 15);
  const colorAt = (x: number, y: number): Rgb => {
    const point = y * width + x;
    const wet =
      (large[point] ?? 0) * 0.6 + (medium[point] ?? 0) * 0.28 + (small[point] ?? 0) * 0.12;
    const rim = Math.max(0, 1 - Math.abs(wet - 0.52) * 26) * 0.12;
    const share = Math.min(1, Math.max(0, (wet - 0.22) * 1.5) * 0.9 + rim);
    const mix = (channel: 0 | 1 | 2) =>
      Math.round(from[channel] + (to[channel] - from[channel]) * share);
    return [mix(0), mix(1), mix(2)];
  };
  return {
    picture: png(width, height, colorAt),
    preview: png(width / reduction, height / reduction, (x, y) =>
      colorAt(x * reduction, y * reduction),
    ),
  };
}
