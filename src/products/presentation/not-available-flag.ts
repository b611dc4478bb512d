import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';

@Component({
  selector: 'lv-not-available-flag',
  imports: [IllustrationWarningFilled, TranslatePipe],
  template: `<lv-illustration-warning-filled />{{ 'PRODUCTS.NOT_AVAILABLE' | translate }}`,
  styles: `
    :host {
      --icon-width: 1.25rem;
      --icon-height: 1.25rem;

      display: inline-flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-1) var(--space-3) var(--space-1) var(--space-2);
      border-radius: var(--radius-round);
      background: var(--color-surface);
      box-shadow: var(--shadow-low);
      font-size: var(--text-sm);
      font-weight: var(--weight-medium);
    }
  `,
})
export class NotAvailableFlag {}
