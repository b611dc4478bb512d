import type { ProductType } from '@/model/project/project-kinds';
import { newProduct, newProductData, newVariant } from '../testing/catalogue-fixture';
import type { ContentArea, ContentLayout, ContentLayoutLabels } from './page-geometry';
import { pageLabelsOf } from './page-labels';
import {
  firstPageSide,
  FirstPageSide,
  layoutStyleResizeFactor,
  maxImagesPerPageAI,
  maxNumberOfImages,
  maxRecommendedNumberOfPhotos,
  minimumResolution,
  minRecommendedNumberOfPhotos,
} from './product-attributes';
import {
  nextVariantByPages,
  pageCountDifference,
  previousVariantByPages,
  productDisplayName,
  variantWithPageCount,
} from './product-variants';

describe('limits of a product', () => {
  it.each([
    { read: maxNumberOfImages, key: 'maxNumberOfImages', value: '900', result: 900 },
    { read: maxNumberOfImages, key: 'other', value: '1', result: 2500 },
    { read: maxImagesPerPageAI, key: 'maxImagesPerPageAI', value: ' 9 photos', result: 9 },
    { read: maxImagesPerPageAI, key: 'maxImagesPerPageAI', value: 'nine', result: 14 },
    { read: layoutStyleResizeFactor, key: 'layoutStyleResizeFactor', value: '0.6', result: 0.6 },
    { read: layoutStyleResizeFactor, key: 'other', value: '0.6', result: 1 },
    { read: minimumResolution, key: 'other', value: '1', result: undefined },
    { read: firstPageSide, key: 'firstPage', value: 'right', result: FirstPageSide.RIGHT },
    { read: firstPageSide, key: 'firstPage', value: 'RIGHT', result: FirstPageSide.LEFT },
  ])('reads $key "$value" as $result', ({ read, key, value, result }) => {
    expect(read(newProduct('P', { [key]: value }))).toBe(result);
  });

  it.each<{ type: ProductType; attributes: Record<string, number>; range: number[] }>([
    { type: 'book', attributes: {}, range: [30, 2000] },
    { type: 'book', attributes: { maxNumberOfImages: 100 }, range: [30, 100] },
    { type: 'photos', attributes: {}, range: [0, Infinity] },
    { type: 'calendar', attributes: { pages: 13, maxImagesPerPageManual: 4 }, range: [13, 49] },
    { type: 'calendar', attributes: { pages: 13 }, range: [13, 169] },
    { type: 'pageBased', attributes: { maxRecommendedNumberOfPhotos: 8 }, range: [0, 8] },
  ])('recommends $range photos for a $type', ({ type, attributes, range }) => {
    const product = newProduct('P', attributes, { type });
    expect([minRecommendedNumberOfPhotos(product), maxRecommendedNumberOfPhotos(product)]).toEqual(
      range,
    );
  });
});

describe('variants by their pages', () => {
  const productVariants = [96, 24, 48].map((pages) => newVariant(`V${pages}`, { pages }));
  const book = newProductData(newProduct('BOOK'), { productVariants });

  it('lead from one size to the next', () => {
    expect(nextVariantByPages(book, 'V24')).toEqual({ productVariantKey: 'V48', pageCount: 48 });
    expect(nextVariantByPages(book, 'V96')).toBeUndefined();
    expect(nextVariantByPages(book, 'unknown')?.pageCount).toBe(24);
    expect(previousVariantByPages(book, 'V96')?.pageCount).toBe(48);
    expect(previousVariantByPages(book, 'V24')).toBeUndefined();
    expect(previousVariantByPages(book, 'unknown')).toBeUndefined();
    expect(variantWithPageCount(book, 96)?.productVariantKey).toBe('V96');
    expect(pageCountDifference(book, 'V96', 'V24')).toBe(72);
    expect(pageCountDifference(book, 'V96', undefined)).toBeUndefined();
  });

  it('are named by their title, their name or the product, in this order', () => {
    const product = { displayInfo: { name: 'Book', subName: 'matte' } };
    const named = (displayInfo: { name: string; subName?: string; variantTitle?: string }) =>
      productDisplayName({ displayInfo }, product);
    expect(named({ name: 'Small', variantTitle: 'Small book' })).toBe('Small book');
    expect(named({ name: 'Small', subName: '24 pages' })).toBe('Small, 24 pages');
    expect(named({ name: '' })).toBe('Book, matte');
    expect(productDisplayName(undefined, { displayInfo: { name: 'Book' } })).toBe('Book');
  });
});

describe('page labels', () => {
  const layout = (id: string, contentLayoutLabels?: ContentLayoutLabels) =>
    ({ id, contentLayoutLabels }) as ContentLayout;
  const areas = (...layouts: readonly string[]) =>
    layouts.map((contentLayout) => ({ name: contentLayout, contentLayout }) as ContentArea);

  it('number the inner pages through, the left one first', () => {
    const contentLayouts = [
      layout('cover', { type: 'TWO_PAGE', left: 'BACK_COVER', right: 'FRONT_COVER' }),
      layout('first', { type: 'CENTER', label: 'PAGE' }),
      layout('double', { type: 'TWO_PAGE', left: 'PAGE', right: 'PAGE' }),
      layout('bare'),
    ];
    const labelled = pageLabelsOf(areas('cover', 'first', 'double', 'bare'), { contentLayouts });
    expect(labelled.map(({ pageLabels }) => pageLabels)).toEqual([
      { left: 'BACK_COVER', right: 'FRONT_COVER' },
      { center: 'PAGE', centerInnerPageNumber: 1 },
      { left: 'PAGE', leftInnerPageNumber: 2, right: 'PAGE', rightInnerPageNumber: 3 },
      {},
    ]);
  });

  it('need a layout for every page', () => {
    expect(() => pageLabelsOf(areas('gone'), { contentLayouts: [] })).toThrow(/corrupted/);
    expect(() => pageLabelsOf([], { contentLayouts: [] })).toThrow(/corrupted/);
  });
});
