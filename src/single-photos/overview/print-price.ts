import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ProjectPriceDetailsLink } from '@/products/project-price/project-price-details-link';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { SinglePhotoAttributesQuery } from '../attributes/single-photo-attributes-query';
import { SinglePhotoPriceQuery } from '../checkout/single-photo-price-query';
import { SinglePhotoProjectQuery } from '../project/single-photo-project-store';

/** What is ordered, how many of it, and for how much. */
@Component({
  selector: 'lv-single-photos-product-price-promotion',
  imports: [LvNumberThousandDividerPipe, ProjectPriceDetailsLink, TranslatePipe],
  template: `
    <span
      data-cy="print-count"
      [textContent]="
        productGroupName() +
        '&nbsp;(' +
        ((areSets() ? 'SINGLE_PHOTOS_OVERVIEW.NOF_SETS' : 'PRE_SELECTION.MANUAL.NOF_FILTERED_IMGS')
          | translate: { nof_images: priceQuery.totalQuantity() | lvNumberThousandDivider }) +
        ')'
      "
    ></span>
    @if (priceQuery.priceDetails(); as details) {
      <lv-project-price-details-link
        [projectPriceDetails]="details"
        [productGroupName]="productGroupName()"
        [mainFontSize]="fontSize()"
        [secondaryFontSize]="fontSize()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
    }

    lv-project-price-details-link {
      flex: none;
    }
  `,
})
export class PrintPrice {
  private readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly areSets = inject(SinglePhotoAttributesQuery).areSets;
  protected readonly priceQuery = inject(SinglePhotoPriceQuery);
  protected readonly productGroupName = inject(SinglePhotoProjectQuery).productGroupName;
  protected readonly fontSize = computed(() => (this.isDesktop() ? 'medium' : 'small'));
}
