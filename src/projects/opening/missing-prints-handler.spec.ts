import { TestBed } from '@angular/core/testing';
import { MM } from '@/core/geometry/units';
import { isChangedByOpening } from '@/model/project/changed-by-opening';
import type { PhotosProjectModel, StoredPrint } from '@/model/project/stored-project';
import { newProduct, newProductData, newVariant } from '@/products/testing/catalogue-fixture';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { MissingProductDialog } from '@/ui/dialogs/project-error-dialogs';
import { ProjectDevice } from '../testing/project-device';
import { MissingPrintsHandler } from './missing-prints-handler';

const newPrintProduct = (key: string, status: 'Active' | 'Inactive' = 'Active') =>
  newProductData(newProduct(key, {}, { type: 'photos', status }), {
    productVariants: ['a', 'b', 'c'].map((cut) => newVariant(`${key}-${cut}`, {})),
  });

const paper = (from: number, to: number, height: number) => ({
  contentArea: { width: { from: MM(from), to: MM(to) }, height: MM(height) },
});
const glossy = newProductData(newProduct('GLOSSY', {}, { type: 'photos' }), {
  productVariants: [
    { ...newVariant('GLOSSY-cut', {}), ...paper(150, 150, 100) },
    { ...newVariant('GLOSSY-whole', {}), ...paper(130, 150, 100) },
  ],
});
/** What orders have noted of them. */
const SIZES: Partial<Record<string, readonly [number, number]>> = {
  'MATT-a': [100, 150],
  'GLOSSY-whole': [100, 150],
};

const products = [
  newPrintProduct('S'),
  newPrintProduct('L'),
  newPrintProduct('OUT', 'Inactive'),
  glossy,
];

let device: ProjectDevice;

beforeEach(async () => {
  device = new ProjectDevice({ products, providers: [] });
  await device.start();
});

/** Variants of products, those in brackets of prints that nobody orders. */
function newOrder(variants: string): PhotosProjectModel {
  const photos = variants.split(' ').map((variant) => {
    const productVariantKey = variant.replaceAll(/[()]/g, '');
    const isSelected = productVariantKey === variant;
    const [productKey = ''] = productVariantKey.split('-');
    const [height, width] = SIZES[productVariantKey] ?? [0, 0];
    return {
      productKey,
      productVariantKey,
      isSelected,
      resource: { isSelected },
      bounds: { x: 0, y: 0, width, height },
    } as StoredPrint;
  });
  return {
    type: 'photos',
    productKey: photos[0]?.productKey,
    photos,
  } as unknown as PhotosProjectModel;
}

const open = (variants: string) =>
  TestBed.inject(MissingPrintsHandler).replaceMissingProducts(newOrder(variants));

it.each([
  ['stays as it is', 'S-a (OUT-b)', 'S-a (OUT-b)', 'S'],
  ['loses nothing by a print that nobody orders', 'S-a (GONE-a)', 'S-a (S-a)', 'S'],
  ['keeps the size of its prints', '(MATT-a) S-a S-b', '(GLOSSY-whole) S-a S-b', 'S'],
  ['follows its most frequent product', '(GONE-a) L-a S-a L-b L-b', '(L-b) L-a S-a L-b L-b', 'L'],
  [
    'counts the cuts of a product together',
    '(S-old) L-a L-a S-a S-b S-c',
    '(S-a) L-a L-a S-a S-b S-c',
    'S',
  ],
  [
    'rather takes what can be ordered',
    '(GONE-a) OUT-a OUT-a OUT-a S-a',
    '(S-a) OUT-a OUT-a OUT-a S-a',
    'OUT',
  ],
  [
    'takes what is out for a while when nothing else is left',
    'OUT-a (GONE-a)',
    'OUT-a (OUT-a)',
    'OUT',
  ],
])('an order of prints %s', async (_, stored, opened, productKey) => {
  const order = await open(stored);
  expect(order).toEqual({ ...newOrder(opened), productKey });
  expect(order && isChangedByOpening(order)).toBe(false);
});

it('a print that is ordered changes only if its customer agrees, and then counts as changed', async () => {
  device.dialogs.expect(ConfirmDialogComponent, () => ConfirmDialogResult.CANCELLED);
  expect(await open('S-a GONE-a')).toBeUndefined();
  device.dialogs.expect(ConfirmDialogComponent, () => ConfirmDialogResult.CONFIRMED);
  const order = await open('S-a GONE-a');
  expect(order?.photos).toEqual(newOrder('S-a S-a').photos);
  expect(order && isChangedByOpening(order)).toBe(true);
});

it('an order whose paper is gone is made on other paper of the same size', async () => {
  device.dialogs.expect(ConfirmDialogComponent, () => ConfirmDialogResult.CONFIRMED);
  const order = await open('MATT-a MATT-a');
  expect(order?.photos.map(({ productVariantKey }) => productVariantKey)).toEqual([
    'GLOSSY-whole',
    'GLOSSY-whole',
  ]);
});

it.each([
  ['S-a (GONE-a)', true],
  ['MATT-a', true],
  ['GONE-a (GONE-b)', false],
])('the order %s can be made: %s', async (variants, canBeMade) => {
  const handler = TestBed.inject(MissingPrintsHandler);
  expect(await handler.canBeMade(newOrder(variants))).toBe(canBeMade);
});

it('an order can still be made whose products could not be read for want of a line', async () => {
  const resources = TestBed.inject(StaticResourceService);
  vi.spyOn(resources, 'getJsonResourceContent').mockRejectedValue(new Error('offline'));
  expect(await TestBed.inject(MissingPrintsHandler).canBeMade(newOrder('S-a'))).toBe(true);
});

it('an order stays closed when none of its products is left', async () => {
  device.dialogs.expect(MissingProductDialog, () => undefined);
  expect(await open('GONE-a (GONE-b)')).toBeUndefined();
});
