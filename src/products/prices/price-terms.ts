import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { textAroundLink } from '../presentation/text-around-link';

@Component({
  selector: 'lv-price-terms',
  imports: [TranslatePipe],
  template: `
    {{ text.before
    }}<button type="button" lv-button-unstyled (click)="openShippingInformation()">
      {{ 'PRODUCTS.ADD_INFO_URL.TITLE' | translate }}</button
    >{{ text.after }}
  `,
  styles: `
    :host {
      display: block;
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }

    button {
      /* Room for a finger without pushing the lines apart. */
      margin-block: -12px;
      padding-block: 12px;
      text-decoration: underline;
    }
  `,
})
export class PriceTermsComponent {
  private readonly navigationService = inject(NavigationService);

  protected readonly text = textAroundLink('PRODUCTS.ADD_INFO', 'ADD_INFO_URL');

  protected openShippingInformation(): Promise<void> {
    return this.navigationService.redirectToExternalLink('PRODUCTS.ADD_INFO_URL.LINK', true);
  }
}
