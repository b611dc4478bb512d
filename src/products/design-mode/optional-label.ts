import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Says that the program's own choice of photos is an offer, not a must. */
@Component({
  selector: 'lv-optional-label',
  imports: [TranslatePipe],
  template: `
    <strong>{{ 'COMMON.CREATE_MODE.OPTIONAL.LABEL' | translate }}</strong>
    {{ 'COMMON.CREATE_MODE.OPTIONAL.SMART_PHOTO_SELECT' | translate }}
  `,
  styles: `
    :host {
      display: inline-block;
      padding: var(--space-1) var(--space-3);
      border-radius: var(--radius-round);
      background: var(--color-accent-soft);
      color: var(--color-ink);
      font-size: var(--text-xs);
    }

    strong {
      font-weight: var(--weight-bold);
    }
  `,
})
export class OptionalLabel {}
