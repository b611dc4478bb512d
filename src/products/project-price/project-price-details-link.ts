import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { priceFromPriceLines } from '@/model/valid-prices';
import { LvCurrencyPipe } from '@/ui/pipes/currency';
import { PortalService } from '@/ui/portal/portal-service';
import {
  type FontSize,
  PriceRegularAndPromotionComponent,
} from '../prices/price-regular-and-promotion';
import { ProjectPriceDetailsDialog } from './project-price-details-dialog';
import type { ProjectPriceDetails } from './project-price-details-service';

/** What a project costs in all. Its label opens the details. */
@Component({
  selector: 'lv-project-price-details-link',
  imports: [LvCurrencyPipe, PriceRegularAndPromotionComponent, TranslatePipe],
  template: `
    <lv-price-regular-and-promotion
      [productPrice]="projectPrice()"
      [mainFontSize]="mainFontSize()"
      [secondaryFontSize]="secondaryFontSize()"
      [fontWeight]="fontWeight()"
    >
      <button
        type="button"
        lv-button-unstyled
        [class]="mainFontSize()"
        [attr.aria-label]="
          ('COMMON.TOTAL' | translate) +
          ': ' +
          (projectPrice().promotionPrice ?? projectPrice().price | lvCurrency)
        "
        (click)="showDetails()"
      >
        {{ 'COMMON.TOTAL' | translate }}:
      </button>
    </lv-price-regular-and-promotion>
  `,
  styles: `
    lv-price-regular-and-promotion {
      justify-content: end;
    }

    button {
      /* Room for a finger without pushing the lines apart. */
      margin-block: -12px;
      padding-block: 12px;
      font-weight: inherit;
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }

    .small {
      font-size: 0.8125rem;
    }
  `,
})
export class ProjectPriceDetailsLink {
  private readonly portalService = inject(PortalService);

  readonly projectPriceDetails = input.required<ProjectPriceDetails>();
  readonly productGroupName = input.required<string>();
  readonly mainFontSize = input<FontSize>('small');
  readonly secondaryFontSize = input<FontSize>('small');
  readonly fontWeight = input<'regular' | 'bold'>('regular');

  protected readonly projectPrice = computed(() => priceFromPriceLines(this.projectPriceDetails()));

  protected showDetails(): Promise<void> {
    return this.portalService.openDialog(ProjectPriceDetailsDialog, {
      projectPriceDetails: this.projectPriceDetails(),
      productGroupName: this.productGroupName(),
    });
  }
}
