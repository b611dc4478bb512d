import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FormattedPrice } from '@/model/valid-prices';
import { IllustrationPercentagePromotion } from '@/ui/illustrations/signs';
import { LvDateTime } from '@/ui/pipes/date-time';
import { PriceBlock } from './price-block';
import { PriceTermsComponent } from './price-terms';
import type { ProductPriceRanges } from './product-price-calculator';
import { footnotesOfPrice, footnotesOfRanges } from './promotion-footnotes';

interface PriceRow {
  readonly price: FormattedPrice;
  /** Absent for a single price, which names its unit instead. */
  readonly pages?: string;
  readonly footnoteNumber?: number;
}

const UNIT_TEXTS: Readonly<Record<string, string>> = {
  PIECE: 'PRODUCTS.PER_PIECE',
  SET: 'PRODUCTS.PER_SET',
};

/** All prices of a product, with the terms and the promotions' small print. */
@Component({
  selector: 'lv-price-information',
  imports: [
    IllustrationPercentagePromotion,
    LvDateTime,
    PriceBlock,
    PriceTermsComponent,
    TranslatePipe,
  ],
  templateUrl: './price-information.html',
  styleUrl: './price-information.css',
})
export class PriceInformationComponent {
  readonly productPrice = input<ProductPriceRanges>();

  protected readonly unitTexts = UNIT_TEXTS;
  protected readonly information = computed(() => {
    const price = this.productPrice();
    return price && informationOf(price);
  });
}

function informationOf(prices: ProductPriceRanges) {
  if (!isList(prices)) {
    const row: PriceRow = { price: prices };
    return { rows: [row], footnotes: footnotesOfPrice(prices) };
  }
  const { displayFootnoteNumber, footnotes } = footnotesOfRanges(prices);
  const rows = prices.map((price): PriceRow => {
    const { pagesStart, pagesEnd, additionalInfoReferenceNumber } = price;
    const footnoteNumber = displayFootnoteNumber ? additionalInfoReferenceNumber : undefined;
    const pages = pagesStart === pagesEnd ? `${pagesStart}` : `${pagesStart}–${pagesEnd}`;
    return { price, pages, footnoteNumber };
  });
  return { rows, footnotes };
}

function isList(prices: ProductPriceRanges): prices is Exclude<ProductPriceRanges, FormattedPrice> {
  return Array.isArray(prices);
}
