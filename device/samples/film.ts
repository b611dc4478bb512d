import { blurred, reduced, sampleInto } from './blur';
import { clamp } from './noise';
import type { Colour, Picture } from './picture';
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

/** Develops the picture into the pixels of a canvas. */
export function develop(picture: Picture, film: Film, seed: number): ImageData {
  const { width, height, light } = picture;
  const image = new ImageData(width, height);
  const curve = toneCurve(film.contrast);
  const glowFactor = Math.max(4, Math.round(Math.max(width, height) / 200));
  const glow = film.glow > 0 ? blurred(reduced(picture, glowFactor), 5) : undefined;
  const halo = new Float32Array(3);
  const warm = [1 + film.warmth, 1, 1 - film.warmth] as const;
  const random = seededRandom(seed);
  const screen = (value: number): number =>
    curve[Math.floor(Math.sqrt(clamp(value, 0, curveReach) / curveReach) * curveSteps)]!;
  for (let y = 0; y < height; y++) {
    const offCentreY = (y / height - 0.5) ** 2;
    let grain = Math.floor(random() * grainCount);
    for (let x = 0; x < width; x++) {
      const index = y * width + x;
      const from = index * 3;
      const corner = offCentreY + (x / width - 0.5) ** 2;
      const exposure = film.exposure * (1 - film.vignette * 2.2 * corner * (0.6 + corner));
      if (glow) sampleInto(halo, glow, x / glowFactor - 0.5, y / glowFactor - 0.5);
      const red = (light[from]! * (1 - film.glow) + halo[0]! * film.glow) * warm[0];
      const green = light[from + 1]! * (1 - film.glow) + halo[1]! * film.glow;
      const blue = (light[from + 2]! * (1 - film.glow) + halo[2]! * film.glow) * warm[2];
      const grey = red * 0.25 + green * 0.65 + blue * 0.1;
      const keep = film.saturation;
      const out = index * 4;
      grain = (grain + 1) & (grainCount - 1);
      const r = screen((grey + (red - grey) * keep) * exposure + film.fade[0]);
      const g = screen((grey + (green - grey) * keep) * exposure + film.fade[1]);
      const b = screen((grey + (blue - grey) * keep) * exposure + film.fade[2]);
      const speck = grains[grain]! * film.grain * (255 - Math.abs(g - 110) * 0.9);
      image.data[out] = r + speck;
      image.data[out + 1] = g + speck;
      image.data[out + 2] = b + speck * 1.15;
      image.data[out + 3] = 255;
    }
  }
  return image;
}
