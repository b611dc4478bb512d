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
  const curve = toneCurve(film.contrast);
  const own = new RowReader(picture, width / picture.width, 1 - film.glow);
  const glowFactor = Math.max(2, Math.round(Math.max(picture.width, picture.height) / 200));
  const soft = blurred(reduced(picture, glowFactor), 5);
  const halo = new RowReader(soft, (width / picture.width) * glowFactor, film.glow);
  const random = seededRandom(seed);
  for (let y = 0; y < height; y++) {
    const offCentreY = (y / height - 0.5) ** 2;
    let grain = Math.floor(random() * grainCount);
    own.turnTo(y);
    halo.turnTo(y);
    for (let x = 0; x < width; x++) {
      const out = (y * width + x) * 4;
      const corner = offCentreY + (x / width - 0.5) ** 2;
      const exposure = film.exposure * (1 - film.vignette * 2.2 * corner * (0.6 + corner));
      own.moveTo(x);
      // The glow changes so slowly that every fourth pixel will do.
      if (x % 4 === 0) halo.moveTo(x);
      const red = (own.red + halo.red) * (1 + film.warmth);
      const green = own.green + halo.green;
      const blue = (own.blue + halo.blue) * (1 - film.warmth);
      const grey = red * 0.25 + green * 0.65 + blue * 0.1;
      const keep = film.saturation;
      const middle = curve[stepOf((grey + (green - grey) * keep) * exposure + film.fade[1])]!;
      grain = (grain + 1) & (grainCount - 1);
      const speck = grains[grain]! * film.grain * (255 - Math.abs(middle - 110) * 0.9);
      data[out] = curve[stepOf((grey + (red - grey) * keep) * exposure + film.fade[0])]! + speck;
      data[out + 1] = middle + speck;
      data[out + 2] =
        curve[stepOf((grey + (blue - grey) * keep) * exposure + film.fade[2])]! + speck * 1.15;
      data[out + 3] = 255;
    }
  }
  return image;
}

function stepOf(light: number): number {
  if (light <= 0) return 0;
  if (light >= curveReach) return curveSteps;
  return Math.floor(Math.sqrt(light / curveReach) * curveSteps);
}

/** Reads an enlarged picture from left to right, without steps between its pixels. */
class RowReader {
  red = 0;
  green = 0;
  blue = 0;
  private readonly row: Float32Array;
  private readonly last: number;

  constructor(
    private readonly picture: Picture,
    private readonly factor: number,
    private readonly strength: number,
  ) {
    this.row = new Float32Array((picture.width + 1) * 3);
    this.last = picture.width - 1.001;
  }

  turnTo(y: number): void {
    const { width, height, light } = this.picture;
    const place = clamp((y + 0.5) / this.factor - 0.5, 0, height - 1.001);
    const upper = Math.floor(place) * width * 3;
    const lower = upper + width * 3;
    const share = place - Math.floor(place);
    for (let index = 0; index < width * 3; index++) {
      const above = light[upper + index]!;
      this.row[index] = (above + (light[lower + index]! - above) * share) * this.strength;
    }
  }

  moveTo(x: number): void {
    const { row, last } = this;
    const wanted = (x + 0.5) / this.factor - 0.5;
    const place = wanted < 0 ? 0 : wanted > last ? last : wanted;
    const left = Math.floor(place);
    const share = place - left;
    const index = left * 3;
    this.red = row[index]! + (row[index + 3]! - row[index]!) * share;
    this.green = row[index + 1]! + (row[index + 4]! - row[index + 1]!) * share;
    this.blue = row[index + 2]! + (row[index + 5]! - row[index + 2]!) * share;
  }
}
