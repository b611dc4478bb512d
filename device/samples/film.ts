import { blurred, reduced } from './blur';
import { clamp } from './noise';
import type { Colour, Frame, Picture } from './picture';
import { seededRandom } from './random';

/** How the light becomes a photograph. */
export interface Film {
  readonly exposure: number;
  readonly saturation: number;
  /** Below 1 the shadows open, above 1 they deepen. */
  readonly contrast: number;
  readonly warmth: number;
  readonly grain: number;
  readonly vignette: number;
  readonly glow: number;
  /** Faded shadows of this colour, as on a matt print. */
  readonly fade: Colour;
}

export const dayFilm: Film = {
  exposure: 1,
  saturation: 1.08,
  contrast: 1.06,
  warmth: 0.02,
  grain: 0.012,
  vignette: 0.22,
  glow: 0.07,
  fade: [0.006, 0.007, 0.009],
};

const curveSteps = 4096;
const curveReach = 8;

/** Light to screen values: straight in the shadows, rolling off softly in the highlights. */
function toneCurve(contrast: number): Float32Array {
  return Float32Array.from({ length: curveSteps + 1 }, (_, step) => {
    const light = ((step / curveSteps) ** 2 * curveReach) ** contrast;
    const rolled = (light * (2.51 * light + 0.03)) / (light * (2.43 * light + 0.59) + 0.14);
    return clamp(rolled, 0, 1) ** (1 / 2.2) * 255;
  });
}

const grainCount = 1 << 16;
const grains = Float32Array.from({ length: grainCount }, grainMaker());

function grainMaker(): () => number {
  const random = seededRandom(99);
  return () => random() + random() + random() + random() - 2;
}

/**
 * Develops the picture into the pixels of a canvas. The frame may be larger than the picture, as
 * a camera's files are finer than what its sensor sees; only the grain is as fine as the frame.
 */
export function develop(picture: Picture, film: Film, frame: Frame, seed: number): ImageData {
  const { width, height } = frame;
  const image = new ImageData(width, height);
  const { data } = image;
  const { saturation, vignette, grain: grainSize } = film;
  const [redFade, greenFade, blueFade] = film.fade;
  const [redTint, blueTint] = [1 + film.warmth, 1 - film.warmth];
  const curve = toneCurve(film.contrast);
  const glowFactor = Math.max(2, Math.round(Math.max(picture.width, picture.height) / 200));
  const glow = new Enlarger(blurred(reduced(picture, glowFactor), 5), frame, film.glow);
  const sharp = new Enlarger(picture, frame, 1 - film.glow);
  const row = new Float32Array(width * 3);
  const random = seededRandom(seed);
  for (let y = 0; y < height; y++) {
    const offCentreY = (y / height - 0.5) ** 2;
    let grain = Math.floor(random() * grainCount);
    row.fill(0);
    sharp.addRow(row, y);
    glow.addRow(row, y);
    for (let x = 0, from = 0, out = y * width * 4; x < width; x++, from += 3, out += 4) {
      const offCentreX = x / width - 0.5;
      const corner = offCentreY + offCentreX * offCentreX;
      const exposure = film.exposure * (1 - vignette * 2.2 * corner * (0.6 + corner));
      const red = row[from]! * redTint;
      const green = row[from + 1]!;
      const blue = row[from + 2]! * blueTint;
      const grey = red * 0.25 + green * 0.65 + blue * 0.1;
      const middle = curve[stepOf((grey + (green - grey) * saturation) * exposure + greenFade)]!;
      grain = (grain + 1) & (grainCount - 1);
      const speck = grains[grain]! * grainSize * (255 - Math.abs(middle - 110) * 0.9);
      data[out] = curve[stepOf((grey + (red - grey) * saturation) * exposure + redFade)]! + speck;
      data[out + 1] = middle + speck;
      data[out + 2] =
        curve[stepOf((grey + (blue - grey) * saturation) * exposure + blueFade)]! + speck * 1.15;
      data[out + 3] = 255;
    }
  }
  return image;
}

function stepOf(light: number): number {
  if (light <= 0) return 0;
  if (light >= curveReach) return curveSteps;
  return (Math.sqrt(light / curveReach) * curveSteps) | 0;
}

/** Enlarges a picture to a frame row by row, without steps between its pixels. */
class Enlarger {
  private readonly line: Float32Array;
  /** For each pixel of the frame the value left of it in a line, and how far it is from there. */
  private readonly left: Uint32Array;
  private readonly across: Float32Array;

  constructor(
    private readonly picture: Picture,
    private readonly frame: Frame,
    private readonly strength: number,
  ) {
    this.line = new Float32Array(picture.width * 3);
    this.left = new Uint32Array(frame.width);
    this.across = new Float32Array(frame.width);
    for (let x = 0; x < frame.width; x++) {
      const place = placeOf(x, picture.width, frame.width);
      this.left[x] = Math.floor(place) * 3;
      this.across[x] = place - Math.floor(place);
    }
  }

  addRow(row: Float32Array, y: number): void {
    this.readLine(y);
    const { line, left, across } = this;
    for (let x = 0, to = 0; x < left.length; x++, to += 3) {
      const from = left[x]!;
      const share = across[x]!;
      row[to]! += line[from]! + (line[from + 3]! - line[from]!) * share;
      row[to + 1]! += line[from + 1]! + (line[from + 4]! - line[from + 1]!) * share;
      row[to + 2]! += line[from + 2]! + (line[from + 5]! - line[from + 2]!) * share;
    }
  }

  /** What the picture shows at this height of the frame, between two of its rows. */
  private readLine(y: number): void {
    const { line, strength } = this;
    const { light, height } = this.picture;
    const place = placeOf(y, height, this.frame.height);
    const upper = Math.floor(place) * line.length;
    const lower = upper + line.length;
    const below = (place - Math.floor(place)) * strength;
    const above = strength - below;
    for (let index = 0; index < line.length; index++) {
      line[index] = light[upper + index]! * above + light[lower + index]! * below;
    }
  }
}

const placeOf = (pixel: number, size: number, frameSize: number): number =>
  clamp(((pixel + 0.5) * size) / frameSize - 0.5, 0, size - 1.001);
