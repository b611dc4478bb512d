import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isDefined } from '@/core/values';
import type { FormattedPrice } from '@/model/valid-prices';
import { IllustrationPercentagePromotion } from '@/ui/illustrations/signs';
import { LvCurrencyPipe } from '@/ui/pipes/currency';
import { LvDateTime } from '@/ui/pipes/date-time';

export type FontSize = 'very-small' | 'small' | 'medium';

/** One price in a single row; a promotion stands in the regular price's place. */
@Component({
  selector: 'lv-price-regular-and-promotion',
  imports: [IllustrationPercentagePromotion, LvCurrencyPipe, LvDateTime, TranslatePipe],
  templateUrl: './price-regular-and-promotion.html',
  styleUrl: './price-regular-and-promotion.css',
  host: { '[class.bold]': "fontWeight() === 'bold'" },
})
export class PriceRegularAndPromotionComponent {
  readonly productPrice = input.required<FormattedPrice>();
  /** Puts a plus sign before amounts that come on top of another price. */
  readonly signedDisplay = input(false);
  readonly mainFontSize = input<FontSize>('small');
  readonly secondaryFontSize = input<FontSize>('small');
  readonly fontWeight = input<'regular' | 'bold'>('regular');
  readonly showShippingDetails = input(false);

  protected readonly isPromoted = computed(() => isDefined(this.productPrice().promotionPrice));
  protected readonly amount = computed(
    () => this.productPrice().promotionPrice ?? this.productPrice().price,
  );
}
