import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconChangeOrientation } from '@/ui/icons/photo-icons';

/** Tells that a book can be seen spread by spread on a phone that is turned. */
@Component({
  selector: 'lv-print-preview-user-support',
  imports: [IconChangeOrientation, TranslatePipe],
  template: `
    <icon-change-orientation />
    <p>{{ 'PREVIEW.BANNER.DESCRIPTION' | translate }}</p>
    <button type="button" lv-button-round (click)="dismissBanner.emit()">
      {{ 'COMMON.CONFIRM' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: 75px;
      padding: var(--space-2) var(--space-4);
      background: var(--color-primary-soft);
      font-size: var(--text-sm);
    }

    p {
      flex: 1;
      margin: 0;
    }
  `,
})
export class RotateBanner {
  readonly dismissBanner = output();
}
