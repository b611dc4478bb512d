import { sampleInto } from '../darkroom/blur';
import { clamp, clouds, grit, mix, smoothstep } from '../darkroom/noise';
import { mistAt } from './ground-painter';
import type { LandscapeScene, Projection } from './landscape-scene';

const TAPS = 3;

/** Nearer waves are so much larger than a pixel that one look at them is enough. */
const LEAST_FOOTPRINT = 0.02;

export function paintWater(
  scene: LandscapeScene,
  photograph: Projection,
  mirrored: Projection,
): void {
  const { picture, waterShare, depth, focal, horizonRow } = photograph;
  const above = photograph.eye - scene.land.water;
  const { width, height, light } = picture;
  const surface = new WaterSurface(scene, above);
  for (let row = Math.max(0, Math.floor(horizonRow)); row < height; row++) {
    const away = (above * focal) / Math.max(0.3, row + 0.5 - horizonRow);
    for (let column = 0; column < width; column++) {
      const share = Math.min(1, waterShare[row * width + column]!);
      if (share <= 0) continue;
      const x = ((column + 0.5 - width / 2) / focal) * away;
      surface.reflect(mirrored, column, row - horizonRow, x, away);
      const colour = surface.colour(depth[row * width + column]!, x, away);
      const index = (row * width + column) * 3;
      light[index]! += colour[0]! * share;
      light[index + 1]! += colour[1]! * share;
      light[index + 2]! += colour[2]! * share;
    }
  }
}

class WaterSurface {
  private readonly ripples = grit();
  private readonly swell = clouds();
  private readonly reflected = new Float32Array(3);
  private readonly light = new Float32Array(3);
  private facing = 0;

  constructor(
    private readonly scene: LandscapeScene,
    private readonly above: number,
  ) {}

  /** Gathers the mirror image over the waves that one pixel holds. */
  reflect(mirrored: Projection, column: number, below: number, x: number, away: number): void {
    const { reflected, light } = this;
    const { waves, waveLength } = this.scene.water;
    const scale = 64 / waveLength;
    const footprint = Math.min(1, (away * away) / (this.above * mirrored.focal * 2 * waveLength));
    reflected.fill(0);
    let tilt = 0;
    const taps = footprint < LEAST_FOOTPRINT ? 1 : TAPS;
    for (let tap = 0; tap < taps; tap++) {
      const spread = taps === 1 ? 0 : tap / (TAPS - 1) - 0.5;
      const slope = this.slopeAt(
        x * scale * 0.55,
        (away + spread * footprint * waveLength * 3) * scale,
      );
      const lift = (slope * (1 - footprint * 0.6) + spread * footprint * 0.9) * waves;
      tilt += lift;
      const rise = Math.abs(below / 2 + lift * mirrored.focal * 2);
      const sideways = slope * waves * mirrored.focal * 0.3;
      sampleInto(
        light,
        mirrored.picture,
        column / 2 + sideways,
        mirrored.picture.height - 1 - rise,
      );
      for (let channel = 0; channel < 3; channel++) {
        reflected[channel]! += Math.min(9, light[channel]!) / taps;
      }
    }
    const grazing = this.above / Math.hypot(away, this.above);
    this.facing = clamp(grazing + (tilt / taps) * 1.4, 0.012, 1);
  }

  /** Steepness of the waves towards the camera: long ones with shorter ones across them. */
  private slopeAt(u: number, v: number): number {
    const { ripples } = this;
    const long = ripples.at(u, v) - ripples.at(u + 1, v + 7);
    const short =
      ripples.at(u * 3.1 + v * 0.7, v * 2.9) - ripples.at(u * 3.1 + v * 0.7, v * 2.9 + 7);
    return long * 2.4 + short * 1.1;
  }

  /** The light of the point that was reflected last; good until the next one. */
  colour(depth: number, x: number, away: number): Float32Array {
    const { reflected, light } = this;
    const { water, sky, shadeLight } = this.scene;
    const mirror = 0.03 + 0.97 * (1 - this.facing) ** 5;
    const clear = Math.exp(-Math.max(0, depth) * 0.55);
    const day = sky.sunlight[1] * Math.max(0.08, sky.sun[1]) + shadeLight[1];
    const foam = this.foamAt(depth, x, away);
    const mist = mistAt(this.scene.air, x, away, 0);
    for (let channel = 0; channel < 3; channel++) {
      const body = mix(water.deep[channel]!, water.shallow[channel]!, clear) * day;
      const surface = mix(body, reflected[channel]!, mirror);
      light[channel] = mix(
        mix(surface, 0.6 * day, foam),
        this.scene.air.mistColour[channel]!,
        mist,
      );
    }
    return light;
  }

  private foamAt(depth: number, x: number, away: number): number {
    const { foam } = this.scene.water;
    if (foam === 0) return 0;
    const lace = this.ripples.at(x * 14, away * 14) * 0.6 + this.swell.at(x * 9, away * 9) * 0.4;
    const wander = (this.swell.at(x * 2.5, 5) - 0.5) * 0.5;
    const edge = smoothstep(0.16, 0.02, depth + wander * 0.25) * smoothstep(0.42, 0.6, lace + 0.08);
    const breaker = smoothstep(0.09, 0, Math.abs(depth - 0.55 - wander));
    return clamp((edge + breaker * smoothstep(0.4, 0.58, lace)) * foam, 0, 1);
  }
}
