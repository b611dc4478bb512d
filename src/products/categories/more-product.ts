import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';

const LINK_MARK = 'ADD_FEEDBACK_URL';

/** Asks customers what they miss. */
@Component({
  selector: 'lv-more-product',
  imports: [TranslatePipe],
  template: `
    <h3>{{ 'PRODUCTS.MORE_PRODUCTS.TITLE' | translate }}</h3>
    <p>
      {{ textBefore
      }}<button type="button" lv-button-unstyled (click)="redirectToFeedback()">
        {{ 'PRODUCTS.MORE_PRODUCTS.CONTENT_URL.TITLE' | translate }}</button
      >{{ textAfter }}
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MoreProduct {
  private readonly navigationService = inject(NavigationService);
  protected readonly textBefore: string;
  protected readonly textAfter: string;

  constructor() {
    const text = String(
      inject(TranslateService).instant('PRODUCTS.MORE_PRODUCTS.CONTENT_URL.TEXT', {
        [LINK_MARK]: LINK_MARK,
      }),
    );
    const [before = '', after = ''] = text.split(LINK_MARK);
    this.textBefore = before;
    this.textAfter = after;
  }

  protected redirectToFeedback(): void {
    void this.navigationService.redirectToFeedback(true);
  }
}
