import { Component, effect, ElementRef, inject, Injectable, input, signal } from '@angular/core';
import { priceFromPriceLines } from '@/model/valid-prices';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { IsDisplay } from '@/ui/display/is-display';
import { ProjectPriceDetailsLink } from './project-price-details-link';
import type { ProjectPriceDetails } from './project-price-details-service';

export interface ProductInfo {
  readonly productName: string;
  readonly projectPriceDetails: ProjectPriceDetails;
}

/** What a project cost when a screen last showed it. */
@Injectable({ providedIn: 'root' })
class SeenPrice {
  private projectId = '';
  private price = 0;

  /** Remembers the price, and says whether it has risen since. */
  hasRisen(projectId: string, price: number): boolean {
    const hasRisen = projectId === this.projectId && price > this.price;
    Object.assign(this, { projectId, price });
    return hasRisen;
  }
}

/** The product and the price of a project, for the bars of its screens. */
@Component({
  selector: 'lv-product-info',
  imports: [IsDisplay, ProjectPriceDetailsLink, Tooltip, VerticalDivider],
  template: `
    @if (productInfo(); as info) {
      <lv-tooltip [text]="info.productName">
        <span class="name" [textContent]="info.productName"></span>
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

    /* The end of a promotion would leave no room for the name. */
    @media (width < 480px) {
      lv-project-price-details-link {
        max-width: 50%;
      }
    }

    :host(.dearer) {
      animation: notice 3s ease-in;
    }

    @keyframes notice {
      0%,
      60% {
        border-radius: var(--radius-xs);
        background: var(--color-accent-soft);
        box-shadow: 0 0 0 var(--space-2) var(--color-accent-soft);
      }
    }

    .name {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 3;
    }
  `,
  host: { '[class.dearer]': 'isDearer()', '(animationend)': 'isDearer.set(false)' },
})
export class ProductInfoComponent {
  readonly productInfo = input<ProductInfo>();
  /** With it, the eye is led here once when the project has become dearer, as books do that grow. */
  readonly projectId = input<string>();

  protected readonly isDearer = signal(false);

  constructor() {
    const seenPrice = inject(SeenPrice);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      const [info, projectId] = [this.productInfo(), this.projectId()];
      if (!info || !projectId) return;
      const { price, promotionPrice = price } = priceFromPriceLines(info.projectPriceDetails);
      if (!seenPrice.hasRisen(projectId, promotionPrice)) return;
      this.isDearer.set(true);
      // It may still be telling of the last time.
      for (const notice of element.getAnimations()) notice.currentTime = 0;
    });
  }
}
