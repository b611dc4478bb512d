import { startOfMinute } from 'date-fns';
import { isDefined } from '@/core/values';
import type { FormattedPrice } from '@/model/valid-prices';
import type { GroupedProductPrice } from './page-range-prices';

/** How long a promotion runs, and the lowest price before it. */
export interface PromotionFootnote {
  readonly validTo: Date;
  readonly formattedOmnibusPrice?: string;
  /** Leads back to the price; absent where there is only one to mean. */
  readonly referenceNumber?: number;
}

export interface PageRangeFootnotes {
  readonly displayFootnoteNumber: boolean;
  readonly footnotes: readonly PromotionFootnote[];
}

export function footnotesOfPrice({
  promotionPrice,
  validTo,
  formattedOmnibusPrice,
}: FormattedPrice): PromotionFootnote[] {
  return promotionPrice && validTo ? [{ validTo, formattedOmnibusPrice }] : [];
}

/** Promotions that end together share one footnote. */
export function footnotesOfRanges(ranges: readonly GroupedProductPrice[]): PageRangeFootnotes {
  const promoted = ranges.filter(({ promotionPrice }) => isDefined(promotionPrice));
  const isMerged = endTogether(promoted);
  const displayFootnoteNumber = !isMerged && promoted.length > 1;
  const merged = isMerged ? mergedPromotionInfo(ranges) : undefined;
  if (merged) return { displayFootnoteNumber, footnotes: [merged] };
  const footnotes = ranges.flatMap((range) => {
    const { additionalInfoReferenceNumber: number, validTo, formattedOmnibusPrice } = range;
    if (!number || !validTo) return [];
    const referenceNumber = displayFootnoteNumber ? number : undefined;
    return [{ validTo, formattedOmnibusPrice, referenceNumber }];
  });
  return { displayFootnoteNumber, footnotes };
}

function endTogether(promoted: readonly GroupedProductPrice[]): boolean {
  const ends = promoted.map(({ validTo }) => validTo).filter(isDefined);
  const minutes = new Set(ends.map((end) => startOfMinute(end).getTime()));
  return ends.length > 1 && minutes.size === 1;
}

/** Speaks for the range with the lowest price before the promotion. */
function mergedPromotionInfo(
  ranges: readonly GroupedProductPrice[],
): PromotionFootnote | undefined {
  const amounts = ranges.map(({ formattedOmnibusPrice: text }) => text && digitsOf(text));
  const lowest = Math.min(...amounts.filter((amount) => typeof amount === 'number'));
  const { validTo, formattedOmnibusPrice } = ranges[amounts.indexOf(lowest)] ?? {};
  return validTo && { validTo, formattedOmnibusPrice };
}

/** Prices written in one way compare by their digits alone, whatever parts them. */
function digitsOf(price: string): number {
  return Number.parseInt(price.replace(/\D/g, ''), 10);
}
