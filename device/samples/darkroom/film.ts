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

const CURVE_STEPS = 4096;
/** Brighter light is white. */
const CURVE_REACH = 8;

/** Light to screen values: straight in the shadows, rolling off softly in the highlights. */
function toneCurve(contrast: number): Float32Array {
  return Float32Array.from({ length: CURVE_STEPS + 1 }, (_, step) => {
    const light = ((step / CURVE_STEPS) ** 2 * CURVE_REACH) ** contrast;
    const rolled = (light * (2.51 * light + 0.03)) / (light * (2.43 * light + 0.59) + 0.14);
    return clamp(rolled, 0, 1) ** (1 / 2.2) * 255;
  });
}

const GRAIN_COUNT = 1 << 16;
const chance = seededRandom(99);
const grains = Float32Array.from(
  { length: GRAIN_COUNT },
  () => chance() + chance() + chance() + chance() - 2,
);

/** Develops the picture into the pixels of a canvas. */
export function develop(picture: Picture, film: Film, seed: number): ImageData {
  const { width, height, light } = picture;
  const image = new ImageData(width, height);
  const { data } = image;
  const { saturation, vignette, grain: grainSize } = film;
  const [redFade, greenFade, blueFade] = film.fade;
  const [redTint, blueTint] = [1 + film.warmth, 1 - film.warmth];
  const curve = toneCurve(film.contrast);
  const glowFactor = Math.max(2, Math.round(Math.max(width, height) / 200));
  const glow = new Glow(blurred(reduced(picture, glowFactor), 5), picture);
  const sharp = 1 - film.glow;
  const random = seededRandom(seed);
  for (let y = 0; y < height; y++) {
    const offCentreY = (y / height - 0.5) ** 2;
    const soft = glow.rowAt(y);
    let grain = Math.floor(random() * GRAIN_COUNT);
    let from = y * width * 3;
    for (let x = 0, out = y * width * 4; x < width; x++, from += 3, out += 4) {
      const offCentreX = x / width - 0.5;
      const corner = offCentreY + offCentreX * offCentreX;
      const exposure = film.exposure * (1 - vignette * 2.2 * corner * (0.6 + corner));
      const red = (light[from]! * sharp + soft[x * 3]! * film.glow) * redTint;
      const green = light[from + 1]! * sharp + soft[x * 3 + 1]! * film.glow;
      const blue = (light[from + 2]! * sharp + soft[x * 3 + 2]! * film.glow) * blueTint;
      const grey = red * 0.25 + green * 0.65 + blue * 0.1;
      const middle = curve[stepOf((grey + (green - grey) * saturation) * exposure + greenFade)]!;
      grain = (grain + 1) & (GRAIN_COUNT - 1);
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
  if (light >= CURVE_REACH) return CURVE_STEPS;
  return (Math.sqrt(light / CURVE_REACH) * CURVE_STEPS) | 0;
}

/** A small blurred picture at the size of the sharp one, row by row and without steps. */
class Glow {
  private readonly line: Float32Array;
  private readonly row: Float32Array;

  constructor(
    private readonly small: Picture,
    private readonly frame: Frame,
  ) {
    this.line = new Float32Array(small.width * 3);
    this.row = new Float32Array(frame.width * 3);
  }

  rowAt(y: number): Float32Array {
    const { small, frame, line, row } = this;
    const down = placeOf(y, small.height, frame.height);
    const upper = Math.floor(down) * line.length;
    for (let index = 0; index < line.length; index++) {
      const above = small.light[upper + index]!;
      const below = small.light[upper + line.length + index]!;
      line[index] = above + (below - above) * (down - Math.floor(down));
    }
    for (let x = 0; x < frame.width; x++) {
      const across = placeOf(x, small.width, frame.width);
      const left = Math.floor(across) * 3;
      for (let channel = 0; channel < 3; channel++) {
        const before = line[left + channel]!;
        row[x * 3 + channel] =
          before + (line[left + 3 + channel]! - before) * (across - Math.floor(across));
      }
    }
    return row;
  }
}

const placeOf = (pixel: number, size: number, frameSize: number): number =>
  clamp(((pixel + 0.5) * size) / frameSize - 0.5, 0, size - 1.001);
