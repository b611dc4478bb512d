import { rememberByObject } from '@/core/util/remember';

/** Measures of a small picture. They never answer anything but finite numbers. */

const luminance = (red: number, green: number, blue: number): number =>
  0.299 * red + 0.587 * green + 0.114 * blue;

const luminancesOf = rememberByObject(({ data }: ImageData): Float32Array => {
  const grey = new Float32Array(data.length / 4);
  for (let point = 0; point < grey.length; point++) {
    grey[point] = luminance(data[point * 4]!, data[point * 4 + 1]!, data[point * 4 + 2]!);
  }
  return grey;
});

const lightOf = rememberByObject((picture: ImageData) => spread(luminancesOf(picture)));

const FIELDS = 8;

/**
 * From 0 to about 4; the sharper the picture, the larger. The sharpest fields count: a sky, a misty
 * lake or a soft background do not make a photo a blurred one.
 */
export const measureSharpness = rememberByObject((picture: ImageData): number => {
  const sharpest = edgeSpreads(picture)
    .toSorted((one, other) => other - one)
    .slice(0, (FIELDS * FIELDS) / 4);
  return Math.log10(1 + sharpest.reduce((sum, spread) => sum + spread, 0) / sharpest.length);
});

/** How strongly the brightness bends from pixel to pixel, in each field of the picture. */
function edgeSpreads(picture: ImageData): number[] {
  const { width, height } = picture;
  const grey = luminancesOf(picture);
  const squares = new Float64Array(FIELDS * FIELDS);
  const counts = new Float64Array(FIELDS * FIELDS);
  for (let y = 1; y < height - 1; y++) {
    const row = Math.floor((y * FIELDS) / height) * FIELDS;
    for (let x = 1; x < width - 1; x++) {
      const point = y * width + x;
      const around =
        grey[point - 1]! + grey[point + 1]! + grey[point - width]! + grey[point + width]!;
      const field = row + Math.floor((x * FIELDS) / width);
      squares[field]! += (around - 4 * grey[point]!) ** 2;
      counts[field]! += 1;
    }
  }
  return Array.from(squares, (sum, field) => sum / Math.max(1, counts[field]!));
}

/** From −1 (black) to 1 (white). */
export function measureExposure(picture: ImageData): number {
  return (lightOf(picture).mean - 127.5) / 127.5;
}

/** Spread of the brightness, 0 to about 0.5. */
export function measureContrast(picture: ImageData): number {
  return lightOf(picture).deviation / 255;
}

/** From 0 (grey) to about 110. */
export const measureColourfulness = rememberByObject(({ data }: ImageData): number => {
  const redGreen = new Float32Array(data.length / 4);
  const yellowBlue = new Float32Array(data.length / 4);
  for (let point = 0; point < redGreen.length; point++) {
    const red = data[point * 4]!;
    const green = data[point * 4 + 1]!;
    redGreen[point] = red - green;
    yellowBlue[point] = (red + green) / 2 - data[point * 4 + 2]!;
  }
  const first = spread(redGreen);
  const second = spread(yellowBlue);
  return Math.hypot(first.deviation, second.deviation) + 0.3 * Math.hypot(first.mean, second.mean);
});

function spread(values: Float32Array): { readonly mean: number; readonly deviation: number } {
  let sum = 0;
  let squares = 0;
  // eslint-disable-next-line @typescript-eslint/prefer-for-of -- an iterator takes 20 times as long
  for (let index = 0; index < values.length; index++) {
    const value = values[index]!;
    sum += value;
    squares += value * value;
  }
  const mean = sum / values.length;
  return { mean, deviation: Math.sqrt(Math.max(0, squares / values.length - mean * mean)) };
}

/**
 * The picture as one region of 96 bytes: brightness in 8 × 8 fields, both colour differences in
 * 4 × 4. More than one region would make any two plain skies alike.
 */
export function takeFingerprint(picture: ImageData): number[] {
  const large = fieldColours(picture, 4);
  return [
    1,
    ...fieldColours(picture, 8).map((colour) => toByte(luminance(...colour))),
    ...large.map(([red, green, blue]) => toByte(128 - 0.169 * red - 0.331 * green + 0.5 * blue)),
    ...large.map(([red, green, blue]) => toByte(128 + 0.5 * red - 0.419 * green - 0.081 * blue)),
  ];
}

const toByte = (value: number): number => Math.min(255, Math.max(0, Math.round(value)));

type Colour = readonly [red: number, green: number, blue: number];

/** The average colour of each field; black where a tiny picture has no point for it. */
function fieldColours({ data, width, height }: ImageData, fields: number): Colour[] {
  const sums = new Float64Array(fields * fields * 4);
  const fieldOfColumn = Uint8Array.from({ length: width }, (_, x) => (x * fields) / width);
  for (let y = 0; y < height; y++) {
    const row = Math.floor((y * fields) / height) * fields;
    for (let x = 0; x < width; x++) {
      const field = (row + fieldOfColumn[x]!) * 4;
      const point = (y * width + x) * 4;
      sums[field]! += data[point]!;
      sums[field + 1]! += data[point + 1]!;
      sums[field + 2]! += data[point + 2]!;
      sums[field + 3]! += 1;
    }
  }
  return Array.from({ length: fields * fields }, (_, field) => {
    const [red = 0, green = 0, blue = 0, points = 0] = sums.subarray(field * 4, field * 4 + 4);
    const share = 1 / Math.max(1, points);
    return [red * share, green * share, blue * share];
  });
}
