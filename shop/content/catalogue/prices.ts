import { differenceInCalendarDays } from 'date-fns';
import type { Tenant } from '../../content-types.ts';
import { localeOf } from '../language.ts';

interface Amount {
  readonly eur: number;
  readonly czk: number;
}

interface Offer {
  readonly price: Amount;
  readonly promotion?: Promotion;
  readonly unit?: 'PIECE' | 'SET';
}

interface Promotion {
  readonly price: Amount;
  readonly turn: number;
}

/**
 * Promotions take turns of two weeks, so that one is always running. Before each of them its product
 * had its usual price for more than thirty days, which is therefore the lowest of that time.
 */
const turnDays = 14;
const roundDays = 4 * turnDays;

interface PriceInfo {
  readonly price: number;
  readonly promotionPrice?: number;
  readonly validFrom: string;
  readonly validTo?: string;
  readonly priceUnit: 'PIECE' | 'SET';
  readonly formattedOmnibusPrice?: string;
}

interface ProductPrice {
  readonly productKey: string;
  readonly prices: readonly PriceInfo[];
}

const amount = (eur: number, czk: number): Amount => ({ eur, czk });
const offer = (eur: number, czk: number): Offer => ({ price: amount(eur, czk) });
const reduced = (eur: number, czk: number, turn: number): Promotion => ({
  price: amount(eur, czk),
  turn,
});

/** A book's price from its smallest number of pages on, in steps of eight pages. */
function bookOffers(
  productKey: string,
  firstPages: number,
  steps: readonly Offer[],
): Readonly<Record<string, Offer>> {
  return Object.fromEntries(
    steps.map((step, index) => [`${productKey}_${firstPages + 8 * index}`, step]),
  );
}

const silkOffer = (eur: number, czk: number, reducedEur: number, reducedCzk: number): Offer => ({
  price: amount(eur, czk),
  promotion: reduced(reducedEur, reducedCzk, 0),
});

const offers: Readonly<Record<string, Offer>> = {
  ...bookOffers('PB_A4P', 26, [
    offer(34.9, 849),
    offer(39.9, 969),
    offer(44.9, 1079),
    offer(49.9, 1199),
    offer(54.9, 1329),
    offer(59.9, 1449),
    offer(64.9, 1579),
    offer(69.9, 1699),
    offer(74.9, 1829),
    offer(79.9, 1949),
  ]),
  ...bookOffers('PB_A4L', 24, [
    offer(36.9, 899),
    offer(41.9, 1019),
    offer(47.9, 1149),
    offer(52.9, 1279),
    offer(57.9, 1409),
    offer(63.9, 1529),
    offer(68.9, 1659),
    offer(73.9, 1789),
    offer(79.9, 1919),
    offer(84.9, 2049),
  ]),
  ...bookOffers('SILK_A4P', 26, [
    offer(42.9, 1049),
    silkOffer(48.9, 1199, 44.9, 1099),
    silkOffer(55.9, 1349, 47.9, 1149),
    silkOffer(61.9, 1499, 49.9, 1199),
    silkOffer(67.9, 1649, 54.9, 1329),
    silkOffer(73.9, 1799, 59.9, 1449),
    silkOffer(79.9, 1939, 64.9, 1579),
    silkOffer(85.9, 2089, 69.9, 1699),
    silkOffer(91.9, 2239, 74.9, 1829),
    silkOffer(97.9, 2379, 79.9, 1949),
  ]),
  ...bookOffers('SILK_A4L', 24, [
    offer(44.9, 1089),
    offer(51.9, 1249),
    offer(57.9, 1409),
    offer(64.9, 1569),
    offer(70.9, 1719),
    offer(77.9, 1879),
    offer(83.9, 2029),
    offer(89.9, 2189),
    offer(96.9, 2339),
    offer(102.9, 2499),
  ]),
  PB_MINI_26: offer(14.9, 359),
  CAL_A4P: offer(19.9, 479),
  CAL_A4L: offer(19.9, 479),
  CAL_SQ: { price: amount(26.9, 649), promotion: reduced(21.9, 529, 1) },
  ECAL_A4P: { price: amount(22.9, 549), promotion: reduced(17.9, 429, 2) },
  PRINT_10_GLOSS: offer(0.15, 3.9),
  PRINT_10_GLOSS_ideal: offer(0.15, 3.9),
  PRINT_10_GLOSS_classic: offer(0.15, 3.9),
  PRINT_10_MATT: offer(0.17, 4.4),
  PRINT_10_MATT_ideal: offer(0.17, 4.4),
  PRINT_10_MATT_classic: offer(0.17, 4.4),
  PRINT_13_GLOSS: offer(0.32, 7.9),
  PRINT_13_GLOSS_ideal: offer(0.32, 7.9),
  PRINT_13_GLOSS_classic: offer(0.32, 7.9),
  PRINT_13_MATT: offer(0.35, 8.5),
  PRINT_13_MATT_ideal: offer(0.35, 8.5),
  PRINT_13_MATT_classic: offer(0.35, 8.5),
  PRINT_SQ: { price: amount(0.59, 14.9), unit: 'SET' },
  PRINT_SQ_classic: { price: amount(0.59, 14.9), unit: 'SET' },
  POSTER_A3: { price: amount(12.9, 319), promotion: reduced(9.9, 239, 3) },
  POSTER_A2: offer(18.9, 459),
  POSTCARD_A6: offer(1.9, 45),
  CARD_FOLD: offer(2.9, 69),
  RAISED_GOLD: offer(9.9, 239),
  RAISED_SILVER: offer(9.9, 239),
  RAISED_COPPER: offer(9.9, 239),
  RAISED_GOLD_WIDE: offer(10.9, 269),
  RAISED_GOLD_CALENDAR: offer(6.9, 169),
};

const currencyOf: Readonly<Record<Tenant, keyof Amount>> = {
  AT: 'eur',
  DE: 'eur',
  CZ: 'czk',
  SK: 'eur',
};

function dayFrom(now: Date, days: number, endOfDay = false): string {
  const time = endOfDay ? ([23, 59, 59] as const) : ([0, 0, 0] as const);
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate() + days];
  return new Date(year, month, day, ...time).toISOString();
}

/** Days from today to the turn's first one, which is in the past for two weeks after its end. */
function startOf({ turn }: Promotion, now: Date): number {
  const today = differenceInCalendarDays(now, new Date(2026, 0, 5));
  const since = (today - turn * turnDays) % roundDays;
  return since < 2 * turnDays ? -since : roundDays - since;
}

/** Written like the prices beside it: Austrians would put the symbol first. */
function formattedPrice(tenant: Tenant, value: number): string {
  const amount = new Intl.NumberFormat(localeOf[tenant].replace('_', '-'), {
    minimumFractionDigits: 2,
  }).format(value);
  return `${amount}\u00a0${currencyOf[tenant] === 'czk' ? 'Kč' : '€'}`;
}

function priceInfos(tenant: Tenant, now: Date, { price, promotion, unit }: Offer): PriceInfo[] {
  const currency = currencyOf[tenant];
  const regular: PriceInfo = {
    price: price[currency],
    validFrom: dayFrom(now, -400),
    priceUnit: unit ?? 'PIECE',
  };
  if (!promotion) return [regular];
  const start = startOf(promotion, now);
  const offered: PriceInfo = {
    ...regular,
    promotionPrice: promotion.price[currency],
    validFrom: dayFrom(now, start),
    validTo: dayFrom(now, start + turnDays - 1, true),
    formattedOmnibusPrice: formattedPrice(tenant, price[currency]),
  };
  return [regular, offered];
}

/** The tenant's price list; promotions run, begin and have ended relative to today. */
export function priceList(
  tenant: Tenant,
  now: Date,
): { readonly products: readonly ProductPrice[] } {
  return {
    products: Object.entries(offers).map(([productKey, entry]) => ({
      productKey,
      prices: priceInfos(tenant, now, entry),
    })),
  };
}
