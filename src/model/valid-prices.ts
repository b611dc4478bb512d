import { ProductDataException } from '@/core/errors';
import { isDefined } from '@/core/values';

interface Validity {
  readonly validFrom: Date;
  /** Absent for a price without an end. */
  readonly validTo?: Date | undefined;
}

export interface PriceInfo extends Validity {
  readonly price: number;
  /** The reduced price while a promotion runs. */
  readonly promotionPrice?: number | undefined;
  /** "PIECE", "SET" or a unit that only the shop knows so far. */
  readonly priceUnit: string;
  /** A reference price, already written out, that the law wants beside a promotion. */
  readonly formattedOmnibusPrice?: string | undefined;
}

export interface ProductPrice {
  readonly productKey: string;
  readonly prices: readonly PriceInfo[];
}

export interface FormattedPrice extends PriceInfo {
  /** Whether the amount is the lowest of several variants. */
  readonly isStartingPrice: boolean;
}

interface PriceLine extends Validity {
  readonly priceUnit: string;
}

export interface PriceTotals {
  readonly totalPrice: number;
  readonly totalPromotionPrice?: number | undefined;
  readonly priceLines: readonly PriceLine[];
}

/** The price in effect; a running promotion goes first. */
export function firstValidPrice(product: ProductPrice): PriceInfo {
  const valid = withValidPrices(product).prices;
  const price = valid.find(({ promotionPrice }) => isDefined(promotionPrice)) ?? valid[0];
  if (!price) throw new ProductDataException(`No prices found for product ${product.productKey}`);
  return price;
}

export function withValidPrices<Product extends ProductPrice>(product: Product): Product {
  const now = new Date();
  return { ...product, prices: product.prices.filter((price) => isValidAt(now, price)) };
}

/** The totals of several price lines hold only while all of them do. */
export function priceFromPriceLines(totals: PriceTotals): FormattedPrice {
  const lines = totals.priceLines;
  const ends = lines.flatMap(({ validTo }) => (validTo ? [validTo.getTime()] : []));
  const starts = lines.map(({ validFrom }) => validFrom.getTime());
  return {
    price: totals.totalPrice,
    promotionPrice: totals.totalPromotionPrice,
    validFrom: starts.length > 0 ? new Date(Math.max(...starts)) : new Date(),
    validTo: ends.length > 0 ? new Date(Math.min(...ends)) : undefined,
    isStartingPrice: false,
    priceUnit: lines[0]?.priceUnit ?? 'PIECE',
  };
}

export function isValidAt(date: Date, { validFrom, validTo }: Validity): boolean {
  const now = toSeconds(date);
  return toSeconds(validFrom) <= now && (!validTo || now <= toSeconds(validTo));
}

function toSeconds(date: Date): number {
  return Math.round(date.getTime() / 1000);
}
