import { blurred, reduced, sampleInto } from './blur';
import { clamp, smoothstep } from './noise';
import { Picture } from './picture';

/** Where the lens is focused: everything farther away from here than `radius` grows soft. */
interface Focus {
  /** In shares of the picture's width and height. */
  readonly x: number;
  readonly y: number;
  readonly radius: number;
  /** Size of the blur far off, as a share of the longer side. */
  readonly blur: number;
}

/** Blurs what lies outside the focus, as a wide open lens does. */
export function focusOn(picture: Picture, { x, y, radius, blur }: Focus): void {
  const { width, height, light } = picture;
  const long = Math.max(width, height);
  const factor = Math.max(2, Math.round((blur * long) / 4));
  const soft = blurred(reduced(picture, factor), 2);
  const softer = new Float32Array(3);
  for (let row = 0; row < height; row++) {
    const down = (row - y * height) / long;
    for (let column = 0; column < width; column++) {
      const far = Math.hypot((column - x * width) / long, down);
      const share = smoothstep(radius, radius * 2.4, far);
      if (share === 0) continue;
      sampleInto(softer, soft, column / factor - 0.5, row / factor - 0.5);
      const index = (row * width + column) * 3;
      light[index]! += (softer[0]! - light[index]!) * share;
      light[index + 1]! += (softer[1]! - light[index + 1]!) * share;
      light[index + 2]! += (softer[2]! - light[index + 2]!) * share;
    }
  }
}

/**
 * Blurs the whole picture into the discs that small lights become far outside the focus. Bright
 * points keep their strength, so they stand out as discs.
 */
export function throwOutOfFocus(picture: Picture, radius: number): void {
  const factor = Math.max(1, Math.round(radius / 14));
  const small = reduced(picture, factor);
  const discs = discBlur(small, radius / factor);
  const soft = new Float32Array(3);
  for (let row = 0; row < picture.height; row++) {
    for (let column = 0; column < picture.width; column++) {
      sampleInto(soft, discs, (column + 0.5) / factor - 0.5, (row + 0.5) / factor - 0.5);
      picture.light.set(soft, (row * picture.width + column) * 3);
    }
  }
}

/** The mean over a disc, from running sums along each row. */
function discBlur(source: Picture, radius: number): Picture {
  const { width, height, light } = source;
  const sums = new Float64Array((width + 1) * height * 3);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      for (let channel = 0; channel < 3; channel++) {
        const to = (row * (width + 1) + column + 1) * 3 + channel;
        sums[to] = sums[to - 3]! + light[(row * width + column) * 3 + channel]!;
      }
    }
  }
  const result = new Picture(width, height);
  const reach = Math.ceil(radius);
  const halves = Array.from({ length: reach * 2 + 1 }, (_, index) =>
    Math.round(Math.sqrt(Math.max(0, radius * radius - (index - reach) ** 2))),
  );
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      sumDisc(result.light, (row * width + column) * 3, sums, halves, column, row, width, height);
    }
  }
  return result;
}

function sumDisc(
  out: Float32Array,
  index: number,
  sums: Float64Array,
  halves: readonly number[],
  column: number,
  row: number,
  width: number,
  height: number,
): void {
  const reach = (halves.length - 1) / 2;
  let red = 0;
  let green = 0;
  let blue = 0;
  let count = 0;
  for (let line = 0; line < halves.length; line++) {
    const from = clamp(row + line - reach, 0, height - 1) * (width + 1);
    const left = (from + Math.max(0, column - halves[line]!)) * 3;
    const right = (from + Math.min(width, column + halves[line]! + 1)) * 3;
    red += sums[right]! - sums[left]!;
    green += sums[right + 1]! - sums[left + 1]!;
    blue += sums[right + 2]! - sums[left + 2]!;
    count += (right - left) / 3;
  }
  out[index] = red / count;
  out[index + 1] = green / count;
  out[index + 2] = blue / count;
}
