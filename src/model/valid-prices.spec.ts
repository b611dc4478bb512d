import { ProductDataException } from '@/core/errors';
import { firstValidPrice, priceFromPriceLines, type PriceInfo } from './valid-prices';

const noon = new Date(2026, 4, 1, 12);
const at = (milliseconds: number) => new Date(noon.getTime() + milliseconds);
const DAY = 24 * 60 * 60 * 1000;

beforeEach(() => {
  vi.useFakeTimers({ now: at(450) });
});
afterEach(() => {
  vi.useRealTimers();
});

const price = (fields: Partial<PriceInfo>): PriceInfo => ({
  price: 20,
  validFrom: at(-DAY),
  priceUnit: 'PIECE',
  ...fields,
});

const valid = (...prices: PriceInfo[]) => firstValidPrice({ productKey: 'book', prices });

it('prefers a promotion that runs to the price before it in the list', () => {
  const usual = price({});
  const promotion = price({ promotionPrice: 15 });
  const tomorrow = price({ promotionPrice: 10, validFrom: at(DAY) });
  expect(valid(usual, promotion, tomorrow)).toBe(promotion);
  expect(valid(tomorrow, usual)).toBe(usual);
});

it('compares whole seconds', () => {
  const ending = price({ validTo: at(400) });
  expect(valid(ending)).toBe(ending);
  expect(() => valid(price({ validTo: at(-1000) }))).toThrow(
    new ProductDataException('No prices found for product book'),
  );
});

it('lets a total hold while all its lines do', () => {
  const total = priceFromPriceLines({
    totalPrice: 30,
    priceLines: [
      { validFrom: at(-DAY), priceUnit: 'SET' },
      { validFrom: at(0), validTo: at(DAY), priceUnit: 'PIECE' },
      { validFrom: at(-2 * DAY), validTo: at(2 * DAY), priceUnit: 'PIECE' },
    ],
  });
  expect(total).toMatchObject({ validFrom: at(0), validTo: at(DAY), priceUnit: 'SET' });
});
