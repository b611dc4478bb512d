import type { Projection } from './landscape-scene';

const WIDTH = 16;

/**
 * Some neighbouring columns of a picture. Landscapes are drawn column by column, which would touch
 * the whole picture's memory for each; a strip stays in the processor's cache.
 */
export class ColumnStrip {
  private readonly light: Float32Array;
  private readonly distance: Float32Array;
  private readonly depth: Float32Array;
  private readonly waterShare: Float32Array;
  private column = 0;

  constructor(private readonly projection: Projection) {
    const area = projection.picture.height * WIDTH;
    this.light = new Float32Array(area * 3);
    this.distance = new Float32Array(area).fill(Infinity);
    this.depth = new Float32Array(area);
    this.waterShare = new Float32Array(area);
  }

  /** Adds ground to the rows it covers, the first and last by the covered share only. */
  addGround(from: number, to: number, away: number, colour: Float32Array): void {
    for (let row = Math.floor(from); row < to; row++) {
      this.distance[row * WIDTH + this.column] = away;
      this.addLight(row, colour, Math.min(row + 1, to) - Math.max(row, from));
    }
  }

  addWater(from: number, to: number, away: number, depth: number): void {
    for (let row = Math.floor(from); row < to; row++) {
      const index = row * WIDTH + this.column;
      this.distance[index] = away;
      this.depth[index] = depth;
      this.waterShare[index]! += Math.min(row + 1, to) - Math.max(row, from);
    }
  }

  addLight(row: number, colour: Float32Array, share: number): void {
    const index = (row * WIDTH + this.column) * 3;
    this.light[index]! += colour[0]! * share;
    this.light[index + 1]! += colour[1]! * share;
    this.light[index + 2]! += colour[2]! * share;
  }

  /** Ends a column of the picture; a full strip goes into the picture. */
  finishColumn(column: number): void {
    this.column++;
    const { picture } = this.projection;
    if (this.column < WIDTH && column < picture.width - 1) return;
    this.copyInto(column + 1 - this.column);
    this.light.fill(0);
    this.distance.fill(Infinity);
    this.depth.fill(0);
    this.waterShare.fill(0);
    this.column = 0;
  }

  private copyInto(first: number): void {
    const { picture, distance, depth, waterShare } = this.projection;
    const { light, width, height } = picture;
    for (let row = 0; row < height; row++) {
      for (let column = 0; column < this.column; column++) {
        const from = row * WIDTH + column;
        const to = row * width + first + column;
        light[to * 3] = this.light[from * 3]!;
        light[to * 3 + 1] = this.light[from * 3 + 1]!;
        light[to * 3 + 2] = this.light[from * 3 + 2]!;
        distance[to] = this.distance[from]!;
        depth[to] = this.depth[from]!;
        waterShare[to] = this.waterShare[from]!;
      }
    }
  }
}
