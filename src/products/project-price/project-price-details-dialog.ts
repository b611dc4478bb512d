import { Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isDefined } from '@/core/values';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { IllustrationPercentagePromotion } from '@/ui/illustrations/signs';
import { LvCurrencyPipe } from '@/ui/pipes/currency';
import { LvDateTime } from '@/ui/pipes/date-time';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PriceTermsComponent } from '../prices/price-terms';
import { LvPriceLineQuantity } from './price-line-quantity';
import type { ProjectPriceDetails, ProjectPriceLine } from './project-price-details-service';

export interface ProjectPriceDetailsInput {
  readonly projectPriceDetails: ProjectPriceDetails;
  /** The title. */
  readonly productGroupName: string;
}

/** Shows what a project's price is made of. */
@Component({
  selector: 'lv-project-price-details',
  imports: [
    DialogShell,
    IllustrationPercentagePromotion,
    LvCurrencyPipe,
    LvDateTime,
    LvPriceLineQuantity,
    PriceTermsComponent,
    TranslatePipe,
  ],
  templateUrl: './project-price-details-dialog.html',
  styleUrl: './project-price-details-dialog.css',
})
export class ProjectPriceDetailsDialog extends PortalOverlay<ProjectPriceDetailsInput> {
  /** When the promotions end. Those that end together share a footnote. */
  protected readonly footnotes = computed(() => {
    const { priceLines } = this.overlayInputData.projectPriceDetails;
    return [...new Set(priceLines.map(promotionEndOf).filter(isDefined))];
  });

  override onDeviceBack(): void {
    this.close();
  }

  protected footnoteNumberOf(line: ProjectPriceLine): number {
    return this.footnotes().indexOf(promotionEndOf(line) ?? NaN) + 1;
  }
}

function promotionEndOf({ promotionPrice, validTo }: ProjectPriceLine): number | undefined {
  return isDefined(promotionPrice) ? validTo?.getTime() : undefined;
}
