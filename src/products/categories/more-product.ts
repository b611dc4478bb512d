import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { textAroundLink } from '../presentation/text-around-link';

/** Asks customers what they miss. */
@Component({
  selector: 'lv-more-product',
  imports: [TranslatePipe],
  template: `
    <h3>{{ 'PRODUCTS.MORE_PRODUCTS.TITLE' | translate }}</h3>
    <p>
      {{ text.before
      }}<button type="button" lv-button-unstyled (click)="redirectToFeedback()">
        {{ 'PRODUCTS.MORE_PRODUCTS.CONTENT_URL.TITLE' | translate }}</button
      >{{ text.after }}
    </p>
  `,
  styles: `
    :host {
      display: block;
      color: var(--color-ink-soft);
      text-align: center;
    }

    h3 {
      margin-bottom: var(--space-2);
      color: var(--color-ink);
    }

    button {
      /* Room for a finger without pushing the lines apart. */
      margin-block: -12px;
      padding-block: 12px;
      color: var(--color-primary);
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }
  `,
})
export class MoreProduct {
  private readonly navigationService = inject(NavigationService);
  protected readonly text = textAroundLink(
    'PRODUCTS.MORE_PRODUCTS.CONTENT_URL.TEXT',
    'ADD_FEEDBACK_URL',
  );

  protected redirectToFeedback(): void {
    void this.navigationService.redirectToFeedback(true);
  }
}
