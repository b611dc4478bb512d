import { blurred, reduced } from './blur';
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
  const { data } = image;
  const curve = toneCurve(film.contrast);
  const halo = new Halo(picture, film.glow);
  const random = seededRandom(seed);
  const own = 1 - film.glow;
  for (let y = 0; y < height; y++) {
    const offCentreY = (y / height - 0.5) ** 2;
    let grain = Math.floor(random() * grainCount);
    halo.turnToRow(y);
    for (let x = 0; x < width; x++) {
      const from = (y * width + x) * 3;
      const out = (y * width + x) * 4;
      const corner = offCentreY + (x / width - 0.5) ** 2;
      const exposure = film.exposure * (1 - film.vignette * 2.2 * corner * (0.6 + corner));
      const red = (light[from]! * own + halo.at(x, 0)) * (1 + film.warmth);
      const green = light[from + 1]! * own + halo.at(x, 1);
      const blue = (light[from + 2]! * own + halo.at(x, 2)) * (1 - film.warmth);
      const grey = red * 0.25 + green * 0.65 + blue * 0.1;
      const middle =
        curve[stepOf((grey + (green - grey) * film.saturation) * exposure + film.fade[1])]!;
      grain = (grain + 1) & (grainCount - 1);
      const speck = grains[grain]! * film.grain * (255 - Math.abs(middle - 110) * 0.9);
      data[out] =
        curve[stepOf((grey + (red - grey) * film.saturation) * exposure + film.fade[0])]! + speck;
      data[out + 1] = middle + speck;
      data[out + 2] =
        curve[stepOf((grey + (blue - grey) * film.saturation) * exposure + film.fade[2])]! +
        speck * 1.15;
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

/** Light that bright places spread over the picture, from a small blurred copy. */
class Halo {
  private readonly factor: number;
  private readonly soft: Picture;
  private readonly row: Float32Array;

  constructor(
    picture: Picture,
    private readonly strength: number,
  ) {
    this.factor = Math.max(4, Math.round(Math.max(picture.width, picture.height) / 200));
    this.soft = blurred(reduced(picture, this.factor), 5);
    this.row = new Float32Array((this.soft.width + 1) * 3);
  }

  turnToRow(y: number): void {
    const { width, height, light } = this.soft;
    const place = clamp(y / this.factor - 0.5, 0, height - 1.001);
    const upper = Math.floor(place) * width * 3;
    const share = place - Math.floor(place);
    for (let index = 0; index < width * 3; index++) {
      const above = light[upper + index]!;
      this.row[index] =
        (above + (light[upper + width * 3 + index]! - above) * share) * this.strength;
    }
  }

  at(x: number, channel: number): number {
    const place = clamp(x / this.factor - 0.5, 0, this.soft.width - 1.001);
    const left = Math.floor(place);
    const first = this.row[left * 3 + channel]!;
    return first + (this.row[left * 3 + 3 + channel]! - first) * (place - left);
  }
}
