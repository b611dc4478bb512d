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
  /** Days from today; the last day counts whole. */
  readonly from: number;
  readonly to: number;
}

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
const reduced = (eur: number, czk: number, from: number, to: number): Promotion => ({
  price: amount(eur, czk),
  from,
  to,
});

const offers: Readonly<Record<string, Offer>> = {
  PB_A4P_26: offer(34.9, 849),
  PB_A4P_50: offer(49.9, 1199),
  PB_A4P_98: offer(79.9, 1949),
  PB_A4L_24: offer(36.9, 899),
  PB_A4L_48: offer(52.9, 1279),
  PB_A4L_96: offer(84.9, 2049),
  SILK_A4P_26: offer(42.9, 1049),
  SILK_A4P_50: { price: amount(61.9, 1499), promotion: reduced(49.9, 1199, -5, 9) },
  SILK_A4P_98: { price: amount(97.9, 2379), promotion: reduced(79.9, 1949, -5, 9) },
  SILK_A4L_24: offer(44.9, 1089),
  SILK_A4L_48: offer(64.9, 1569),
  SILK_A4L_96: offer(102.9, 2499),
  PB_MINI_26: offer(14.9, 359),
  CAL_A4P: { price: amount(19.9, 479), promotion: reduced(15.9, 389, 7, 21) },
  CAL_A4L: offer(19.9, 479),
  CAL_SQ: offer(26.9, 649),
  ECAL_A4P: { price: amount(22.9, 549), promotion: reduced(17.9, 429, -2, 5) },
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
  PRINT_SQ: { price: amount(0.9, 21.9), unit: 'SET' },
  PRINT_SQ_classic: { price: amount(0.9, 21.9), unit: 'SET' },
  POSTER_A3: { price: amount(12.9, 319), promotion: reduced(9.9, 239, -30, -9) },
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
  const offered: PriceInfo = {
    ...regular,
    promotionPrice: promotion.price[currency],
    validFrom: dayFrom(now, promotion.from),
    validTo: dayFrom(now, promotion.to, true),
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
