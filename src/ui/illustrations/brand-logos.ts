import { Component } from '@angular/core';

@Component({
  selector: 'lv-illustration-lumavo-logo',
  template: `
    <svg viewBox="0 0 115 70" role="img" aria-label="Lumavo">
      <path class="sun" d="M54 29a13 13 0 0 1 26 0z" />
      <g class="letters">
        <path d="M4.5 12v44a6 6 0 0 0 5 6" />
        <path d="M17.5 39v15.500a5.5 7.5 0 0 0 11 0M28.5 39v23" />
        <path d="M37 62V44a4.6 5 0 0 1 9.2 0v18M46.2 44a4.6 5 0 0 1 9.2 0v18" />
        <path d="M75.5 39v23" />
        <ellipse cx="69.7" cy="50.5" rx="5.8" ry="11.5" />
        <path d="M83 39l5.2 23 5.2-23" />
        <ellipse cx="106" cy="50.5" rx="5.8" ry="11.5" />
      </g>
    </svg>
  `,
  styles: `
    :host {
      display: block;
      align-self: flex-end;
      margin: 0 8px;
    }

    svg {
      display: block;
      width: auto;
      height: 20px;
    }

    .sun {
      fill: var(--color-accent);
    }

    .letters {
      fill: none;
      stroke: var(--color-primary);
      stroke-width: 5.2;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
})
export class IllustrationLumavoLogo {}

/** An open book that grows into a V, with the sun between its pages. */
@Component({
  selector: 'lv-illustration-velmora-logo',
  template: `
    <svg viewBox="0 0 157.62 152.79" role="img" aria-label="Velmora">
      <rect class="badge" x="8" y="5" width="141.62" height="138" rx="38" />
      <path class="left" d="M25 52q0-11 11-10 31 4 42.8 33v53Q32 113 25 52z" />
      <path class="right" d="M132.6 52q0-11-11-10-31 4-42.8 33v53q46.8-15 53.8-76z" />
      <circle class="sun" cx="78.8" cy="40" r="15.5" />
    </svg>
  `,
  styles: `
    svg {
      display: block;
      width: var(--icon-width, 32px);
      height: var(--icon-height, 32px);
      filter: drop-shadow(0 1px 2px rgb(29 91 82 / 0.3));
    }

    .badge {
      fill: var(--color-primary);
    }

    .left {
      fill: #fff;
    }

    .right {
      fill: #cfe0d9;
    }

    .sun {
      fill: var(--color-accent);
    }
  `,
})
export class IllustrationVelmoraLogo {}

@Component({
  selector: 'lv-illustration-velmora-banner',
  imports: [IllustrationVelmoraLogo],
  template: `
    <lv-illustration-velmora-logo aria-hidden="true" />
    <svg viewBox="0 0 236 74" role="img" aria-label="Velmora">
      <text y="56" textLength="232" lengthAdjust="spacingAndGlyphs">Velmora</text>
    </svg>
  `,
  styles: `
    :host {
      --icon-width: 100%;
      --icon-height: auto;

      display: grid;
      grid-template-columns: 74fr 236fr;
      column-gap: 4.3%;
    }

    svg {
      display: block;
      width: 100%;
    }

    text {
      fill: var(--color-ink);
      font: 600 60px var(--font-display);
    }
  `,
})
export class IllustrationVelmoraBanner {}
