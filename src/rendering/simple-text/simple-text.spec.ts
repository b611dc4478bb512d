import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { FontSizeLimitingError, RotationNotImplemented } from '@/core/errors';
import { Degree, PX } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import { ImagePlacement } from '@/model/image-placement';
import type { SimpleTextResource } from '@/model/project/resources';
import { ImageService } from '@/photos/images/image-service';
import { ImageDownscalers } from '@/projects/contracts/image-downscaler';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { provideRendering } from '../provide-rendering';
import { TextRendererFactory } from './text-renderer';

const title: SimpleTextResource = {
  id: 'title',
  type: ResourceType.SIMPLE_TEXT_RESOURCE,
  text: 'Norway',
  fontColor: '#123456',
  fontFamily: 'sans-serif',
  rotation: Degree(0),
  isRaisedPrint: false,
};

function start() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideRendering()] });
  const renderer = TestBed.inject(TextRendererFactory);
  return (changes: Partial<SimpleTextResource>, width?: number, height?: number) =>
    renderer.renderFixedWidthPx({ ...title, ...changes }, width, height);
}

/** Where most of the ink is, from 0 to 1 across and down. */
async function centerOfInk(dataURL: string) {
  const picture = await loadImageElement(dataURL);
  const canvas = document.createElement('canvas');
  const [width, height] = [(canvas.width = picture.width), (canvas.height = picture.height)];
  const context = get2dContext(canvas);
  context.drawImage(picture, 0, 0);
  const { data } = context.getImageData(0, 0, width, height);
  let [ink, across, down] = [0, 0, 0];
  for (let pixel = 0; pixel < width * height; pixel++) {
    const alpha = data[4 * pixel + 3] ?? 0;
    ink += alpha;
    across += alpha * (pixel % width);
    down += alpha * Math.floor(pixel / width);
  }
  return { ink, x: across / ink / width, y: down / ink / height };
}

// The first letters of this text hold most of its ink.
const heavyStart = 'MMM...';

it.each([
  [0, 600, 40, 'left'],
  [180, 600, 40, 'left'],
  [-90, 600, 40, 'left'],
  [90, 40, 600, 'top'],
  [270, 40, 600, 'bottom'],
])('a title turned by %d in %d by %d begins at the %s', async (rotation, width, height, begin) => {
  const render = start();
  const picture = await render({ text: heavyStart, rotation: Degree(rotation) }, width, height);
  expect([picture.width, picture.height]).toEqual([width, height]);
  const { x, y } = await centerOfInk(picture.dataURL);
  const [toLeft, toTop] = [(0.5 - x) * width, (0.5 - y) * height];
  const isAcross = Math.abs(toLeft) > Math.abs(toTop);
  expect(isAcross ? toLeft > 0 && 'left' : toTop > 0 ? 'top' : 'bottom').toBe(begin);
});

it('is an empty picture without a text, and none without a size or at a slant', async () => {
  const render = start();
  expect((await centerOfInk((await render({ text: '' }, 30, 20)).dataURL)).ink).toBe(0);
  await expect(render({ rotation: Degree(45) }, 30, 20)).rejects.toThrow(RotationNotImplemented);
  await expect(render({ rotation: Degree(90) }, 30)).rejects.toThrow(
    new FontSizeLimitingError(
      'Both width and height need to be specified to limit the font size. Got width=undefined and height=30.',
    ),
  );
});

it('is drawn in its own font from the first time on', async () => {
  const render = start();
  TestBed.inject(FontLoadingService).registerShippedFamilies();
  const first = await render({ fontFamily: 'lv-Lora' }, 300, 60);
  await document.fonts.load('10px lv-Lora');
  expect(await render({ fontFamily: 'lv-Lora' }, 300, 60)).toEqual(first);
  expect(await render({ fontFamily: 'no such font' }, 300, 60)).not.toEqual(first);
});

it('is drawn in no other font when its own is lost', async () => {
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'));
  const render = start();
  TestBed.inject(FontLoadingService).registerShippedFamilies();
  await expect(render({ fontFamily: 'lv-Lora' }, 300, 60)).rejects.toMatchObject({ status: 0 });
});

it('is as sharp as the display, and as large as the shop asks', async () => {
  start();
  const dimensions = { width: PX(100), height: PX(20) };
  const imagePlacement = ImagePlacement.forFullImage(dimensions);
  const request = { image: title, dimensions, imagePlacement, filters: [] };
  const shown = await TestBed.inject(ImageService).loadThumbnail(request);
  expect(shown.originalDimensions).toEqual(dimensions);
  expect(shown.thumbnailDimensions.width).toBe(100 * devicePixelRatio);

  const [entry] = TestBed.inject(ImageDownscalers).filter(({ supports }) => supports(title));
  assertDefined(entry);
  const downscaler = TestBed.inject(await entry.load());
  const content = await downscaler.getImageContent(title, dimensions, {} as never, false);
  expect(content).toMatchObject({ id: 'title', mimeType: 'image/png', dimensions });
  const bitmap = await createImageBitmap(new Blob([content.data]));
  expect([bitmap.width, bitmap.height]).toEqual([100, 20]);
});
