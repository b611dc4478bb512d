import { borrowBuffer } from '../darkroom/buffers';
import { clamp, clouds, mix, smoothstep } from '../darkroom/noise';
import { type Colour, Picture } from '../darkroom/picture';

/** What a shape has at one of its points. */
export interface ReliefPoint {
  /** Above what lies there already, in the shape's own units. */
  height: number;
  red: number;
  green: number;
  blue: number;
  /** 0 cloth, 1 polished. */
  gloss: number;
  /** 0: the shape does not reach here, 1: it hides what is below. */
  cover: number;
}

/** How much of a point a shape covers near its edge; `soft` is half the edge's width. */
export const edge = (distance: number, limit: number, soft = 0.012): number =>
  smoothstep(limit + soft, limit - soft, distance);

export function paint(point: ReliefPoint, colour: Colour, shade = 1): void {
  point.red = colour[0] * shade;
  point.green = colour[1] * shade;
  point.blue = colour[2] * shade;
}

/** Mixes a colour into what the point has already. */
export function tint(point: ReliefPoint, colour: Colour, share: number, shade = 1): void {
  point.red = mix(point.red, colour[0] * shade, share);
  point.green = mix(point.green, colour[1] * shade, share);
  point.blue = mix(point.blue, colour[2] * shade, share);
}

interface Placement {
  readonly x: number;
  readonly y: number;
  /** Half the shape's width, in pixels; the unit of its coordinates. */
  readonly size: number;
  /** In radians. */
  readonly turn?: number;
  /** How far the shape reaches, in its own units. */
  readonly reach?: number;
  /** How far it reaches to the sides, where that is less. */
  readonly reachAside?: number;
  /** Height on which the shape rests; without it, it lies on what is there. */
  readonly floor?: number;
}

export type Shape = (point: ReliefPoint, u: number, v: number) => void;

export interface Lamp {
  /** Towards the light: right, down, out of the picture. */
  readonly direction: readonly [x: number, y: number, z: number];
  readonly colour: Colour;
  readonly shade: Colour;
  /** How long and dark the shadows are, 0 for none. */
  readonly shadow: number;
  /** Skin lets the light in a little. */
  readonly softness: number;
  /** Leaves in front of the light: 0 none, 1 deep shade between bright spots. */
  readonly dapple?: number;
  /** Light from behind that draws the outlines. */
  readonly rim?: Colour;
}

/** Things seen from one side: each pixel has a height and a colour, and light falls across it. */
export class Relief {
  readonly heights: Float32Array;
  readonly colours: Float32Array;
  readonly gloss: Float32Array;
  readonly cover: Float32Array;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    const area = width * height;
    this.heights = borrowBuffer(area);
    this.colours = borrowBuffer(area * 3);
    this.gloss = borrowBuffer(area);
    this.cover = borrowBuffer(area);
  }

  lay(placement: Placement, shape: Shape): void {
    const { x, y, size, turn = 0, reach = 1 } = placement;
    const span = size * reach;
    const aside = size * (placement.reachAside ?? reach);
    const cosine = Math.cos(turn) / size;
    const sine = Math.sin(turn) / size;
    const floor = placement.floor ?? this.heightAt(x, y);
    const point: ReliefPoint = { height: 0, red: 0, green: 0, blue: 0, gloss: 0, cover: 0 };
    const bottom = Math.min(this.height, Math.ceil(y + span));
    const right = Math.min(this.width, Math.ceil(x + aside));
    for (let row = Math.max(0, Math.floor(y - span)); row < bottom; row++) {
      for (let column = Math.max(0, Math.floor(x - aside)); column < right; column++) {
        const across = column + 0.5 - x;
        const down = row + 0.5 - y;
        point.cover = 0;
        shape(point, across * cosine + down * sine, down * cosine - across * sine);
        if (point.cover > 0) {
          this.put(row * this.width + column, point, floor + point.height * size);
        }
      }
    }
  }

  heightAt(x: number, y: number): number {
    const column = clamp(Math.round(x), 0, this.width - 1);
    return this.heights[clamp(Math.round(y), 0, this.height - 1) * this.width + column]!;
  }

  /** Lays the point over what is there; beside a shape there is nothing to mix it with. */
  private put(index: number, point: ReliefPoint, height: number): void {
    const over = Math.min(1, point.cover);
    const under = this.cover[index]!;
    const cover = over + under * (1 - over);
    const share = over / cover;
    const { colours, heights } = this;
    heights[index]! += (height - heights[index]!) * share;
    colours[index * 3]! += (point.red - colours[index * 3]!) * share;
    colours[index * 3 + 1]! += (point.green - colours[index * 3 + 1]!) * share;
    colours[index * 3 + 2]! += (point.blue - colours[index * 3 + 2]!) * share;
    this.gloss[index]! += (point.gloss - this.gloss[index]!) * share;
    this.cover[index] = cover;
  }

  /** The slope between two neighbours; an outline has no slope to what is behind it. */
  private slope(index: number, before: number, after: number): number {
    const { heights, cover } = this;
    const here = heights[index]!;
    const first = cover[index - before]! > 0.5 ? heights[index - before]! : here;
    const last = cover[index + after]! > 0.5 ? heights[index + after]! : here;
    return (last - first) / 2;
  }

  /** Lights the relief and lays it over the picture. */
  lightOnto(picture: Picture, lamp: Lamp): void {
    const { width, height, colours } = this;
    const [x, y, z] = lamp.direction;
    const shadows = lamp.shadow > 0 ? new ShadowSheet(this, lamp) : undefined;
    const long = Math.max(width, height);
    const halfway = Math.hypot(x, y, z + 1);
    for (let row = 0; row < height; row++) {
      const above = row > 0 ? width : 0;
      const below = row < height - 1 ? width : 0;
      for (let column = 0; column < width; column++) {
        const index = row * width + column;
        const cover = this.cover[index]!;
        if (cover === 0) continue;
        const left = column > 0 ? 1 : 0;
        const right = column < width - 1 ? 1 : 0;
        const slopeX = this.slope(index, left, right);
        const slopeY = this.slope(index, above, below);
        const flatness = 1 / Math.sqrt(1 + slopeX * slopeX + slopeY * slopeY);
        const facing = (z - slopeX * x - slopeY * y) * flatness;
        const open =
          (shadows ? shadows.at(column, row) : 1) * dappleAt(lamp, column / long, row / long);
        const shine = this.gloss[index]!;
        const mirror = Math.max(0, (z + 1 - slopeX * x - slopeY * y) * flatness) / halfway;
        const glint = shine === 0 ? 0 : shine * open * (mirror ** 60 * 1.6 + mirror ** 12 * 0.12);
        const shade = (0.6 + 0.4 * flatness) * (0.55 + 0.45 * open);
        const rim =
          smoothstep(0.5, 0.15, flatness) *
          Math.max(0, slopeX * flatness * 0.7 + slopeY * flatness + 0.2);
        for (let channel = 0; channel < 3; channel++) {
          const wrap = lamp.softness * (channel === 0 ? 1 : 0.6);
          const lit = Math.max(0, (facing + wrap) / (1 + wrap)) * (open + wrap * 0.2 * (1 - open));
          const light = lamp.colour[channel]! * lit + lamp.shade[channel]! * shade;
          const outline = lamp.rim ? lamp.rim[channel]! * rim : 0;
          const value =
            colours[index * 3 + channel]! * (light + outline) + lamp.colour[channel]! * glint;
          const out = index * 3 + channel;
          picture.light[out]! += (value - picture.light[out]!) * cover;
        }
      }
    }
  }
}

function dappleAt({ dapple = 0 }: Lamp, x: number, y: number): number {
  if (dapple === 0) return 1;
  const leaves = clouds().at(x * 330 + y * 160 + 77, y * 360 - x * 90);
  return 1 - dapple * smoothstep(0.42, 0.6, leaves);
}

/** Soft shadows at a quarter of the resolution. */
class ShadowSheet {
  private readonly width: number;
  private readonly height: number;
  private readonly light: Float32Array;

  constructor(relief: Relief, { direction: [x, y, z], shadow }: Lamp) {
    this.width = Math.ceil(relief.width / 4) + 1;
    this.height = Math.ceil(relief.height / 4) + 1;
    this.light = new Float32Array(this.width * this.height);
    const flat = Math.hypot(x, y) || 1;
    const rise = z / flat;
    const unit = Math.max(relief.width, relief.height) / 600;
    for (let row = 0; row < this.height; row++) {
      for (let column = 0; column < this.width; column++) {
        const from = relief.heightAt(column * 4, row * 4);
        let light = 1;
        for (let away = unit * 1.5; away < unit * 90; away *= 1.28) {
          const over = relief.heightAt(column * 4 + (x / flat) * away, row * 4 + (y / flat) * away);
          const hidden = (over - from - rise * away) / (unit + away * 0.35);
          light = Math.min(light, 1 - clamp(hidden + 0.15, 0, 1));
        }
        this.light[row * this.width + column] = 1 - (1 - light) * shadow;
      }
    }
  }

  at(x: number, y: number): number {
    const column = x / 4;
    const row = y / 4;
    const left = Math.floor(column);
    const index = Math.floor(row) * this.width + left;
    const shareX = column - left;
    const shareY = row - Math.floor(row);
    const { light, width } = this;
    const upper = light[index]! + (light[index + 1]! - light[index]!) * shareX;
    const lower =
      light[index + width]! + (light[index + width + 1]! - light[index + width]!) * shareX;
    return upper + (lower - upper) * shareY;
  }
}
