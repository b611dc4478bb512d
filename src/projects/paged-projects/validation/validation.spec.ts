import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import type { CenterRect } from '@/core/geometry/geometry';
import { MM, PX } from '@/core/geometry/units';
import { Logger } from '@/core/logger/logger';
import { ResourceType } from '@/core/resource-kinds';
import { valueOf$ } from '@/core/state/value-observable';
import type { ImagePlacement } from '@/model/image-placement';
import { WarningKind, WarningType } from '@/model/project-warnings';
import type { PageLayout } from '@/model/project/layout';
import type { PlaceableResource } from '@/model/project/library';
import { type FrontendProject, newPhotoBookProject } from '@/model/project/project';
import { ImageService } from '@/photos/images/image-service';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import type { ContentLayout } from '@/products/catalogue/page-geometry';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { ProjectQuery } from '../../contracts/project-query';
import { GenericBookProjectValidationQuery } from './generic-book-project-validation-query';
import { GenericBookProjectValidationService } from './generic-book-project-validation-service';

const halves = [0, 210].map((x) => ({ region: { x, y: 0, width: 210, height: 300 } }));
const contentLayouts = [
  { designRegions: [{ id: 'cover', renderRegions: halves.slice(0, 1) }] },
  { designRegions: [{ id: 'spread', renderRegions: halves }] },
] as unknown as readonly ContentLayout[];
const product = newProductData(newProduct('BOOK', { minimumResolution: '300' }, { type: 'book' }), {
  contentLayouts,
});

const at = (centerX: number, width = 10): CenterRect<MM> =>
  ({ centerX, centerY: 100, width, height: 10 }) as CenterRect<MM>;

const page = (
  id: string,
  ...items: readonly (readonly [string, CenterRect<MM>])[]
): PageLayout => ({
  id,
  resources: items.map(([placeableResourceId, placement]) => ({ placeableResourceId, placement })),
  layoutRegionSetId: '',
  backgroundColors: ['#fff'],
});

const missing = new Set<string>();
const imagesExist = async (photos: readonly { readonly id: string }[]) =>
  photos.flatMap(({ id }) => {
    const warning = WarningType.IMAGE_NOT_FOUND;
    return missing.has(id) ? [{ type: WarningKind.Resource, warning, resourceId: id }] : [];
  });

const photos = ['a', 'b', 'c'].map((id) => newPhotoEntry(id));

async function validate(
  pages: readonly PageLayout[],
  library: readonly PlaceableResource[] = photos,
  used = product,
) {
  TestBed.configureTestingModule({
    providers: [{ provide: ImageService, useValue: { imagesExist } }],
  });
  const layout = { pages, staticResources: [] };
  const runtimeErrors = [WarningType.INVALID_IMAGE, WarningType.MONOCHROME_IMAGE].map(
    (warning) => ({ type: WarningKind.Resource as const, warning, resourceId: 'photo-c' }),
  );
  const warnings = await TestBed.inject(GenericBookProjectValidationService).validateProjectLayout(
    { layout, library },
    used,
    runtimeErrors,
  );
  return warnings.map((warning) => {
    const subject =
      'pageIndex' in warning
        ? warning.pageIndex
        : 'placeableResourceId' in warning && warning.placeableResourceId;
    return `${WarningType[warning.warning]} ${subject}`;
  });
}

beforeEach(() => missing.clear());

it.each([
  ['cover', [], true],
  ['cover', [at(500)], false],
  ['spread', [at(100), at(209.5)], false],
  ['spread', [at(100), at(150)], true],
])('a %s with photos in the middle of %j shows an empty part: %s', async (id, places, isEmpty) => {
  const items = places.map((place, index) => [photos[index]?.id ?? '', place] as const);
  expect(await validate([page(id, ...items)])).toEqual(isEmpty ? ['EMPTY_PAGE 0'] : []);
});

it.each([
  { width: 3000, scale: 1, isTooSmall: false },
  { width: 2999, scale: 1, isTooSmall: true },
  { width: 3000, scale: -1, isTooSmall: false },
  { width: 4000, scale: 1.5, isTooSmall: true },
])('a photo needs the pixels of what is seen of it: %j', async ({ width, scale, isTooSmall }) => {
  const photo = newPhotoEntry('a', { exif: { width: PX(width) } });
  const imagePlacement = {
    ...photo.imagePlacement,
    scaleX: scale,
    scaleY: scale,
  } as ImagePlacement;
  const warnings = await validate(
    [page('cover', ['a', at(100, 254)])],
    [{ ...photo, imagePlacement }],
  );
  expect(warnings).toEqual(isTooSmall ? ['RESOLUTION_TOO_LOW a'] : []);
});

it.each([
  { text: 'SEA', isRaisedPrint: true, isTooSmall: false },
  { text: 'OUR FAMILY HOLIDAYS BY THE SEA', isRaisedPrint: true, isTooSmall: true },
  { text: 'OUR FAMILY HOLIDAYS BY THE SEA', isRaisedPrint: false, isTooSmall: false },
])('raised print needs letters of its smallest size: %j', async ({ isTooSmall, ...title }) => {
  const [photo] = photos;
  if (!photo) return expect.unreachable();
  const look = { fontColor: '#000000', fontFamily: 'serif' };
  const type = ResourceType.SIMPLE_TEXT_RESOURCE as const;
  const entry = { ...photo, id: 'title', resource: { id: 'text', type, ...look, ...title } };
  const addOns = [
    { type: 'RaisedPrintAddOn', options: [{ productKey: 'GOLD', type: '', minFontSize: 30 }] },
  ];
  const cover = page('cover', ['a', at(100)], ['title', { ...at(100, 150), height: MM(30) }]);
  const warnings = await validate([cover], [photo, entry], { ...product, addOns });
  expect(warnings).toEqual(isTooSmall ? ['RAISED_PRINT_UNSUPPORTED_FONT_SIZE title'] : []);
});

it('warnings come in the order of the pages, once for each place', async () => {
  missing.add('photo-b');
  const pages = [
    page('cover', ['a', at(100)]),
    page('spread', ['c', at(100)], ['b', at(300)]),
    page('cover', ['c', at(100)], ['a', at(100)]),
  ];
  expect(await validate(pages)).toEqual([
    'IMAGE_NOT_FOUND b',
    'INVALID_IMAGE c',
    'MONOCHROME_IMAGE c',
    'INVALID_IMAGE c',
    'MONOCHROME_IMAGE c',
  ]);
});

it('the warnings of the open book follow it, also after a check that failed', async () => {
  const bookWith = (pages: readonly PageLayout[]) => ({
    ...newPhotoBookProject('BOOK', []),
    layout: { pages, staticResources: [] },
    library: photos,
  });
  const open = new BehaviorSubject<FrontendProject | undefined>(bookWith([page('unknown')]));
  TestBed.configureTestingModule({
    providers: [
      { provide: ImageService, useValue: { imagesExist } },
      { provide: ProjectQuery, useValue: { project$: valueOf$(open) } },
      { provide: ProductDataRepository, useValue: { getProduct: async () => product } },
    ],
  });
  const query = TestBed.inject(GenericBookProjectValidationQuery);
  const failed = vi.spyOn(TestBed.inject(Logger), 'error');
  await vi.waitFor(() => expect(failed).toHaveBeenCalledOnce());
  missing.add('photo-a');
  open.next(bookWith([page('cover', ['a', at(100)])]));
  await vi.waitFor(() => expect(query.placedResourceValidationWarnings().has('a')).toBe(true));
  open.next(undefined);
  await vi.waitFor(() => expect(query.projectValidationWarnings()).toEqual([]));
});
