import type { Land } from './land';
import { mix } from './noise';

const NEAREST = 1.2;
const FARTHEST = 26_000;
const BLOCK = 32;

/**
 * The relief ahead of the camera, measured once along rays that fan out as the picture's columns
 * do: fine near the camera, coarse far away.
 */
export class GroundGrid {
  readonly distances: Float32Array;
  private readonly heights: Float32Array;
  private readonly blockTops: Float32Array;
  private readonly blocks: number;
  /** The ray left of the column asked for last, and how far that column is from it. */
  private ray = 0;
  private share = 0;

  constructor(
    land: Land,
    private readonly widest: number,
    private readonly rays: number,
    pixelsAtOneMetre: number,
  ) {
    this.distances = distancesFor(pixelsAtOneMetre);
    const steps = this.distances.length;
    this.heights = new Float32Array(steps * rays);
    this.blocks = Math.ceil(steps / BLOCK);
    this.blockTops = new Float32Array(this.blocks * rays).fill(-Infinity);
    for (let ray = 0; ray < rays; ray++) {
      const across = (ray / (rays - 1) - 0.5) * 2 * widest;
      for (let step = 0; step < steps; step++) {
        const away = this.distances[step]!;
        const height = land.relief(across * away, away);
        this.heights[ray * steps + step] = height;
        const block = ray * this.blocks + Math.floor(step / BLOCK);
        if (height > this.blockTops[block]!) this.blockTops[block] = height;
      }
    }
  }

  /** Fills the heights along one column of the picture. */
  columnInto(out: Float32Array, across: number): void {
    const place = (across / this.widest / 2 + 0.5) * (this.rays - 1);
    const ray = Math.max(0, Math.min(this.rays - 2, Math.floor(place)));
    const share = place - ray;
    const steps = this.distances.length;
    const first = ray * steps;
    for (let step = 0; step < steps; step++) {
      const left = this.heights[first + step]!;
      out[step] = left + (this.heights[first + steps + step]! - left) * share;
    }
    this.ray = ray;
    this.share = share;
  }

  /** The first step after this one whose block could rise above the given slope of view. */
  nextVisible(step: number, eye: number, margin: number, slope: number): number {
    const steps = this.distances.length;
    let block = Math.floor(step / BLOCK);
    if (step % BLOCK !== 0) return step;
    for (; block < this.blocks; block++) {
      const index = this.ray * this.blocks + block;
      const top = Math.max(this.blockTops[index]!, this.blockTops[index + this.blocks]!) + margin;
      const from = this.distances[block * BLOCK]!;
      const until = this.distances[Math.min(steps - 1, (block + 1) * BLOCK)]!;
      const steepest = top > eye ? (top - eye) / from : (top - eye) / until;
      if (steepest > slope) return block * BLOCK;
    }
    return steps;
  }

  /** The slope to the side, changing evenly from ray to ray. */
  slopeAcross(step: number): number {
    const steps = this.distances.length;
    const index = this.ray * steps + step;
    const here = this.heights[index]!;
    const next = this.heights[index + steps]!;
    const before = this.ray > 0 ? this.heights[index - steps]! : here;
    const after = this.ray < this.rays - 2 ? this.heights[index + steps * 2]! : next;
    const width = (this.distances[step]! * 2 * this.widest) / (this.rays - 1);
    return ((next - before) * (1 - this.share) + (after - here) * this.share) / (2 * width);
  }
}

/** Steps that move about one pixel row on near ground and a quarter per cent of the way far off. */
function distancesFor(pixelsAtOneMetre: number): Float32Array {
  const distances: number[] = [];
  let away = NEAREST;
  while (away < FARTHEST) {
    distances.push(away);
    away *= 1 + mix(0, 0.0028, Math.min(1, Math.max(0.25, (away * 360) / pixelsAtOneMetre)));
  }
  return Float32Array.from(distances);
}
