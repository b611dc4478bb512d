import { newCanvas } from '../canvas';
import { drawPart, wholeOf } from './draw-part';

/** Black in the middle of every four pixels, which together are a grey. */
function drawStripes(): OffscreenCanvas {
  const context = newCanvas(1000, 1000, { alpha: false });
  context.fillStyle = 'black';
  for (let x = 1; x < 1000; x += 4) context.fillRect(x, 0, 2, 1000);
  return context.canvas;
}

it('makes a grey of fine stripes, also where browsers look at few pixels', () => {
  const { prototype } = OffscreenCanvasRenderingContext2D;
  const quality = Object.getOwnPropertyDescriptor(prototype, 'imageSmoothingQuality') ?? {};
  Reflect.deleteProperty(prototype, 'imageSmoothingQuality');
  const stripes = drawStripes();
  const context = drawPart(stripes, wholeOf(stripes), { width: 250, height: 250 });
  Object.defineProperty(prototype, 'imageSmoothingQuality', quality);

  const [red] = context.getImageData(100, 100, 1, 1).data;
  expect(red).toBeGreaterThan(100);
  expect(red).toBeLessThan(155);
});
