import { clamp } from '../darkroom/noise';
import type { Land } from './land';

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
    const measured = measuredSteps(this.distances);
    for (let ray = 0; ray < rays; ray++) {
      this.measure(land, ray, (ray / (rays - 1) - 0.5) * 2 * widest, measured);
    }
  }

  /** Between two measured steps the relief rises evenly. */
  private measure(land: Land, ray: number, across: number, measured: readonly number[]): void {
    const { distances, heights, blockTops } = this;
    let before = -1;
    let last = 0;
    for (const step of measured) {
      const away = distances[step]!;
      const height = land.relief(across * away, away);
      const rise = (height - last) / (step - before);
      while (before < step) {
        before++;
        const between = height - rise * (step - before);
        const block = ray * this.blocks + Math.floor(before / BLOCK);
        heights[ray * distances.length + before] = between;
        if (between > blockTops[block]!) blockTops[block] = between;
      }
      last = height;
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
    away *= 1 + 0.0028 * clamp((away * 360) / pixelsAtOneMetre, 0.25, away < 300 ? 2 : 1);
  }
  return Float32Array.from(distances);
}

/** The relief has no shapes smaller than some metres, which are many steps near the camera. */
function measuredSteps(distances: Float32Array): number[] {
  let last = -Infinity;
  return [...distances.keys()].filter((step) => {
    const away = distances[step]!;
    const isNeeded = away - last >= Math.min(4, away * 0.02) || step === distances.length - 1;
    if (isNeeded) last = away;
    return isNeeded;
  });
}
