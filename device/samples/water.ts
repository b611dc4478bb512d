import { sampleInto } from './blur';
import type { Land } from './land';
import type { LandscapeScene, Projection } from './landscape';
import { clamp, clouds, grit, mix, smoothstep } from './noise';
import type { Colour } from './picture';

export interface Water {
  readonly deep: Colour;
  readonly shallow: Colour;
  /** Steepness of the waves: 0.004 a still lake, 0.06 a windy sea. */
  readonly waves: number;
  /** Metres from wave to wave. */
  readonly waveLength: number;
  readonly foam: number;
}

const reflected = new Float32Array(3);
const sum = new Float32Array(3);

export function paintWater(
  scene: LandscapeScene,
  land: Land,
  photograph: Projection,
  mirrored: Projection,
): void {
  const { picture, waterShare, focal, horizonRow } = photograph;
  const { width, height, light } = picture;
  const surface = new WaterSurface(scene);
  for (let row = Math.max(0, Math.floor(horizonRow)); row < height; row++) {
    const away = (scene.view.cameraHeight * focal) / Math.max(0.3, row + 0.5 - horizonRow);
    for (let column = 0; column < width; column++) {
      const share = Math.min(1, waterShare[row * width + column]!);
      if (share <= 0) continue;
      const x = ((column + 0.5 - width / 2) / focal) * away;
      surface.reflect(mirrored, column, row - horizonRow, x, away);
      const depth = scene.land.water - land.ground(x, away);
      surface.colour(depth, x, away);
      const index = (row * width + column) * 3;
      light[index] = light[index]! + sum[0]! * share;
      light[index + 1] = light[index + 1]! + sum[1]! * share;
      light[index + 2] = light[index + 2]! + sum[2]! * share;
    }
  }
}

class WaterSurface {
  private readonly ripples = grit();
  private readonly swell = clouds();
  private facing = 0;

  constructor(private readonly scene: LandscapeScene) {}

  /** Gathers the mirror image over the small waves that one pixel holds. */
  reflect(mirrored: Projection, column: number, below: number, x: number, away: number): void {
    const { water, view } = this.scene;
    const scale = 40 / water.waveLength;
    const taps = 3;
    const spread = Math.min(1, away / (water.waveLength * 60));
    reflected.fill(0);
    let tilt = 0;
    for (let tap = 0; tap < taps; tap++) {
      const u = x * scale + tap * 37;
      const v = away * scale * 1.6 + tap * 61 * spread;
      const slope =
        this.swell.at(u * 0.9, v) - this.swell.at(u * 0.9, v + 3) +
        (this.ripples.at(u * 0.7, v * 0.8) - 0.5) * 0.35;
      const side = this.swell.at(u + 200, v * 0.9) - 0.5;
      const lift = slope * water.waves * 6;
      tilt += lift;
      const rise = (below + Math.abs(lift) * mirrored.focal * 2.4) / 2;
      const sideways = side * water.waves * mirrored.focal * 0.5;
      sampleInto(sum, mirrored.picture, column / 2 + sideways, mirrored.picture.height - 1 - rise);
      for (let channel = 0; channel < 3; channel++) {
        reflected[channel] = reflected[channel]! + Math.min(14, sum[channel]!) / taps;
      }
    }
    const grazing = view.cameraHeight / Math.hypot(away, view.cameraHeight);
    this.facing = clamp(grazing + tilt / taps, 0.01, 1);
  }

  colour(depth: number, x: number, away: number): void {
    const { water, sky, shadeLight } = this.scene;
    const mirror = 0.03 + 0.97 * (1 - this.facing) ** 5;
    const clear = Math.exp(-Math.max(0, depth) * 0.55);
    const day = sky.sunlight[1] * Math.max(0.08, sky.sun[1]) + shadeLight[1];
    const foam = this.foamAt(depth, x, away);
    for (let channel = 0; channel < 3; channel++) {
      const body = mix(water.deep[channel]!, water.shallow[channel]!, clear) * day;
      const surface = mix(body, reflected[channel]!, mirror);
      sum[channel] = mix(surface, 0.85 * day, foam);
    }
  }

  private foamAt(depth: number, x: number, away: number): number {
    const { foam } = this.scene.water;
    if (foam === 0) return 0;
    const lace = this.ripples.at(x * 14, away * 14) * 0.6 + this.swell.at(x * 9, away * 9) * 0.4;
    const edge = smoothstep(0.5, 0.05, depth) * smoothstep(0.35, 0.6, lace + 0.1);
    const line = smoothstep(0.12, 0, Math.abs(depth - 0.8 - (this.swell.at(x * 3, 5) - 0.5)));
    return clamp((edge + line * smoothstep(0.4, 0.6, lace)) * foam, 0, 1);
  }
}
