import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import type { FormattedPrice, PriceInfo, ProductPrice } from '@/model/valid-prices';
import {
  newAddOnOption,
  newCatalogue,
  newProduct,
  newProductData,
  newVariant,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import type { GroupedProductPrice } from './page-range-prices';
import { ProductPricePersistor } from './product-price-persistor';
import { AddOnProductPriceService, ProductPriceService } from './product-price-service';
import { footnotesOfRanges } from './promotion-footnotes';

const NOW = new Date('2027-03-10T12:00:00Z');
const day = (offset: number) => new Date(NOW.getTime() + offset * 86_400_000);

const price = (amount: number, more: Partial<PriceInfo> = {}): PriceInfo => ({
  price: amount,
  validFrom: day(-100),
  priceUnit: 'PIECE',
  ...more,
});
const promotion = (amount: number, promotionPrice: number, from = -2, to?: number) =>
  price(amount, { promotionPrice, validFrom: day(from), validTo: to === undefined ? to : day(to) });

const priceOf = (productKey: string, ...prices: readonly PriceInfo[]): ProductPrice => ({
  productKey,
  prices,
});

async function startWith(prices: readonly ProductPrice[]): Promise<ProductPriceService> {
  await startProducts({ catalogue: newCatalogue(), prices });
  return TestBed.inject(ProductPriceService);
}

async function startBook(pricesByPages: Readonly<Record<number, readonly PriceInfo[]>>) {
  const variants = Object.entries(pricesByPages);
  const service = await startWith(
    // The shop lists them in any order.
    variants.map(([pages, prices]) => priceOf(`V${pages}`, ...prices)).reverse(),
  );
  const productVariants = variants.map(([pages]) => newVariant(`V${pages}`, { pages }));
  const book = newProductData(newProduct('BOOK', {}, { type: 'book' }), { productVariants });
  return { service, book, ranges: () => service.getProductPriceRanges(book) };
}

const rangesOf = (ranges: unknown) =>
  (ranges as readonly GroupedProductPrice[]).map(
    ({ pagesStart, pagesEnd, price: regular, promotionPrice, isStartingPrice }) =>
      `${pagesStart}-${pagesEnd}: ${isStartingPrice ? 'from ' : ''}${promotionPrice ?? regular}`,
  );

beforeEach(() => {
  vi.useFakeTimers({ now: NOW, toFake: ['Date'] });
});
afterEach(() => {
  vi.useRealTimers();
});

describe('the price of one product', () => {
  const calendar = newProductData(newProduct('CAL'));

  it.each([
    { case: 'a running promotion', prices: [price(20), promotion(20, 15, -2, 3)], pays: 15 },
    { case: 'one that has ended', prices: [promotion(20, 15, -9, -2), price(20)], pays: 20 },
    { case: 'one to come', prices: [promotion(20, 15, 2, 9), price(20)], pays: 20 },
    { case: 'a free promotion', prices: [price(20), promotion(20, 0)], pays: 0 },
  ])('knows $case', async ({ prices, pays }) => {
    const service = await startWith([priceOf('CAL', ...prices)]);
    const result = service.getProductPrice(calendar);
    expect(result.promotionPrice ?? result.price).toBe(pays);
    expect(result.isStartingPrice).toBe(false);
  });

  it('drops a promotion that ends while the application runs', async () => {
    const service = await startWith([priceOf('CAL', price(20), promotion(20, 15, -2, 1))]);
    expect(service.getProductPrice(calendar).promotionPrice).toBe(15);
    vi.setSystemTime(day(1.1));
    expect(service.getProductPrice(calendar).promotionPrice).toBeUndefined();
  });

  it('changes on the screen when a promotion ends', async () => {
    vi.useFakeTimers({ now: NOW, toFake: ['Date', 'setInterval', 'clearInterval'] });
    const service = await startWith([priceOf('CAL', price(20), promotion(20, 15, -2, 1))]);
    const shown = computed(() => service.getProductPrice(calendar).promotionPrice);
    expect(shown()).toBe(15);
    vi.setSystemTime(day(1.1));
    vi.advanceTimersToNextTimer();
    expect(shown()).toBeUndefined();
  });

  it('is a failure for a product without one', async () => {
    const service = await startWith([priceOf('CAL', price(20, { validFrom: day(1) }))]);
    expect(() => service.getProductPrice(calendar)).toThrow('No prices found for product CAL');
    expect(() => service.getProductPrice(newVariant('GONE', {}))).toThrow(/defined/);
  });

  it('is read the same way for add-ons', async () => {
    await startWith([priceOf('GOLD', price(9.9))]);
    const service = TestBed.inject(AddOnProductPriceService);
    expect(service.getAddOnProductPrice(newAddOnOption('GOLD')).price).toBe(9.9);
  });

  it('has no end where the shop sends an empty one, and stands beside what cannot be read', async () => {
    const service = await startWith([]);
    const row = { price: 5, validFrom: day(-1).toISOString(), validTo: '', priceUnit: 'SET' };
    TestBed.inject(ProductPricePersistor).loadProductPriceData({
      products: [
        { productKey: 'BOOK', prices: 'on request' },
        { productKey: 'CAL', prices: [{ ...row, price: '4,50' }, row] },
      ],
    });
    vi.setSystemTime(day(5000));
    expect(service.getProductPrice(calendar)).toMatchObject({ price: 5, priceUnit: 'SET' });
  });
});

interface BookCase {
  readonly case: string;
  readonly prices: Readonly<Record<number, readonly PriceInfo[]>>;
  readonly ranges: readonly string[];
  readonly start: Partial<FormattedPrice>;
}

describe('the prices of a book', () => {
  it.each<BookCase>([
    {
      case: 'share a range without promotions',
      prices: { 24: [price(30)], 32: [price(30)], 40: [price(35)], 100: [price(35)] },
      ranges: ['24-100: from 30'],
      start: { price: 30, promotionPrice: undefined, isStartingPrice: true },
    },
    {
      case: 'are no starting price where all are equal',
      prices: { 24: [price(30)], 32: [price(30)] },
      ranges: ['24-32: 30'],
      start: { price: 30, promotionPrice: undefined, isStartingPrice: false },
    },
    {
      case: 'part where a promotion begins',
      prices: { 24: [price(30)], 32: [price(40), promotion(40, 25)] },
      ranges: ['24-24: 30', '32-32: 25'],
      start: { price: 30, promotionPrice: 25, isStartingPrice: true },
    },
    {
      case: 'part between promotions that started apart',
      prices: { 24: [promotion(30, 25, -3)], 32: [promotion(30, 25, -2)], 40: [promotion(32, 28)] },
      ranges: ['24-24: 25', '32-40: from 25'],
      start: { price: 30, promotionPrice: 25, isStartingPrice: true },
    },
    {
      case: 'start with the smallest book where promoted ones cost more',
      prices: { 24: [price(20)], 32: [price(30), promotion(30, 25)] },
      ranges: ['24-24: 20', '32-32: 25'],
      start: { price: 20, promotionPrice: undefined, isStartingPrice: true },
    },
    {
      case: 'leave out sizes that have no price now',
      prices: { 24: [price(20, { validFrom: day(3) })], 32: [price(30)] },
      ranges: ['32-32: 30'],
      start: { price: 30, promotionPrice: undefined, isStartingPrice: false },
    },
  ])('$case', async ({ prices, ranges, start }) => {
    const book = await startBook(prices);
    expect(rangesOf(book.ranges())).toEqual(ranges);
    expect(book.service.getProductPrice(book.book)).toMatchObject(start);
  });

  it('are a failure where no size has one', async () => {
    const { service, book } = await startBook({ 24: [] });
    expect(() => service.getProductPrice(book)).toThrow('No prices found for product BOOK');
  });
});

describe('the small print of promotions', () => {
  const end = new Date(2027, 2, 20, 23, 59);
  const range = (number: number, more: Partial<GroupedProductPrice> = {}): GroupedProductPrice => ({
    ...price(30, { promotionPrice: 20, validTo: new Date(end.getTime() + number * 1000) }),
    pagesStart: number,
    pagesEnd: number,
    isStartingPrice: false,
    additionalInfoReferenceNumber: number,
    ...more,
  });
  const regular = range(9, {
    promotionPrice: undefined,
    validTo: undefined,
    additionalInfoReferenceNumber: undefined,
  });

  it('is one for promotions that end in the same minute, with their lowest former price', () => {
    const ranges = ['1.049,00 €', '899,90 €', undefined].map((text, index) =>
      range(index + 1, { formattedOmnibusPrice: text }),
    );
    const { displayFootnoteNumber, footnotes } = footnotesOfRanges([regular, ...ranges]);
    expect(displayFootnoteNumber).toBe(false);
    expect(footnotes).toEqual([{ validTo: ranges[1]?.validTo, formattedOmnibusPrice: '899,90 €' }]);
  });

  it('is numbered for promotions that end apart', () => {
    const { displayFootnoteNumber, footnotes } = footnotesOfRanges([
      range(1),
      range(2, { validTo: day(30) }),
    ]);
    expect(displayFootnoteNumber).toBe(true);
    expect(footnotes.map(({ referenceNumber }) => referenceNumber)).toEqual([1, 2]);
  });

  it('needs no number for a single promotion', () => {
    const { displayFootnoteNumber, footnotes } = footnotesOfRanges([regular, range(1)]);
    expect(displayFootnoteNumber).toBe(false);
    expect(footnotes).toHaveLength(1);
    expect(footnotes[0]?.referenceNumber).toBeUndefined();
  });
});
