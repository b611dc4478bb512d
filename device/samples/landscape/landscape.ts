import { borrowBuffer } from '../darkroom/buffers';
import { addDot, type Colour, Picture } from '../darkroom/picture';
import { seededRandom } from '../darkroom/random';
import { ColumnStrip } from './column-strip';
import { GroundGrid } from './ground-grid';
import { GroundPainter, ShadowMap } from './ground-painter';
import { Land } from './land';
import type { LandscapeScene, Photograph, Projection } from './landscape-scene';
import { type Sky, skyInto } from './sky';
import { paintWater } from './water';

/** What all projections of one scene are drawn with. */
interface Scenery {
  readonly scene: LandscapeScene;
  readonly land: Land;
  readonly grid: GroundGrid;
  readonly painter: GroundPainter;
}

export function photographLandscape(
  scene: LandscapeScene,
  width: number,
  height: number,
): Photograph {
  const land = new Land(scene.land);
  const focal = scene.view.focus * Math.max(width, height);
  const widest = width / 2 / focal;
  const eye = land.groundAt(0, 2) + scene.view.cameraHeight;
  const grid = new GroundGrid(
    land,
    widest,
    Math.ceil(width / 6) + 2,
    scene.view.cameraHeight * focal,
  );
  const painter = new GroundPainter(scene, land, new ShadowMap(land, scene.sky), grid);
  const scenery = { scene, land, grid, painter };
  const photograph = createProjection(width, height, focal, scene.view.horizon * height, eye);
  project(scenery, photograph, { from: 0, stride: 1 });
  if (scene.sky.isNight) addStars(photograph, scene.land.seed);
  if (photograph.waterShare.some((share) => share > 0)) {
    paintWater(scene, photograph, mirrorImage(scenery, photograph));
  }
  return { ...photograph, scene, land };
}

const createProjection = (
  width: number,
  height: number,
  focal: number,
  horizonRow: number,
  eye: number,
): Projection => ({
  picture: new Picture(width, height),
  focal,
  horizonRow,
  eye,
  waterShare: borrowBuffer(width * height),
  depth: borrowBuffer(width * height),
  distance: borrowBuffer(width * height).fill(Infinity),
});

/** What the water reflects: the same land seen from as far below the water as the camera is above. */
function mirrorImage(scenery: Scenery, photograph: Projection): Projection {
  const { picture, horizonRow, focal, eye } = photograph;
  const { water, bank } = scenery.scene.land;
  const width = Math.ceil(picture.width / 2);
  const height = Math.ceil((Math.max(picture.height - horizonRow, horizonRow) * 1.25) / 2);
  const mirroredEye = 2 * water - eye;
  const mirrored = createProjection(width, height, focal / 2, height, mirroredEye);
  const from = scenery.grid.distances.findIndex((away) => away > bank * 1.4);
  project(scenery, mirrored, { from, stride: 2 });
  return mirrored;
}

const FACE_ROWS = 1.5;

/** What would add less than this to a column waits for the steps behind it. */
const LEAST_ROWS = 0.25;

/** Draws column by column from the nearest ground to the farthest; higher ground hides what follows. */
function project(
  { scene, land, grid, painter }: Scenery,
  projection: Projection,
  steps: { readonly from: number; readonly stride: number },
): void {
  const { picture, focal, horizonRow, eye } = projection;
  const { water, treeHeight, detail, grass } = scene.land;
  const { distances } = grid;
  const heights = new Float32Array(distances.length);
  const margin = Math.max(treeHeight, grass) + detail / 2 + 0.1;
  const isMirrored = eye < water;
  const strip = new ColumnStrip(projection);
  for (let column = 0; column < picture.width; column++) {
    const across = (column + 0.5 - picture.width / 2) / focal;
    painter.turnTo(across);
    grid.columnInto(heights, across);
    let top = picture.height;
    for (let step = steps.from; step < distances.length && top > 0; step += steps.stride) {
      step = grid.nextVisible(step, eye, margin, (horizonRow - top) / focal);
      if (step >= distances.length) break;
      const away = distances[step]!;
      const relief = heights[step]!;
      const most = relief + land.mostAbove(relief, away);
      if (isMirrored && most < water) continue;
      const highest = Math.max(water, most);
      if (horizonRow + ((eye - highest) * focal) / away > top - LEAST_ROWS) continue;
      const x = across * away;
      const isDeep = relief < water - 4;
      const ground = isDeep ? relief : relief + land.bump(x, away, relief);
      const isWater = ground < water;
      if (isWater && isMirrored) continue;
      const surface = isWater ? water : ground + land.growth(x, away, ground);
      const row = Math.max(0, horizonRow + ((eye - surface) * focal) / away);
      if (row > top - LEAST_ROWS && row > 0) continue;
      if (isWater) strip.addWater(row, top, away, water - ground);
      else {
        // A steep face fills many rows at once; each few of them show another part of it.
        const parts = Math.min(24, Math.max(1, Math.round((top - row) / FACE_ROWS)));
        const rows = (top - row) / parts;
        for (let part = 0; part < parts; part++) {
          const upper = row + rows * part;
          const below = (rows * part * away) / focal;
          const colour = painter.paint(x, step, heights, ground, below);
          strip.addGround(upper, upper + rows, away, colour);
        }
      }
      top = row;
    }
    paintSky(scene.sky, projection, strip, across, top);
    strip.finishColumn(column);
  }
}

function addStars({ picture, distance }: Projection, seed: number): void {
  const random = seededRandom(seed);
  const { width, height } = picture;
  const dot = Math.max(width, height) / 2400;
  for (let star = 0; star < 3400; star++) {
    const x = random() * width;
    const y = random() * height;
    const brightness = random() ** 9 * 2.4 + 0.12;
    const colour: Colour = [0.8 + random() * 0.3, 0.9, 0.85 + random() * 0.4];
    if (distance[Math.floor(y) * width + Math.floor(x)] !== Infinity) continue;
    addDot(picture, x, y, dot * (0.9 + brightness * 0.7), colour, brightness);
  }
}

const skyLight = new Float32Array(3);

function paintSky(
  sky: Sky,
  { focal, horizonRow }: Projection,
  strip: ColumnStrip,
  across: number,
  top: number,
): void {
  for (let row = 0; row < top; row++) {
    const up = (horizonRow - row - 0.5) / focal;
    const length = Math.sqrt(across * across + up * up + 1);
    skyInto(skyLight, sky, across / length, up / length, 1 / length);
    strip.addLight(row, skyLight, Math.min(1, top - row));
  }
}
