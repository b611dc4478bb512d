import { borrowBuffer } from './buffers';

export type Colour = readonly [red: number, green: number, blue: number];

export interface Frame {
  readonly width: number;
  readonly height: number;
}

/** Light as a camera's sensor catches it: linear red, green and blue without an upper limit. */
export class Picture {
  readonly light: Float32Array;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.light = borrowBuffer(width * height * 3);
  }

  /** Mixes a colour into the pixel; points outside the picture are left out. */
  blend(x: number, y: number, colour: Colour, share: number): void {
    if (x < 0 || y < 0 || x >= this.width || y >= this.height) return;
    const index = (y * this.width + x) * 3;
    const { light } = this;
    light[index] = light[index]! + (colour[0] - light[index]!) * share;
    light[index + 1] = light[index + 1]! + (colour[1] - light[index + 1]!) * share;
    light[index + 2] = light[index + 2]! + (colour[2] - light[index + 2]!) * share;
  }

  add(x: number, y: number, colour: Colour, share: number): void {
    if (x < 0 || y < 0 || x >= this.width || y >= this.height) return;
    const index = (y * this.width + x) * 3;
    const { light } = this;
    light[index] = light[index]! + colour[0] * share;
    light[index + 1] = light[index + 1]! + colour[1] * share;
    light[index + 2] = light[index + 2]! + colour[2] * share;
  }
}

const known = new Map<string, Colour>();

/** A screen colour ("#a0c8e0") as linear light. Shapes ask for their colours at every point. */
export function lightOf(screenColour: string): Colour {
  const kept = known.get(screenColour);
  if (kept) return kept;
  const channel = (start: number): number =>
    (parseInt(screenColour.slice(start, start + 2), 16) / 255) ** 2.2;
  const light: Colour = [channel(1), channel(3), channel(5)];
  known.set(screenColour, light);
  return light;
}

export const mixed = (from: Colour, to: Colour, share: number): Colour => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
  from[2] + (to[2] - from[2]) * share,
];

/** A small point of light without hard edges. */
export function addDot(
  picture: Picture,
  x: number,
  y: number,
  radius: number,
  colour: Colour,
  brightness: number,
): void {
  const reach = Math.ceil(radius * 2);
  for (let row = Math.floor(y) - reach; row <= y + reach; row++) {
    for (let column = Math.floor(x) - reach; column <= x + reach; column++) {
      const far = Math.hypot(column + 0.5 - x, row + 0.5 - y) / radius;
      if (far < 2) picture.add(column, row, colour, brightness * Math.exp(-far * far * 2));
    }
  }
}
