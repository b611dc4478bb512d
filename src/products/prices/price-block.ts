import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FormattedPrice } from '@/model/valid-prices';
import { IllustrationPercentagePromotion } from '@/ui/illustrations/signs';
import { LvCurrencyPipe } from '@/ui/pipes/currency';

/** A price and, during a promotion, the list price that it takes the place of. */
@Component({
  selector: 'lv-price-block',
  imports: [IllustrationPercentagePromotion, LvCurrencyPipe, TranslatePipe],
  template: `
    @let from = price().isStartingPrice ? ('COMMON.PRICE_FROM' | translate) + ' ' : '';
    @if (price().promotionPrice; as promotionPrice) {
      <span class="list-price">
        <s [textContent]="from + (price().price | lvCurrency)"></s>
        <small>{{ 'COMMON.LIST_PRICE' | translate }}</small>
      </span>
      <span class="amount promotion">
        <span [textContent]="from + (promotionPrice | lvCurrency)"></span>
        <lv-illustration-percentage-promotion />
      </span>
    } @else {
      <span class="amount" [textContent]="from + (price().price | lvCurrency)"></span>
    }
    <ng-content />
  `,
  styles: `
    :host {
      --icon-width: 1.125rem;
      --icon-height: 1.125rem;

      display: inline-flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-2);
      align-items: center;
      justify-content: end;
      justify-items: end;
      font-variant-numeric: tabular-nums;
    }

    .list-price {
      display: grid;
      justify-items: inherit;
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
      line-height: var(--leading-tight);
    }

    small {
      font-size: var(--text-xs);
    }

    .amount {
      font-weight: var(--weight-bold);
    }

    .promotion {
      display: inline-flex;
      gap: var(--space-2);
      align-items: center;
      color: var(--color-promotion);
      white-space: nowrap;
    }
  `,
})
export class PriceBlock {
  readonly price = input.required<FormattedPrice>();
}
