import { clamp, clouds, mix, smoothstep } from '../darkroom/noise';
import type { GroundGrid } from './ground-grid';
import type { Land } from './land';
import type { Air, LandscapeScene } from './landscape-scene';
import { type Sky, skyInto } from './sky';

/** Light, shade, haze and mist on the ground. */
export class GroundPainter {
  private readonly colour = new Float32Array(3);
  private readonly haze = new Float32Array(3);

  constructor(
    private readonly scene: LandscapeScene,
    private readonly land: Land,
    private readonly shadows: ShadowMap,
    private readonly grid: GroundGrid,
  ) {}

  /** Takes the haze's colour from the sky above the horizon in this direction. */
  turnTo(across: number): void {
    const length = Math.hypot(across, 1);
    skyInto(this.haze, this.scene.sky, across / length, 0.012, 1 / length);
  }

  /** The light that the last questioned point of the land sends to the camera. */
  paint(x: number, step: number, heights: Float32Array, ground: number, below = 0): Float32Array {
    const { land, scene, colour, haze, grid } = this;
    const { sun, sunlight } = scene.sky;
    const z = grid.distances[step]!;
    const relief = heights[step]!;
    const reach = Math.max(0.04, z * 0.0016);
    const bump = ground - relief;
    const next = Math.min(step + 1, heights.length - 1);
    const ahead = (heights[next]! - relief) / Math.max(0.001, grid.distances[next]! - z);
    const slopeX = grid.slopeAcross(step) + (land.bump(x + reach, z, relief) - bump) / reach;
    const slopeZ = ahead + (land.bump(x, z + reach, relief) - bump) / reach;
    const flatness = 1 / Math.sqrt(1 + slopeX * slopeX + slopeZ * slopeZ);
    land.colourInto(colour, x, z - below, ground - below, flatness);
    const facing = (-slopeX * sun[0] + sun[1] - slopeZ * sun[2]) * flatness;
    const lit = Math.max(0, mix(facing, 0.55, land.wood * 0.4)) * this.shadows.lightAt(x, z);
    const open = 0.55 + 0.45 * flatness;
    const far = 1 - Math.exp((-z / scene.air.sight) * Math.exp(-Math.max(0, ground) / 2600));
    const fog = mistAt(scene.air, x, z, ground);
    for (let channel = 0; channel < 3; channel++) {
      const light = sunlight[channel]! * lit + scene.shadeLight[channel]! * open;
      const hazy = mix(colour[channel]! * light, haze[channel]!, far);
      colour[channel] = mix(hazy, scene.air.mistColour[channel]!, fog);
    }
    return colour;
  }
}

/** How much of a point is lost in the mist that lies in the valleys. */
export function mistAt(air: Air, x: number, z: number, height: number): number {
  if (air.mist === 0) return 0;
  const top = air.mistTop * (0.2 + clouds().at(x * 0.09, z * 0.05) * 1.6);
  return (1 - Math.exp((-z / 1000) * air.mist)) * smoothstep(top, top * 0.1, height) * 0.94;
}

const CELLS = 160;
const REACH = 14_000;
/** The larger, the more of the grid's rows lie near the camera. */
const CROWDING = 1.6;

/** How broad a strip of land the grid covers at a distance. */
const widthAt = (z: number): number => z * 1.6 + 200;

/** Where mountains keep the sun from the ground, on a coarse grid ahead of the camera. */
export class ShadowMap {
  private readonly light = new Float32Array(CELLS * CELLS);

  constructor(land: Land, sky: Sky) {
    const flat = Math.hypot(sky.sun[0], sky.sun[2]) || 1;
    const rise = Math.max(0.02, sky.sun[1]) / flat;
    for (let row = 0; row < CELLS; row++) {
      const z = (row / CELLS) ** CROWDING * REACH;
      for (let column = 0; column < CELLS; column++) {
        const x = (column / CELLS - 0.5) * widthAt(z);
        const ground = land.relief(x, z);
        let light = 1;
        for (let away = 40; away < 6000 && light > 0; away *= 1.36) {
          const over = land.relief(x + (sky.sun[0] / flat) * away, z + (sky.sun[2] / flat) * away);
          const clearance = (ground + rise * away - over) / (away * 0.06 + 6);
          light = Math.min(light, clamp(clearance + 0.6, 0, 1));
        }
        this.light[row * CELLS + column] = light;
      }
    }
  }

  lightAt(x: number, z: number): number {
    const row = clamp((z / REACH) ** (1 / CROWDING) * CELLS, 0, CELLS - 1.001);
    const column = clamp((x / widthAt(z) + 0.5) * CELLS, 0, CELLS - 1.001);
    const left = Math.floor(column);
    const index = Math.floor(row) * CELLS + left;
    const below = Math.min(index + CELLS, CELLS * (CELLS - 1));
    const upper = mix(this.light[index]!, this.light[index + 1]!, column - left);
    const lower = mix(this.light[below]!, this.light[below + 1]!, column - left);
    const light = mix(upper, lower, row - Math.floor(row));
    // The photographer stands in the sun.
    return Math.max(light, smoothstep(90, 25, z));
  }
}
