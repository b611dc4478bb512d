import { Land, type LandPlan } from './land';
import { clamp, clouds, mix, smoothstep } from './noise';
import { type Colour, Picture } from './picture';
import { type Sky, skyInto } from './sky';
import { paintWater, type Water } from './water';

export interface View {
  /** Height of the camera above the water, in metres. */
  readonly cameraHeight: number;
  /** Where the horizon lies: 0 at the top, 1 at the bottom. */
  readonly horizon: number;
  /** Focal length as a share of the picture's long side. */
  readonly focus: number;
}

export interface Air {
  /** Metres after which two thirds of a mountain are lost in haze. */
  readonly sight: number;
  readonly mistTop: number;
  readonly mist: number;
  readonly mistColour: Colour;
}

export interface LandscapeScene {
  readonly land: LandPlan;
  readonly sky: Sky;
  readonly view: View;
  readonly air: Air;
  readonly water: Water;
  /** Light from the whole sky that fills the shadows. */
  readonly shadeLight: Colour;
}

/** One projection of the scene: the photograph itself or its mirror image in the water. */
export interface Projection {
  readonly picture: Picture;
  readonly focal: number;
  readonly horizonRow: number;
  readonly eye: number;
  /** How much of each pixel is water, and its distance from the camera. */
  readonly waterShare: Float32Array;
  readonly distance: Float32Array;
}

const nearest = 1.2;
const farthest = 26_000;

export function photographLandscape(scene: LandscapeScene, width: number, height: number): Picture {
  const land = new Land(scene.land);
  const shadows = new ShadowMap(land, scene.sky);
  const focal = scene.view.focus * Math.max(width, height);
  const photograph: Projection = {
    picture: new Picture(width, height),
    focal,
    horizonRow: scene.view.horizon * height,
    eye: scene.land.water + scene.view.cameraHeight,
    waterShare: new Float32Array(width * height),
    distance: new Float32Array(width * height),
  };
  project(scene, land, shadows, photograph, 0.0028);
  if (photograph.waterShare.some((share) => share > 0)) {
    const mirrored = mirrorImage(scene, land, shadows, photograph);
    paintWater(scene, land, photograph, mirrored);
  }
  return photograph.picture;
}

/** What the water reflects: the same land seen from as far below the water as the camera is above. */
function mirrorImage(
  scene: LandscapeScene,
  land: Land,
  shadows: ShadowMap,
  photograph: Projection,
): Projection {
  const { picture, horizonRow, focal } = photograph;
  const width = Math.ceil(picture.width / 2);
  const height = Math.ceil((Math.max(picture.height - horizonRow, horizonRow) * 1.25) / 2);
  const mirrored: Projection = {
    picture: new Picture(width, height),
    focal: focal / 2,
    horizonRow: height,
    eye: scene.land.water - scene.view.cameraHeight,
    waterShare: new Float32Array(width * height),
    distance: new Float32Array(width * height),
  };
  project(scene, land, shadows, mirrored, 0.005);
  return mirrored;
}

/** Draws column by column from the nearest ground to the farthest; higher ground hides what follows. */
function project(
  scene: LandscapeScene,
  land: Land,
  shadows: ShadowMap,
  projection: Projection,
  step: number,
): void {
  const { picture, focal, horizonRow, eye } = projection;
  const { width, height } = picture;
  const painter = new GroundPainter(scene, land, shadows);
  const below = eye < scene.land.water;
  for (let column = 0; column < width; column++) {
    const across = (column + 0.5 - width / 2) / focal;
    painter.turnTo(across);
    let top = height;
    for (let away = nearest; away < farthest; away *= 1 + step) {
      if (horizonRow + ((eye - land.highest) * focal) / away >= top) break;
      const x = across * away;
      const ground = land.surface(x, away);
      const isWater = ground < scene.land.water;
      if (isWater && below) continue;
      const surface = isWater ? scene.land.water : ground;
      const row = horizonRow + ((eye - surface) * focal) / away;
      if (row >= top) continue;
      if (!isWater) painter.paint(x, away, ground);
      fillColumn(projection, column, Math.max(0, row), top, away, isWater ? undefined : painter.colour);
      top = Math.max(0, row);
    }
    paintSky(scene.sky, projection, column, across, top);
  }
}

/** Adds the surface to the rows it covers, the first and last by the covered share only. */
function fillColumn(
  projection: Projection,
  column: number,
  from: number,
  to: number,
  away: number,
  colour: Float32Array | undefined,
): void {
  const { picture, waterShare, distance } = projection;
  for (let row = Math.floor(from); row < to; row++) {
    const share = Math.min(row + 1, to) - Math.max(row, from);
    const index = row * picture.width + column;
    distance[index] = away;
    if (!colour) {
      waterShare[index] = waterShare[index]! + share;
      continue;
    }
    const { light } = picture;
    light[index * 3] = light[index * 3]! + colour[0]! * share;
    light[index * 3 + 1] = light[index * 3 + 1]! + colour[1]! * share;
    light[index * 3 + 2] = light[index * 3 + 2]! + colour[2]! * share;
  }
}

const skyLight = new Float32Array(3);

function paintSky(sky: Sky, projection: Projection, column: number, across: number, top: number) {
  const { picture, focal, horizonRow } = projection;
  for (let row = 0; row < top; row++) {
    const up = (horizonRow - row - 0.5) / focal;
    const length = Math.sqrt(across * across + up * up + 1);
    skyInto(skyLight, sky, across / length, up / length, 1 / length);
    const share = Math.min(1, top - row);
    const index = (row * picture.width + column) * 3;
    const { light } = picture;
    light[index] = light[index]! + skyLight[0]! * share;
    light[index + 1] = light[index + 1]! + skyLight[1]! * share;
    light[index + 2] = light[index + 2]! + skyLight[2]! * share;
  }
}

/** Light, shade and haze on the ground. */
class GroundPainter {
  readonly colour = new Float32Array(3);
  private readonly haze = new Float32Array(3);

  constructor(
    private readonly scene: LandscapeScene,
    private readonly land: Land,
    private readonly shadows: ShadowMap,
  ) {}

  turnTo(across: number): void {
    const length = Math.hypot(across, 1);
    skyInto(this.haze, this.scene.sky, across / length, 0.012, 1 / length);
  }

  paint(x: number, z: number, height: number): void {
    const { land, scene, colour, haze } = this;
    const tree = land.tree;
    const reach = Math.max(0.25, z * 0.0016);
    const ground = land.ground(x, z);
    const slopeX = (land.ground(x + reach, z) - ground) / reach;
    const slopeZ = (land.ground(x, z + reach) - ground) / reach;
    const flatness = 1 / Math.sqrt(1 + slopeX * slopeX + slopeZ * slopeZ);
    land.tree = tree;
    land.colourInto(colour, x, z, ground, flatness);
    const { sun, sunlight } = scene.sky;
    const facing = (-slopeX * sun[0] + sun[1] - slopeZ * sun[2]) * flatness;
    const lit = Math.max(0, tree > 0.05 ? mix(facing, 0.6, 0.4) : facing) * this.shadows.lightAt(x, z);
    const open = 0.55 + 0.45 * flatness;
    const far = 1 - Math.exp((-z / scene.air.sight) * Math.exp(-Math.max(0, height) / 2600));
    const fog = this.mistAt(x, z, height);
    for (let channel = 0; channel < 3; channel++) {
      const light = sunlight[channel]! * lit + scene.shadeLight[channel]! * open;
      const hazy = mix(colour[channel]! * light, haze[channel]!, far);
      colour[channel] = mix(hazy, scene.air.mistColour[channel]!, fog);
    }
  }

  private mistAt(x: number, z: number, height: number): number {
    const { air } = this.scene;
    if (air.mist === 0) return 0;
    const billow = (clouds().at(x * 0.06, z * 0.09) - 0.5) * air.mistTop * 1.3;
    const inside = smoothstep(air.mistTop + billow, (air.mistTop + billow) * 0.2, height);
    return (1 - Math.exp((-z / 1000) * air.mist)) * inside;
  }
}

/** Where mountains keep the sun from the ground, on a coarse grid ahead of the camera. */
class ShadowMap {
  private readonly cells = 320;
  private readonly reach = 14_000;
  private readonly light = new Float32Array(this.cells * this.cells);

  constructor(land: Land, sky: Sky) {
    const rise = Math.max(0.02, sky.sun[1]) / Math.max(0.05, Math.hypot(sky.sun[0], sky.sun[2]));
    const flat = Math.hypot(sky.sun[0], sky.sun[2]) || 1;
    for (let row = 0; row < this.cells; row++) {
      const z = (row / this.cells) ** 1.6 * this.reach;
      for (let column = 0; column < this.cells; column++) {
        const x = (column / this.cells - 0.5) * (z * 1.6 + 200);
        const ground = land.ground(x, z);
        let light = 1;
        for (let away = 40; away < 6000 && light > 0; away *= 1.3) {
          const over = land.ground(x + (sky.sun[0] / flat) * away, z + (sky.sun[2] / flat) * away);
          const clearance = (ground + rise * away - over) / (away * 0.06 + 6);
          light = Math.min(light, clamp(clearance + 0.6, 0, 1));
        }
        this.light[row * this.cells + column] = light;
      }
    }
  }

  lightAt(x: number, z: number): number {
    const last = this.cells - 1.001;
    const row = clamp((z / this.reach) ** 0.625 * this.cells, 0, last);
    const column = clamp((x / (z * 1.6 + 200) + 0.5) * this.cells, 0, last);
    const left = Math.floor(column);
    const top = Math.floor(row);
    const index = top * this.cells + left;
    const upper = mix(this.light[index]!, this.light[index + 1]!, column - left);
    const lower = mix(
      this.light[index + this.cells]!,
      this.light[index + this.cells + 1]!,
      column - left,
    );
    return mix(upper, lower, row - top);
  }
}
