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
  const { saturation, fade, warmth } = film;
  const curve = toneCurve(film.contrast);
  const glowFactor = Math.max(2, Math.round(Math.max(picture.width, picture.height) / 200));
  const glow = blurred(reduced(picture, glowFactor), 5);
  const row = new Float32Array(width * 3);
  const random = seededRandom(seed);
  for (let y = 0; y < height; y++) {
    const offCentreY = (y / height - 0.5) ** 2;
    let grain = Math.floor(random() * grainCount);
    row.fill(0);
    addRow(row, picture, frame, y, 1 - film.glow);
    addRow(row, glow, frame, y, film.glow);
    for (let x = 0; x < width; x++) {
      const out = (y * width + x) * 4;
      const corner = offCentreY + (x / width - 0.5) ** 2;
      const exposure = film.exposure * (1 - film.vignette * 2.2 * corner * (0.6 + corner));
      const red = row[x * 3]! * (1 + warmth);
      const green = row[x * 3 + 1]!;
      const blue = row[x * 3 + 2]! * (1 - warmth);
      const grey = red * 0.25 + green * 0.65 + blue * 0.1;
      const middle = curve[stepOf((grey + (green - grey) * saturation) * exposure + fade[1])]!;
      grain = (grain + 1) & (grainCount - 1);
      const speck = grains[grain]! * film.grain * (255 - Math.abs(middle - 110) * 0.9);
      data[out] = curve[stepOf((grey + (red - grey) * saturation) * exposure + fade[0])]! + speck;
      data[out + 1] = middle + speck;
      data[out + 2] =
        curve[stepOf((grey + (blue - grey) * saturation) * exposure + fade[2])]! + speck * 1.15;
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

/** Adds one row of the picture, enlarged to the frame without steps between its pixels. */
function addRow(row: Float32Array, picture: Picture, frame: Frame, y: number, strength: number) {
  const { width, height, light } = picture;
  const placeY = clamp(((y + 0.5) * height) / frame.height - 0.5, 0, height - 1.001);
  const upper = Math.floor(placeY) * width * 3;
  const lower = upper + width * 3;
  const down = placeY - Math.floor(placeY);
  const step = width / frame.width;
  for (let x = 0; x < frame.width; x++) {
    const place = Math.min(width - 1.001, Math.max(0, (x + 0.5) * step - 0.5));
    const left = Math.floor(place);
    const across = place - left;
    for (let channel = 0; channel < 3; channel++) {
      const from = left * 3 + channel;
      const above = light[upper + from]! * (1 - across) + light[upper + from + 3]! * across;
      const below = light[lower + from]! * (1 - across) + light[lower + from + 3]! * across;
      row[x * 3 + channel]! += (above + (below - above) * down) * strength;
    }
  }
}
