import { Component } from '@angular/core';

/** Two photos on their way to a new place. */
@Component({
  selector: 'lv-illustration-photo-drag',
  template: `
    <svg viewBox="0 0 96 72" aria-hidden="true">
      <rect class="behind" x="30" y="7" width="46" height="36" rx="5" transform="rotate(9 53 25)" />
      <rect class="photo" x="14" y="14" width="50" height="40" rx="5" />
      <circle class="sun" cx="49" cy="26" r="5" />
      <path class="hills" d="M17 49l13-15 10 10 7-7 14 12z" />
      <path class="hand" d="M62 44l6 20 5-7 8-1z" />
    </svg>
  `,
  styles: `
    svg {
      display: block;
      width: 96px;
      stroke-linejoin: round;
    }

    .behind {
      fill: var(--color-sand);
    }

    .photo {
      fill: var(--color-surface);
      stroke: var(--color-primary);
      stroke-width: 2.5;
    }

    .sun {
      fill: var(--color-accent);
    }

    .hills {
      fill: var(--color-primary);
    }

    .hand {
      fill: var(--color-ink);
      stroke: var(--color-surface);
      stroke-width: 2;
    }
  `,
})
export class IllustrationPhotoDrag {}
