import { type Frame, Picture } from './picture';

/** The picture at a fraction of its size, each pixel the mean of those it stands for. */
export function reduced(picture: Picture, factor: number): Picture {
  const width = Math.ceil(picture.width / factor);
  const height = Math.ceil(picture.height / factor);
  const small = new Picture(width, height);
  for (let y = 0; y < height; y++) {
    const lastRow = Math.min(picture.height, (y + 1) * factor);
    for (let x = 0; x < width; x++) {
      const lastColumn = Math.min(picture.width, (x + 1) * factor);
      averageInto(small, (y * width + x) * 3, picture, x * factor, lastColumn, y * factor, lastRow);
    }
  }
  return small;
}

function averageInto(
  target: Picture,
  index: number,
  source: Picture,
  left: number,
  right: number,
  top: number,
  bottom: number,
): void {
  let red = 0;
  let green = 0;
  let blue = 0;
  for (let y = top; y < bottom; y++) {
    for (let x = left; x < right; x++) {
      const from = (y * source.width + x) * 3;
      red += source.light[from]!;
      green += source.light[from + 1]!;
      blue += source.light[from + 2]!;
    }
  }
  const share = 1 / ((right - left) * (bottom - top));
  target.light[index] = red * share;
  target.light[index + 1] = green * share;
  target.light[index + 2] = blue * share;
}

/** Three box blurs come close to the soft circle of a lens. */
export function blurred(picture: Picture, radius: number): Picture {
  let current = picture;
  for (let pass = 0; pass < 3; pass++) {
    current = boxBlurTurned(boxBlurTurned(current, radius), radius);
  }
  return current;
}

/** Blurs along the rows and answers the picture with rows and columns exchanged. */
function boxBlurTurned(source: Picture, radius: number): Picture {
  const reach = Math.max(1, Math.round(radius));
  const { width, height, light } = source;
  const turned = new Picture(height, width);
  const share = 1 / (2 * reach + 1);
  for (let y = 0; y < height; y++) {
    for (let channel = 0; channel < 3; channel++) {
      const at = (x: number): number =>
        light[(y * width + (x < 0 ? 0 : x >= width ? width - 1 : x)) * 3 + channel]!;
      let sum = 0;
      for (let x = -reach; x <= reach; x++) sum += at(x);
      for (let x = 0; x < width; x++) {
        turned.light[(x * height + y) * 3 + channel] = sum * share;
        sum += at(x + reach + 1) - at(x - reach);
      }
    }
  }
  return turned;
}

/** The light of a small picture at a place of a larger one, without steps between pixels. */
export function sampleInto(out: Float32Array, picture: Picture, x: number, y: number): void {
  const { width, height, light } = picture;
  const safeX = x < 0 ? 0 : x > width - 1.001 ? width - 1.001 : x;
  const safeY = y < 0 ? 0 : y > height - 1.001 ? height - 1.001 : y;
  const left = Math.floor(safeX);
  const top = Math.floor(safeY);
  const shareX = safeX - left;
  const shareY = safeY - top;
  const upper = (top * width + left) * 3;
  const lower = upper + width * 3;
  for (let channel = 0; channel < 3; channel++) {
    const a = light[upper + channel]!;
    const b = light[upper + 3 + channel]!;
    const c = light[lower + channel]!;
    const d = light[lower + 3 + channel]!;
    const first = a + (b - a) * shareX;
    out[channel] = first + (c + (d - c) * shareX - first) * shareY;
  }
}

/** The picture at the size of a larger frame. */
export function enlarged(picture: Picture, frame: Frame) {
  const large = new Picture(frame.width, frame.height);
  const factor = frame.width / picture.width;
  const colour = new Float32Array(3);
  for (let y = 0; y < frame.height; y++) {
    for (let x = 0; x < frame.width; x++) {
      sampleInto(colour, picture, (x + 0.5) / factor - 0.5, (y + 0.5) / factor - 0.5);
      large.light.set(colour, (y * frame.width + x) * 3);
    }
  }
  return large;
}
