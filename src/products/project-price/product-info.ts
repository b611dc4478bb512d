import { Component, input } from '@angular/core';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { IsDisplay } from '@/ui/display/is-display';
import { ProjectPriceDetailsLink } from './project-price-details-link';
import type { ProjectPriceDetails } from './project-price-details-service';

export interface ProductInfo {
  readonly productName: string;
  readonly projectPriceDetails: ProjectPriceDetails;
}

/** The product and the price of a project, for the bars of its screens. */
@Component({
  selector: 'lv-product-info',
  imports: [IsDisplay, ProjectPriceDetailsLink, Tooltip, VerticalDivider],
  template: `
    @if (productInfo(); as info) {
      <lv-tooltip [text]="info.productName">
        <span class="name">{{ info.productName }}</span>
      </lv-tooltip>
      <lv-vertical-divider *lvIsDisplay="'desktop'" />
      <lv-project-price-details-link
        [projectPriceDetails]="info.projectPriceDetails"
        [productGroupName]="info.productName"
        mainFontSize="medium"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
    }

    lv-project-price-details-link {
      flex: none;
    }

    .name {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 3;
    }
  `,
})
export class ProductInfoComponent {
  readonly productInfo = input<ProductInfo>();
}
