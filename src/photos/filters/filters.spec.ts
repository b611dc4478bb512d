import { TestBed } from '@angular/core/testing';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { PX } from '@/core/geometry/units';
import { getRootLogger } from '@/core/logger/logger';
import type { ImageResourceData } from '@/core/resource-kinds';
import { setAppTenantAndLocale } from '@/core/tenant';
import type { ColorMatrix, ImageFilter } from '@/model/project/image-filter';
import { StaticResourceService } from '@/resources/static-resource-service';
import { applyImageFilters } from './apply-image-filters';
import {
  brightnessFilter,
  contrastFilter,
  filtersEqual,
  opacityFilter,
  saturationFilter,
} from './image-filters';
import { ImageFiltersDownloadHook, ImageFiltersQuery } from './predefined-image-filters';

const size = { width: PX(2), height: PX(2) };

function canvasOf(...color: readonly number[]) {
  const canvas = Object.assign(document.createElement('canvas'), size);
  const context = get2dContext(canvas);
  context.fillStyle = `rgb(${color.join(' ')})`;
  context.fillRect(0, 0, 2, 2);
  return canvas;
}

function thumbnailOf(imageRes: string): ImageResourceData {
  const cropRectangle = { topLeft: { x: PX(0), y: PX(0) }, bottomRight: { x: PX(2), y: PX(2) } };
  return {
    id: 'photo',
    originalName: 'photo.jpg',
    imageRes,
    originalDimensions: size,
    cropRectangle,
    thumbnailDimensions: size,
  };
}

async function colorOf({ imageRes }: ImageResourceData) {
  const canvas = Object.assign(document.createElement('canvas'), size);
  const context = get2dContext(canvas);
  context.drawImage(await loadImageElement(imageRes), 0, 0);
  return [...context.getImageData(0, 0, 1, 1).data];
}

const identity = saturationFilter(0).matrix;
const withoutBlue = identity.slice(0, 2) as unknown as ColorMatrix;

describe('filters', () => {
  it.each<[string, ImageFilter[], number[]]>([
    ['brighter', [brightnessFilter(0.5)], [140, 70, 0, 255]],
    ['as dark as it gets', [brightnessFilter(-1)], [20, 10, 0, 255]],
    ['with more contrast', [contrastFilter(0.5)], [71, 4, 0, 255]],
    ['grey', [saturationFilter(-1)], [50, 50, 50, 255]],
    ['grey and then brighter', [saturationFilter(-1), brightnessFilter(0.5)], [70, 70, 70, 255]],
    ['with a row missing', [{ type: 'ColorMatrix', matrix: withoutBlue }], [100, 50, 0, 255]],
    ['half transparent', [opacityFilter(0.5)], [100, 50, 0, 128]],
  ])('show a photo %s', async (_look, filters, color) => {
    const thumbnail = thumbnailOf(canvasOf(100, 50, 0).toDataURL());
    const shown = await colorOf(await applyImageFilters(thumbnail, filters));
    const differences = shown.map((channel, index) => Math.abs(channel - (color[index] ?? 0)));
    expect(Math.max(...differences), shown.join()).toBeLessThanOrEqual(1);
  });

  it('reach photos that are delivered as files of no kind', async () => {
    const jpeg = await (await fetch(canvasOf(100, 100, 100).toDataURL('image/jpeg'))).blob();
    const address = URL.createObjectURL(new Blob([jpeg], { type: 'binary/octet-stream' }));
    const thumbnail = await applyImageFilters(thumbnailOf(address), [brightnessFilter(0)]);
    URL.revokeObjectURL(address);
    expect(await colorOf(thumbnail)).toEqual([100, 100, 100, 255]);
  });

  it('fail with a photo that cannot be fetched, and are not needed without one', async () => {
    const lost = thumbnailOf('/nowhere.jpg');
    await expect(applyImageFilters(lost, [brightnessFilter(1)])).rejects.toThrow(
      /^failed to load image for filter /,
    );
    expect(await applyImageFilters(lost, [])).toBe(lost);
  });

  it('are equal when they do the same', () => {
    const unnamed: ImageFilter = { type: 'ColorMatrix', matrix: identity };
    expect(filtersEqual(saturationFilter(0), unnamed)).toBe(true);
    expect(filtersEqual(brightnessFilter(0.5), unnamed)).toBe(false);
    expect(filtersEqual(opacityFilter(1), unnamed)).toBe(false);
    expect(filtersEqual(opacityFilter(1), opacityFilter(1))).toBe(true);
  });
});

it('offers the looks of the shop, without those it cannot read', async () => {
  const looks = [{ id: 'SEPIA', matrix: identity }, { id: 'BROKEN' }];
  const getJsonResourceContent = vi.fn(() => Promise.resolve(looks));
  const error = vi.spyOn(getRootLogger(), 'error').mockImplementation(() => undefined);
  TestBed.configureTestingModule({
    providers: [{ provide: StaticResourceService, useValue: { getJsonResourceContent } }],
  });
  setAppTenantAndLocale('SK', 'sk_SK');
  await TestBed.inject(ImageFiltersDownloadHook).onPostResourceDownload();
  expect(getJsonResourceContent).toHaveBeenCalledWith('image-filters-SK');
  expect(TestBed.inject(ImageFiltersQuery).allFilters$.value).toEqual([looks[0]]);
  expect(error).toHaveBeenCalledOnce();
});
