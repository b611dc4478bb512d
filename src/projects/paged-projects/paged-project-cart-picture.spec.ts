import { TestBed } from '@angular/core/testing';
import { newBook } from '@/analysis/layout/testing/layout-products';
import { get2dContext } from '@/core/dom/canvas';
import { MM, PX } from '@/core/geometry/units';
import type { ProjectModel } from '@/model/project/stored-project';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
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
  const project = { layout: { pages: [cover] }, library: [photo], productKey: product.key };
  TestBed.configureTestingModule({
    providers: [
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
