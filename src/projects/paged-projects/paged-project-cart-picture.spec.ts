import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { newBook } from '@/analysis/layout/testing/layout-products';
import { get2dContext } from '@/core/dom/canvas';
import { MM, PX } from '@/core/geometry/units';
import type { ProjectModel } from '@/model/project/stored-project';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { PageScreenshotFactory } from '@/rendering/pages/page-screenshots';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ProjectToFrontendMapperService } from '../mapping/project-to-frontend-mapper-service';
import { PagedProjectCartPicture } from './paged-project-cart-picture';

it('shows a book in the cart by its cover, with its own photos and colour', async () => {
  const product = newBook();
  const photo = newPhotoEntry('photo', { exif: { width: PX(1200), height: PX(800) } });
  const cover = {
    id: 'cover',
    resources: [
      {
        placeableResourceId: 'photo',
        placement: { centerX: MM(330), centerY: MM(150), width: MM(120), height: MM(80) },
      },
    ],
    layoutRegionSetId: 'page-regions',
    backgroundColors: ['#00ff00'],
  };
  const project = {
    layout: { pages: [cover] },
    library: [photo],
    productKey: product.key,
    selectedAddOns: [],
  };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ImageProviders, useValue: new DrawnPhotos(), multi: true },
      { provide: StaticResourceService, useValue: {} },
      {
        provide: ProjectToFrontendMapperService,
        useValue: { mapToFrontend: () => Promise.resolve({ project }) },
      },
      {
        provide: ProductDataRepository,
        useValue: {
          getProductData: () =>
            Promise.resolve({
              product: { ...product, contentAreas: product.productVariants[0]?.contentAreas },
              variants: new Map(),
            }),
        },
      },
    ],
  });
  const picture = await TestBed.inject(PagedProjectCartPicture).getPreviewImage({} as ProjectModel);
  const bitmap = await createImageBitmap(
    new Blob([picture?.data ?? ''], { type: picture?.mimeType }),
  );
  expect([bitmap.width, bitmap.height]).toEqual([420, 310]);
  const context = get2dContext(
    Object.assign(document.createElement('canvas'), { width: 420, height: 310 }),
  );
  context.drawImage(bitmap, 0, 0);
  const colorAt = (x: number, y: number) =>
    [...context.getImageData(x, y, 1, 1).data.slice(0, 3)].map((value) => Math.round(value / 64));
  expect(colorAt(20, 20)).toEqual([0, 4, 0]);
  // The lower right corner of the photo.
  expect(colorAt(386, 186)).toEqual([4, 0, 4]);
});

it('shows a raised title in the cart in the colour of its print', async () => {
  const options = [{ productKey: 'GOLD', type: 'RaisedPrintAddOn' }];
  const product = { ...newBook(), addOns: [{ type: 'RaisedPrintAddOn', options }] };
  const gold = newAddOnOption('GOLD', { color: '#b58d3d' });
  const title = { type: 'SimpleTextResource', fontColor: '#000000', isRaisedPrint: true };
  const library = [{ id: 'title', resource: title }];
  const project = { layout: {}, library, productKey: product.key, selectedAddOns: [gold] };
  const createScreenshot = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: PageScreenshotFactory, useValue: { createScreenshot } },
      {
        provide: ProjectToFrontendMapperService,
        useValue: { mapToFrontend: async () => ({ project }) },
      },
      { provide: ProductDataRepository, useValue: { getProductData: async () => ({ product }) } },
    ],
  });
  TestBed.inject(ProductAddOnOptionsActions).setup([gold]);
  await TestBed.inject(PagedProjectCartPicture).getPreviewImage({} as ProjectModel);
  expect(createScreenshot.mock.lastCall).toMatchObject([
    0,
    { library: [{ resource: { fontColor: '#b58d3d' } }] },
  ]);
});
