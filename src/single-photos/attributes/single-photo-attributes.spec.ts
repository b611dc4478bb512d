import { TestBed } from '@angular/core/testing';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { roundTo } from '@/core/geometry/geometry';
import { IDENTITY_MATRIX } from '@/core/geometry/matrix';
import { MM } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { ImagePlacement, type ImagePlacementFields } from '@/model/image-placement';
import { PhotoFormatType } from '@/model/photo-formats';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import {
  newAttribute,
  newCatalogue,
  newCategory,
  newGroup,
  newProduct,
  newProductData,
  newVariant,
} from '@/products/testing/catalogue-fixture';
import { startProducts } from '@/products/testing/start-products';
import { ToastService } from '@/ui/toast/toast-service';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { findProductVariant, ProductSpecificationFactory } from '../model/product-specification';
import { SinglePhotoFactory } from '../model/single-photo';
import { newSinglePhotoProjectInfo } from '../model/single-photo-project';
import { SinglePhotoProjectPersistor } from '../project/single-photo-project-store';
import { SinglePhotoAttributesActions } from './single-photo-attributes-actions';
import { SinglePhotoAttributesQuery } from './single-photo-attributes-query';

function newPrintProduct(paperFormat: string, printFinish: string, status: 'Active' | 'Inactive') {
  const key = `${paperFormat}-${printFinish}`;
  const contentArea = { width: { from: MM(150), to: MM(150) }, height: MM(100) };
  const productVariants = Object.values(PhotoFormatType).map((printCutType) => ({
    ...newVariant(`${key}-${printCutType}`, { printCutType }),
    contentArea,
  }));
  const metadata = newProduct(key, { paperFormat, printFinish }, { type: 'photos', status });
  return newProductData(metadata, { productVariants });
}

const small = newPrintProduct('10x15', 'gloss', 'Active');
const matt = newPrintProduct('10x15', 'matt', 'Active');
const large = newPrintProduct('13x18', 'gloss', 'Active');
const soldOut = newPrintProduct('13x18', 'matt', 'Inactive');
const onlyGlossy = newPrintProduct('20x30', 'gloss', 'Active');
const products = [small, matt, large, soldOut, onlyGlossy];
const group = newGroup(
  'PRINTS',
  products.map(({ key }) => key),
  [
    newAttribute('paperFormat', ['10x15', '13x18', '20x30']),
    newAttribute('printFinish', ['gloss', 'matt']),
  ],
);

const displayMessage = vi.fn();
const keys = () =>
  TestBed.inject(SinglePhotoLibraryQuery)
    .all()
    .map(({ productSpecification }) => productSpecification.key);

const choose = (attributeKey: string, value: string) =>
  TestBed.inject(SinglePhotoAttributesQuery)
    .selectableAttributes()
    .filter(({ attribute }) => attribute.key === attributeKey)
    .map((entry) => ({ ...entry, selectedValue: { value, title: value } }));

const changeAll = (attributeKey: string, value: string): Promise<boolean> =>
  TestBed.inject(SinglePhotoAttributesActions).updateCurrentProjectAttributes({
    attributes: choose(attributeKey, value),
  });

const rootCategory = newCategory('Root', [], [newCategory('Prints', ['PRINTS'])]);
const catalogue = newCatalogue({ products, productGroups: [group], rootCategory });

it('offers the formats of all products that can be read', async () => {
  await startProducts({ catalogue, productData: [small] });
  TestBed.inject(SinglePhotoProjectPersistor).setCurrentProject(newSinglePhotoProjectInfo(group));
  const { selectablePhotoFormats } = TestBed.inject(SinglePhotoAttributesQuery);
  await vi.waitFor(() => expect(selectablePhotoFormats()).not.toEqual([]));
});

describe('one format for all prints', () => {
  beforeEach(async () => {
    await startProducts({
      catalogue,
      productData: products,
      providers: [{ provide: ToastService, useValue: { displayMessage } }],
    });
    TestBed.inject(SinglePhotoProjectPersistor).setCurrentProject(newSinglePhotoProjectInfo(group));
    const prints = [small, matt].map((product) => {
      const variant = findProductVariant(product, PhotoFormatType.IDEAL);
      if (!variant) throw new Error('The print has no ideal variant');
      const productSpecification = ProductSpecificationFactory.fromProduct(product, variant);
      return SinglePhotoFactory.create({ photo: newPhotoEntry(product.key), productSpecification });
    });
    TestBed.inject(SinglePhotoLibraryActions).addSinglePhotos(prints);
  });

  it('leaves all else as each print has it', async () => {
    expect(await changeAll('printFinish', 'gloss')).toBe(true);
    expect(keys()).toEqual([small.key, small.key]);
    expect(await changeAll('paperFormat', '13x18')).toBe(true);
    expect(keys()).toEqual([large.key, large.key]);
  });

  it('takes another surface where a size has only that', async () => {
    await changeAll('printFinish', 'matt');
    const query = TestBed.inject(SinglePhotoAttributesQuery);
    const [size] = choose('paperFormat', '20x30');
    assertDefined(size);
    const attributes = query.selectableAttributesAfter([size, ...choose('printFinish', 'matt')]);
    expect(attributes.map(({ selectedValue }) => selectedValue.value)).toEqual(['20x30', 'gloss']);
    await TestBed.inject(SinglePhotoAttributesActions).updateCurrentProjectAttributes({
      attributes,
    });
    expect(keys()).toEqual([onlyGlossy.key, onlyGlossy.key]);
    expect(displayMessage).not.toHaveBeenCalled();
  });

  it('changes all that are sold so, and says how many are not', async () => {
    const [first] = TestBed.inject(SinglePhotoLibraryQuery).all();
    assertDefined(first);
    const attributes = choose('paperFormat', '20x30');
    const actions = TestBed.inject(SinglePhotoAttributesActions);
    await actions.updateAttributes([first.id], { attributes });
    await changeAll('printFinish', 'gloss');
    expect(keys()).toEqual([onlyGlossy.key, small.key]);
    const chosen = TestBed.inject(SinglePhotoAttributesQuery).selectableAttributesAfter(
      choose('printFinish', 'matt'),
    );
    expect(chosen.map(({ selectedValue }) => selectedValue.value)).toEqual([
      'NO_SELECTION',
      'matt',
    ]);
    await actions.updateCurrentProjectAttributes({ attributes: chosen });
    expect(keys()).toEqual([onlyGlossy.key, matt.key]);
    expect(displayMessage).toHaveBeenCalledOnce();
  });

  it('keeps what was cut by hand', async () => {
    const prints = () => TestBed.inject(SinglePhotoLibraryQuery).all();
    const changeCut = (format: PhotoFormatType) =>
      TestBed.inject(SinglePhotoAttributesActions).updateCurrentProjectAttributes({ format });
    const cut = (index: number, changed: Partial<ImagePlacementFields>) => {
      const print = prints()[index];
      assertDefined(print);
      const imagePlacement = new ImagePlacement({ ...print.photo.imagePlacement, ...changed });
      const photo = { ...print.photo, imagePlacement };
      TestBed.inject(SinglePhotoLibraryActions).updatePlaceablePhoto(print.id, photo);
    };
    const look = () =>
      prints().map(({ photo: { imagePlacement } }) => {
        const { frameAspectRatio, scaleX, offsetX } = imagePlacement;
        return [roundTo(frameAspectRatio.value, 2), scaleX, offsetX];
      });

    await changeCut(PhotoFormatType.CLASSIC);
    cut(0, { imageTransformation: { ...IDENTITY_MATRIX, a: 2, d: 2, e: 300 } });
    await changeCut(PhotoFormatType.IDEAL);
    expect(look()).toEqual([
      [1.33, 2, 300],
      [1.33, 1, 0],
    ]);
    cut(1, { frameAspectRatio: new AspectRatio(0.75) });
    await changeCut(PhotoFormatType.CLASSIC);
    expect(look()).toEqual([
      [1.5, 2, 300],
      [0.67, 1, 0],
    ]);
  });

  it('offers no surface that is sold out in the size chosen before', () => {
    const surfacesFor = (size: string) =>
      TestBed.inject(SinglePhotoAttributesQuery)
        .selectableAttributesAfter(choose('paperFormat', size))
        .at(-1)
        ?.availableValues.map(({ value }) => value);
    expect(surfacesFor('10x15')).toEqual(['gloss', 'matt']);
    expect(surfacesFor('13x18')).toEqual(['gloss']);
  });

  it('changes nothing if one that is ordered would be sold out, and says which', async () => {
    expect(await changeAll('paperFormat', '13x18')).toBe(false);
    expect(keys()).toEqual([small.key, matt.key]);
    expect(displayMessage).toHaveBeenCalledOnce();
  });

  it('leaves a print as it is that is not ordered and would be sold out', async () => {
    const [, unwanted] = TestBed.inject(SinglePhotoLibraryQuery).all();
    assertDefined(unwanted);
    TestBed.inject(SinglePhotoLibraryActions).updatePlaceablePhoto(unwanted.id, {
      ...unwanted.photo,
      selected: false,
    });
    expect(await changeAll('paperFormat', '13x18')).toBe(true);
    expect(keys()).toEqual([large.key, matt.key]);
  });
});
