import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { Degree, MM, PX } from '@/core/geometry/units';
import { Logger } from '@/core/logger/logger';
import { listToMapById } from '@/core/util/collections';
import { BorderType, ImagePlacement } from '@/model/image-placement';
import type { PlaceableResource } from '@/model/project/library';
import { imagePropsOf } from '@/photos/images/image-props';
import { ImageProviders } from '@/photos/images/image-provider';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { StaticResourceService } from '@/resources/static-resource-service';
import type { OverviewPageLayout } from './overview-page-layout';
import { PageRenderer } from './page-renderer';

/** A spread of 200 by 100 with pages of one colour each, and its photos on 60 by 40. */
function spreadOf(entries: readonly PlaceableResource[], ids = entries.map(({ id }) => id)) {
  const region = { x: MM(0), y: MM(0), width: MM(200), height: MM(100) };
  const layoutRegions = [0, 100].map((x) => ({ layoutRegionId: 'page', x: MM(x), y: MM(0) }));
  const spread: OverviewPageLayout = {
    id: 'spread',
    contentLayoutType: 'PAGE',
    bounds: region,
    backgroundPageElements: [],
    foregroundPageElements: [],
    title: {},
    sectionMarkers: {},
    background: { left: '#00ff00', right: '#ffff00' },
    designRegions: [
      {
        id: 'spread',
        region,
        regionDistinctions: [
          {
            id: 'left',
            type: 'PartialRegion',
            position: 'Left',
            region: { ...region, width: MM(100) },
          },
        ],
        layoutRegionSets: [{ layoutId: 'page-regions', layoutRegions }],
        resources: listToMapById(entries),
        images: ids.map((placeableResourceId) => ({
          placeableResourceId,
          placement: { centerX: MM(50), centerY: MM(50), width: MM(60), height: MM(40) },
        })),
      },
    ],
  };
  return spread;
}

const bleed = { top: MM(0), left: MM(0), right: MM(0), bottom: MM(0) };
const layoutRegions = [
  { id: 'page', type: 'Page' as const, width: MM(100), height: MM(100), bleed },
];

function start() {
  const photos = new DrawnPhotos();
  const warn = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: ImageProviders, useValue: photos, multi: true },
      { provide: StaticResourceService, useValue: {} },
      { provide: Logger, useValue: { warn } },
    ],
  });
  return { photos, warn };
}

async function draw(spread: OverviewPageLayout) {
  const drawn = TestBed.inject(PageRenderer).open(spread, layoutRegions);
  await drawn.sharpen(4);
  const canvas = Object.assign(document.createElement('canvas'), { width: 800, height: 400 });
  const context = get2dContext(canvas);
  context.scale(4, 4);
  drawn.draw(context);
  drawn.free();
  const colorAt = (x: number, y: number) => [...context.getImageData(x, y, 1, 1).data.slice(0, 3)];
  return { canvas, colorAt };
}

const exif = { width: PX(1200), height: PX(800) };

it('shows a photo on its page as all other screens do', async () => {
  start();
  const photo = newPhotoEntry('photo', { exif });
  const imagePlacement = new ImagePlacement({
    ...photo.imagePlacement,
    imageTransformation: { a: -1.5, b: 0, c: 0, d: 1.5, e: 200, f: -90 },
    frameRotation: Degree(90),
    border: { type: BorderType.SIMPLE, width: 3, color: '#ffffff' },
  });
  const entry = { ...photo, imagePlacement };
  const { canvas } = await draw(spreadOf([entry]));

  const fixture = TestBed.createComponent(ImageLoadingComponent);
  fixture.componentRef.setInput('imageProps', imagePropsOf(entry));
  fixture.componentRef.setInput('borderSize', 3 / 60);
  const shown = document.body.appendChild(fixture.nativeElement as HTMLElement);
  shown.style.cssText = 'width: 160px; height: 240px';
  onTestFinished(() => fixture.destroy());
  await vi.waitFor(() => expect(shown.querySelector('img')?.complete).toBe(true));
  const screen = await page.screenshot({ element: shown, save: false });

  const small = get2dContext(
    Object.assign(document.createElement('canvas'), { width: 20, height: 60 }),
  );
  small.drawImage(canvas, 120, 80, 160, 240, 0, 0, 20, 30);
  small.drawImage(await loadImageElement(`data:image/png;base64,${screen}`), 0, 30, 20, 30);
  const [onPage, elsewhere] = [0, 30].map((top) => small.getImageData(0, top, 20, 30).data);
  const differences = onPage?.map((value, index) => Math.abs(value - (elsewhere?.[index] ?? 0)));
  expect(Math.max(...(differences ?? [255]))).toBeLessThan(10);
});

it('keeps the order of the layout, whichever picture comes first', async () => {
  const { photos, warn } = start();
  const [below, above] = ['below', 'above'].map((id) => newPhotoEntry(id, { exif }));
  const load = photos.loadThumbnail.bind(photos);
  photos.loadThumbnail = async (request) => {
    if (request.image.id === below?.resource.id) {
      await vi.waitFor(() => expect(photos.requests).toHaveLength(1));
    }
    return load(request);
  };
  const turned = above && {
    ...above,
    imagePlacement: new ImagePlacement({ ...above.imagePlacement, frameRotation: Degree(180) }),
  };
  const entries = [below, turned].filter((entry) => entry !== undefined);
  const { colorAt } = await draw(spreadOf(entries, ['below', 'missing', 'above']));
  // The photo is darkest in its upper left corner, which is now the lower right one.
  expect(Math.max(...colorAt(318, 278))).toBeLessThan(10);
  expect(colorAt(10, 10)).toEqual([0, 255, 0]);
  // Nobody prints the fold, which screens show here.
  expect(colorAt(398, 10)).toEqual([0, 255, 0]);
  expect(colorAt(402, 10)).toEqual([255, 255, 0]);
  expect(warn).toHaveBeenCalledWith(expect.anything(), 'image not found', 'missing');
});

it('asks again for a photo that could not be loaded', async () => {
  const { photos } = start();
  const spread = spreadOf([newPhotoEntry('photo', { exif })]);
  const drawn = TestBed.inject(PageRenderer).open(spread, layoutRegions);
  photos.failure = new Error('offline');
  await drawn.sharpen(4);
  photos.failure = undefined;
  await drawn.sharpen(4);
  await drawn.sharpen(4);
  expect(photos.requests).toHaveLength(2);
  drawn.free();
});
