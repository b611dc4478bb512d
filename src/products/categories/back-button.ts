import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconArrowLeft } from '@/ui/icons/arrow-icons';

/** Leads back on screens that have no bar of their own. */
@Component({
  selector: 'lv-back-button',
  imports: [IconArrowLeft, TranslatePipe],
  template: `
    <button type="button" lv-button-unstyled (click)="clicked.emit()">
      <icon-arrow-left />
      {{ 'COMMON.LAYER_BACK' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      --icon-width: 1.125rem;
      --icon-height: 1.125rem;

      display: inline-flex;
      gap: var(--space-2);
      align-items: center;
      min-height: 44px;
      margin-left: calc(-1 * var(--space-2));
      padding: 0 var(--space-2);
      border-radius: var(--radius-sm);
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
      font-weight: var(--weight-medium);

      &:hover {
        color: var(--color-primary);
      }
    }
  `,
})
export class BackButton {
  readonly clicked = output();
}
