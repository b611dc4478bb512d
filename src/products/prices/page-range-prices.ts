import { ProductDataException } from '@/core/errors';
import { isDefined } from '@/core/values';
import { type FormattedPrice, type PriceInfo, type ProductPrice } from '@/model/valid-prices';

/** The price of a book from one number of pages to another. */
export interface GroupedProductPrice extends FormattedPrice {
  readonly pagesStart: number;
  readonly pagesEnd: number;
  readonly startOfNextPriceAfterPromotion?: Date;
  /** The number of the footnote that says how long the promotion runs. */
  readonly additionalInfoReferenceNumber?: number;
}

/** All its prices are valid now, and there is at least one. */
export interface VariantPrices extends ProductPrice {
  readonly pageCount: number;
}

interface VariantPrice {
  readonly pageCount: number;
  readonly current: PriceInfo;
  /** The one that starts after the current price; else the current one itself. */
  readonly next: PriceInfo;
}

/** Neighbouring page counts share a range while they share their promotion. */
export function pageRangePrices(variants: readonly VariantPrices[]): GroupedProductPrice[] {
  const ranges: GroupedProductPrice[] = [];
  for (const variant of variants.toSorted((a, b) => a.pageCount - b.pageCount)) {
    const price = priceOf(variant);
    const range = ranges.at(-1);
    if (price && range && belongsTo(range, price)) ranges.splice(-1, 1, join(range, price));
    else if (price) ranges.push(newRange(price));
  }
  return withFootnoteNumbers(ranges);
}

/** The least that a book costs. */
export function startingPriceOf(
  productKey: string,
  ranges: readonly GroupedProductPrice[],
): FormattedPrice {
  const cheapest = smallest(ranges, ({ price }) => price);
  if (!cheapest) throw new ProductDataException(`No prices found for product ${productKey}`);
  const { price, validFrom, validTo, priceUnit, formattedOmnibusPrice } = cheapest;
  const promotions = ranges.map(({ promotionPrice }) => promotionPrice).filter(isDefined);
  const promotionPrice = smallest(promotions, (amount) => amount);
  return {
    price,
    // A larger book on promotion may still cost more than the smallest one without.
    promotionPrice:
      isDefined(promotionPrice) && promotionPrice < price ? promotionPrice : undefined,
    validFrom,
    validTo,
    priceUnit,
    formattedOmnibusPrice,
    isStartingPrice: ranges.length > 1 || cheapest.isStartingPrice,
  };
}

/** Among equals the first one. */
function smallest<T>(list: readonly T[], amountOf: (value: T) => number): T | undefined {
  return list.toSorted((a, b) => amountOf(a) - amountOf(b))[0];
}

function priceOf({ pageCount, prices }: VariantPrices): VariantPrice | undefined {
  const now = Date.now();
  const latestFirst = prices.toSorted((a, b) => b.validFrom.getTime() - a.validFrom.getTime());
  const index = latestFirst.findIndex(({ validFrom }) => validFrom.getTime() <= now);
  const current = latestFirst[Math.max(index, 0)];
  return current && { pageCount, current, next: latestFirst[index - 1] ?? current };
}

function belongsTo(range: GroupedProductPrice, { current, next }: VariantPrice): boolean {
  const isPromoted = isDefined(range.promotionPrice);
  if (isPromoted !== isDefined(current.promotionPrice)) return false;
  return (
    !isPromoted || range.startOfNextPriceAfterPromotion?.getTime() === next.validFrom.getTime()
  );
}

function newRange({ pageCount, current, next }: VariantPrice): GroupedProductPrice {
  return {
    ...current,
    pagesStart: pageCount,
    pagesEnd: pageCount,
    isStartingPrice: false,
    startOfNextPriceAfterPromotion: next.validFrom,
  };
}

function join(
  range: GroupedProductPrice,
  { pageCount, current }: VariantPrice,
): GroupedProductPrice {
  const { price, promotionPrice, formattedOmnibusPrice } =
    current.price < range.price ? current : range;
  const { validFrom, validTo, priceUnit } = current;
  return {
    ...range,
    price,
    promotionPrice,
    formattedOmnibusPrice,
    validFrom,
    validTo,
    priceUnit,
    pagesEnd: pageCount,
    isStartingPrice: range.isStartingPrice || current.price !== range.price,
  };
}

function withFootnoteNumbers(ranges: readonly GroupedProductPrice[]): GroupedProductPrice[] {
  let lastNumber = 0;
  return ranges.map((range) =>
    isDefined(range.promotionPrice) && range.validTo
      ? { ...range, additionalInfoReferenceNumber: ++lastNumber }
      : range,
  );
}
