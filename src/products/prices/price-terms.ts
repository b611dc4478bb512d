import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';

/** Stands in the text where the link goes. */
const PLACEHOLDER = 'ADD_INFO_URL';

@Component({
  selector: 'lv-price-terms',
  imports: [TranslatePipe],
  template: `
    {{ before
    }}<button type="button" lv-button-unstyled (click)="openShippingInformation()">
      {{ 'PRODUCTS.ADD_INFO_URL.TITLE' | translate }}</button
    >{{ after }}
  `,
  styles: `
    :host {
      display: block;
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }

    button {
      text-decoration: underline;
    }

    @media (pointer: coarse) {
      button {
        min-height: 44px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceTermsComponent {
  private readonly navigationService = inject(NavigationService);
  private readonly terms = String(
    inject(TranslateService).instant('PRODUCTS.ADD_INFO', { [PLACEHOLDER]: PLACEHOLDER }),
  ).split(PLACEHOLDER);

  protected readonly before = this.terms[0];
  protected readonly after = this.terms[1];

  protected openShippingInformation(): Promise<void> {
    return this.navigationService.redirectToExternalLink('PRODUCTS.ADD_INFO_URL.LINK', true);
  }
}
