import { Component } from '@angular/core';

/** Turns in the colour of the texts around it. */
@Component({
  selector: 'lv-spinner',
  template: '',
  styles: `
    :host {
      display: block;
      width: 25px;
      height: 25px;
      border: 3px solid color-mix(in srgb, currentcolor 25%, transparent);
      border-top-color: currentcolor;
      border-radius: 50%;
      animation: turn 0.6s linear infinite;
    }

    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      :host {
        animation-duration: 2.4s;
      }
    }
  `,
})
export class Spinner {}
