import { TestBed } from '@angular/core/testing';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { type Size, size } from '@/core/geometry/geometry';
import { IDENTITY_MATRIX } from '@/core/geometry/matrix';
import { MM, PPI, PX } from '@/core/geometry/units';
import { ImagePlacement } from '@/model/image-placement';
import { PhotoFormatType } from '@/model/photo-formats';
import { newPhoto, newPhotoEntry } from '@/photos/testing/photo-fixture';
import type { ProductSpecification } from '../model/product-specification';
import { buildSinglePhoto, SinglePhotoFactory, totalQuantityOf } from '../model/single-photo';
import { isResolutionTooLow } from '../validation/print-resolution';
import { SinglePhotoLibraryActions } from './single-photo-library-actions';
import { SinglePhotoLibraryQuery } from './single-photo-library-query';

const ideal: ProductSpecification = {
  type: 'product',
  key: 'PRINT',
  variantKey: 'PRINT_ideal',
  productType: 'photos',
  paperFormat: '10x15',
  printFormat: PhotoFormatType.IDEAL,
  printFinish: 'gloss',
  minimumResolution: PPI(100),
  width: { from: MM(130), to: MM(150) },
  height: MM(100),
};
const classic = { ...ideal, variantKey: 'PRINT_classic', printFormat: PhotoFormatType.CLASSIC };

function newPrint(
  id: string,
  groupId = -1,
  productSpecification = ideal,
  photo: Size = size(1500, 1000),
) {
  const exif = { width: PX(photo.width), height: PX(photo.height) };
  const entry = newPhotoEntry(id, { exif, structureData: { groupId } });
  return SinglePhotoFactory.create({ id, photo: entry, productSpecification });
}

const actions = () => TestBed.inject(SinglePhotoLibraryActions);
const query = () => TestBed.inject(SinglePhotoLibraryQuery);
const shown = () =>
  query()
    .filteredPhotos()
    .map(({ id }) => id);
const quantities = () =>
  query()
    .allSinglePhotos()
    .map(({ quantity }) => quantity);

describe('the prints of an order', () => {
  beforeEach(() =>
    actions().addSinglePhotos([newPrint('lake', 7), newPrint('shore', 7), newPrint('town')]),
  );

  it('are all seen that are ordered, and of the others one of each kind', () => {
    actions().updateQuantity('lake', 0);
    expect(shown()).toEqual(['shore', 'town']);
    actions().updateQuantity('shore', 0);
    expect(shown()).toEqual(['lake', 'town']);
    actions().updateQuantity('town', 0);
    actions().updateAllPhotosQuantities(2);
    expect(shown()).toEqual(['lake', 'shore', 'town']);
    expect(totalQuantityOf(query().filteredPhotos())).toBe(6);
  });

  it('get one quantity for all only where they are ordered', () => {
    actions().updateSelectionState('town', false);
    actions().updateAllPhotosQuantities(2);
    expect(quantities()).toEqual([2, 2, 1]);
    actions().updateQuantity('town', 0);
    actions().updateSelectionState('town', true);
    expect(quantities()).toEqual([2, 2, 1]);
  });

  it('come back after a common 0 without those that were left out before', () => {
    actions().updateSelectionState('town', false);
    for (const quantity of [0, 0, 2]) actions().updateAllPhotosQuantities(quantity);
    expect(quantities()).toEqual([2, 2, 1]);
    expect(totalQuantityOf(query().selectedSinglePhotos())).toBe(4);
  });

  it('all come back once another one was ordered after a common 0', () => {
    actions().updateSelectionState('town', false);
    actions().updateAllPhotosQuantities(0);
    actions().updateSelectionState('town', true);
    actions().updateSelectionState('town', false);
    actions().updateAllPhotosQuantities(1);
    expect(totalQuantityOf(query().selectedSinglePhotos())).toBe(3);
  });

  it('are joined by new photos in the format of most of them', () => {
    actions().addLoadedPhotos({ photos: [newPhoto('new')], errors: [] });
    const added = query().allSinglePhotos().at(-1);
    expect(added).toMatchObject({ quantity: 1, productSpecification: ideal });
    expect(added?.photo.selected).toBe(true);
  });

  it('stand beside their copies, which can be changed alone', () => {
    actions().duplicateSinglePhoto('lake');
    const [lake, copy] = query().allSinglePhotos();
    expect(copy?.photo.resource.originalPath).toBe(lake?.photo.resource.originalPath);
    expect(copy?.photo.resource.id).not.toBe(lake?.photo.resource.id);
    actions().updateQuantity(copy?.id ?? '', 5);
    expect(quantities()).toEqual([1, 5, 1, 1]);
  });
});

describe('a print', () => {
  it.each([
    { paper: 'ideal', specification: ideal, photo: size(1400, 1000), printed: [140, 100] },
    { paper: 'ideal', specification: ideal, photo: size(1000, 1400), printed: [100, 140] },
    { paper: 'ideal', specification: ideal, photo: size(1000, 1000), printed: [150, 100] },
    { paper: 'ideal', specification: ideal, photo: size(2000, 1000), printed: [150, 100] },
    { paper: 'classic', specification: classic, photo: size(1400, 1000), printed: [150, 100] },
    { paper: 'classic', specification: classic, photo: size(1000, 1400), printed: [100, 150] },
  ])('on $paper paper of $photo is $printed', ({ specification, photo, printed }) => {
    const print = buildSinglePhoto(newPrint('any', -1, specification, photo));
    const { width, height } = SinglePhotoFactory.getProducedDimensionsRotated(print);
    expect([Math.round(width), Math.round(height)]).toEqual(printed);
  });

  it('keeps the shape of classic paper in the library', () => {
    actions().addSinglePhotos([newPrint('wide', -1, classic, size(2000, 1000))]);
    const [print] = query().allSinglePhotos();
    expect(print?.photo.imagePlacement.frameAspectRatio.value).toBe(1.5);
  });

  it('has no white edge when a photo was cut for another paper', () => {
    const print = newPrint('edge', -1, classic, size(3000, 2000));
    const imagePlacement = new ImagePlacement({
      ...print.photo.imagePlacement,
      frameAspectRatio: new AspectRatio(1),
      imageTransformation: { ...IDENTITY_MATRIX, e: 500 },
    });
    actions().addSinglePhotos([{ ...print, photo: { ...print.photo, imagePlacement } }]);
    const cut = query().allSinglePhotos()[0]?.photo.imagePlacement;
    expect(cut?.frameAspectRatio.value).toBe(1.5);
    expect(cut?.imageTransformation).toEqual(IDENTITY_MATRIX);
  });

  it.each([
    { photo: size(591, 394), isTooLow: false },
    { photo: size(588, 392), isTooLow: true },
  ])('of $photo is too coarse: $isTooLow', ({ photo, isTooLow }) => {
    expect(isResolutionTooLow(buildSinglePhoto(newPrint('any', -1, ideal, photo)))).toBe(isTooLow);
  });
});
