import { newCanvas } from '../canvas';
import { drawPart, wholeOf } from './draw-part';

/** Black and white columns of one pixel each, which together are a grey. */
function drawStripes(): OffscreenCanvas {
  const context = newCanvas(900, 900, { alpha: false });
  context.fillStyle = 'black';
  for (let x = 0; x < 900; x += 2) context.fillRect(x, 0, 1, 900);
  return context.canvas;
}

it('makes a grey of fine stripes, also where browsers look at few pixels', () => {
  const { prototype } = OffscreenCanvasRenderingContext2D;
  const quality = Object.getOwnPropertyDescriptor(prototype, 'imageSmoothingQuality') ?? {};
  Reflect.deleteProperty(prototype, 'imageSmoothingQuality');
  const stripes = drawStripes();
  const context = drawPart(stripes, wholeOf(stripes), { width: 250, height: 250 });
  Object.defineProperty(prototype, 'imageSmoothingQuality', quality);

  const { data } = context.getImageData(5, 100, 240, 1);
  const reds = data.filter((_, at) => at % 4 === 0);
  expect(Math.max(...reds) - Math.min(...reds)).toBeLessThan(40);
});
