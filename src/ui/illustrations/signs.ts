import { Component } from '@angular/core';

@Component({
  selector: 'lv-illustration-percentage-promotion',
  template: `
    <svg viewBox="0 0 19 19" aria-hidden="true">
      <circle class="badge" cx="9.5" cy="9.5" r="9.5" />
      <path class="sign" d="m12.7 5.3-6.4 8.4" />
      <circle class="sign" cx="6.5" cy="6.8" r="1.5" />
      <circle class="sign" cx="12.5" cy="12.2" r="1.5" />
    </svg>
  `,
  styles: `
    svg {
      display: block;
      width: var(--icon-width, 32px);
      height: var(--icon-height, 32px);
    }

    .badge {
      fill: var(--color-promotion);
    }

    .sign {
      fill: none;
      stroke: #fff;
      stroke-width: 1.3;
      stroke-linecap: round;
    }
  `,
})
export class IllustrationPercentagePromotion {}

@Component({
  selector: 'lv-illustration-warning-filled',
  template: `
    <svg viewBox="0 0 24 24" aria-hidden="true">
      <path
        class="triangle"
        d="M10.27 3.600a2 2 0 0 1 3.46 0l8 14a2 2 0 0 1-1.73 3H4a2 2 0 0 1-1.73-3z"
      />
      <path class="mark" d="M12 8.700v4.600M12 16.800v.01" />
    </svg>
  `,
  styles: `
    svg {
      display: block;
      width: var(--icon-width, 32px);
      height: var(--icon-height, 32px);
    }

    .triangle {
      fill: var(--inner-fill-color, #f6940d);
      stroke: var(--outline-color, #f8f8f8);
      stroke-width: 1.5;
      stroke-linejoin: round;
    }

    .mark {
      fill: none;
      stroke: var(--inner-line-color, #f8f8f8);
      stroke-width: 2;
      stroke-linecap: round;
    }
  `,
})
export class IllustrationWarningFilled {}
