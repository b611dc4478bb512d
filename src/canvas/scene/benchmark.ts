import { range } from 'es-toolkit';
import { Konva } from 'konva/lib/Global';
import { Layer } from 'konva/lib/Layer';
import { Image } from 'konva/lib/shapes/Image';
import { Stage } from 'konva/lib/Stage';
import { nextAnimationFrame } from '@/core/async/timing';
import { get2dContext } from '@/core/dom/canvas';
import { roundTo } from '@/core/geometry/geometry';
import { NodeGroup } from './node-group';

const PHOTO_COUNT = 200;
const FRAMES = 120;
const PHOTO = { width: 400, height: 300 };

/** Moves one of many photos on a large screen; answers the time from frame to frame in milliseconds. */
export async function measureDragging(drawOthersAnew: boolean): Promise<number> {
  Konva.pixelRatio = 2;
  Konva.autoDrawEnabled = false;
  const container = document.createElement('div');
  document.body.append(container);
  const stage = new Stage({ container, width: 1440, height: 900 });
  const layer = new Layer();
  const page = new NodeGroup();
  page.add(...range(PHOTO_COUNT).map(photoFrame));
  stage.add(layer.add(page));
  const [moved] = page.children.slice(PHOTO_COUNT / 2) as NodeGroup[];
  if (moved) moved.isTransformed = !drawOthersAnew;
  const times: number[] = [];
  for (let frame = 0; frame < FRAMES; frame++) {
    const start = performance.now();
    moved?.x(frame * 5);
    layer.batchDraw();
    await nextAnimationFrame();
    times.push(performance.now() - start);
  }
  stage.destroy();
  container.remove();
  return roundTo(times.sort((a, b) => a - b)[FRAMES / 2] ?? 0, 1);
}

function photoFrame(_: number, index: number): NodeGroup {
  const frame = new NodeGroup({ x: (index % 20) * 68, y: Math.floor(index / 20) * 85 });
  frame.rotation(index * 3);
  return frame.add(new Image({ image: photo(index), width: 160, height: 120 }));
}

function photo(index: number): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), PHOTO);
  const context = get2dContext(canvas);
  context.fillStyle = `hsl(${index * 7} 60% 60%)`;
  context.fillRect(0, 0, PHOTO.width, PHOTO.height);
  return canvas;
}
