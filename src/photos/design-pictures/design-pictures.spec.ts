import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import type { OnDemandFileType } from '@/backend/rest/models';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { PX } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { ImagePlacement } from '@/model/image-placement';
import type { BackgroundResource, ClipartResource } from '@/model/project/resources';
import { OnDemandBundlesPersistor } from '@/resources/on-demand/on-demand-bundles-persistor';
import { StaticResourceService } from '@/resources/static-resource-service';
import { GalleryApi } from '../gallery/gallery-api';
import { ImageService } from '../images/image-service';
import { providePhotos } from '../provide-photos';
import { BackgroundResourceImageService } from './background-resource-image-service';
import { limitToCanvas } from './canvas-limit';
import { svgFitSize } from './svg-picture';
import { SvgRenderingService } from './svg-rendering-service';

const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20">
  <rect class="lv-color-1" width="20" height="20" fill="blue"/>
  <rect class="lv-color-2" x="20" width="20" height="20" fill="blue"/>
</svg>`;
const address = `data:image/svg+xml,${encodeURIComponent(drawing)}`;

const [red, green, blue] = [
  [255, 0, 0, 255],
  [0, 128, 0, 255],
  [0, 0, 255, 255],
];

/** The colours in the middle of the left and of the right half. */
function halvesOf(picture: HTMLImageElement | ImageBitmap) {
  const canvas = document.createElement('canvas');
  const [width, height] = [(canvas.width = picture.width), (canvas.height = picture.height)];
  const context = get2dContext(canvas);
  context.drawImage(picture, 0, 0);
  return [width / 4, (3 * width) / 4].map((x) => [
    ...context.getImageData(x, height / 2, 1, 1).data,
  ]);
}

describe('an SVG', () => {
  it('is drawn at the size and in the colours that are wanted', async () => {
    const service = TestBed.inject(SvgRenderingService);
    const size = { width: 200, height: 100 };
    const [plain, coloured, bitmap] = await Promise.all([
      service.createSVGDataUrl(address, size),
      service.createSVGDataUrl(address, size, ['red', 'green']),
      service.createSVGBitmap(address, size, ['red', 'green']),
    ]);
    expect(halvesOf(await loadImageElement(plain.dataURL))).toEqual([blue, blue]);
    const picture = await loadImageElement(coloured.dataURL);
    expect([picture.width, picture.height]).toEqual([200, 100]);
    expect(halvesOf(picture)).toEqual([red, green]);
    expect(halvesOf(bitmap)).toEqual([red, green]);
    bitmap.close();
  });

  it('is never drawn at no size, and fails when it is not there', async () => {
    const service = TestBed.inject(SvgRenderingService);
    const tiny = await service.createSVGDataUrl(address, { width: 0, height: 0 });
    expect([tiny.width, tiny.height]).toEqual([1, 1]);
    await expect(service.createSVGDataUrl('data:,gone', tiny, ['red'])).rejects.toBeDefined();
  });

  it.each([
    ['40', '20', ['200', '100']],
    ['20', '40px', ['100', '200']],
    ['0', '20', ['0', '20']],
  ])('of %s by %s covers 100 by 100', (width, height, fitted) => {
    const svg = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
    svg.setAttribute('width', width);
    svg.setAttribute('height', height);
    svgFitSize(svg, { width: 100, height: 100 });
    expect([svg.getAttribute('width'), svg.getAttribute('height')]).toEqual(fitted);
  });

  it.each([
    [8000, 2000, 4096, [4096, 1024]],
    [8000, 2000, 7168, [7168, 1792]],
    [8000, 2000, 16384, [8000, 2000]],
    [40000, 100, 16384, [16384, 40.96]],
  ])('of %d by %d keeps its shape where %d can be drawn', (width, height, side, limited) => {
    const size = limitToCanvas({ width, height }, (candidate) => candidate <= side);
    expect([size.width, size.height]).toEqual(limited);
  });
});

describe('the designs of a bundle', () => {
  const dimensions = { width: PX(100), height: PX(100) };
  const onScreen = 100 * devicePixelRatio;

  function start() {
    const files: Readonly<Record<string, OnDemandFileType>> = {
      preview: 'PreviewImage',
      facts: 'ClipartMetadata',
      size: 'BackgroundMetadata',
      clipart: 'ClipartSVG',
      svg: 'BackgroundSVG',
      png: 'BackgroundPNG',
    };
    const bundleOf = (id: string, type: 'Clipart' | 'Background', ...filesIds: string[]) => ({
      id,
      type,
      filesIds,
      status: 'ACTIVE' as const,
      categories: [],
      mandatory: true,
      assetFileName: id,
      productKeyGlobs: [],
    });
    const staticResources = {
      getResourceUrl: () => Promise.resolve(address),
      getJsonResourceContent: () => Promise.resolve({ width: 40, height: 20 }),
    };
    TestBed.configureTestingModule({
      providers: [
        providePhotos(),
        { provide: StaticResourceService, useValue: staticResources },
        { provide: GalleryApi, useValue: { changes$: NEVER } },
      ],
    });
    TestBed.inject(OnDemandBundlesPersistor).updateStateForInitialResourceDownload({
      bundles: [
        bundleOf('clipart', 'Clipart', 'preview', 'facts', 'clipart'),
        bundleOf('drawn', 'Background', 'preview', 'size', 'svg'),
        bundleOf('painted', 'Background', 'preview', 'size', 'png'),
      ],
      files: Object.entries(files).map(([id, type]) => ({
        id,
        type,
        url: '',
        size: 1,
        version: 1,
        mimeType: '',
      })),
      categories: [],
    });
  }

  const background = (bundleId: string): BackgroundResource => ({
    id: 'background',
    type: ResourceType.BACKGROUND_RESOURCE,
    bundleId,
    position: 'Full',
    originalSize: { width: 40, height: 20 },
  });
  const clipart: ClipartResource = {
    id: 'clipart',
    type: ResourceType.CLIPART_RESOURCE,
    bundleId: 'clipart',
    customColors: [],
  };

  it.each([
    ['a clipart at the size of its frame', clipart, [100, 100], [onScreen, onScreen]],
    [
      'a drawn background as large as needed',
      background('drawn'),
      [40, 20],
      [2 * onScreen, onScreen],
    ],
    ['a painted background as it is', background('painted'), [40, 20], [40, 20]],
  ])('show %s', async (_what, image, original, drawn) => {
    start();
    const imagePlacement = ImagePlacement.forFullImage(dimensions);
    const request = { image, dimensions, imagePlacement, filters: [] };
    const shown = await TestBed.inject(ImageService).loadThumbnail(request);
    const { originalDimensions, thumbnailDimensions, cropRectangle } = shown;
    expect([originalDimensions.width, originalDimensions.height]).toEqual(original);
    expect([thumbnailDimensions.width, thumbnailDimensions.height]).toEqual(drawn);
    expect(cropRectangle.bottomRight).toEqual({ x: original[0], y: original[1] });
  });

  it.each([
    ['drawn', 2 * onScreen],
    ['painted', 40],
  ])('come as a bitmap of what is %s', async (bundleId, width) => {
    start();
    const service = TestBed.inject(BackgroundResourceImageService);
    const bitmap = await service.getBackgroundBitmap(dimensions, bundleId);
    expect(bitmap.width).toBe(width);
    bitmap.close();
  });
});
