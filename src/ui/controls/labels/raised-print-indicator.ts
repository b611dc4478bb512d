import { Component } from '@angular/core';
import { IconRaisedPrint } from '../../icons/photo-icons';

@Component({
  selector: 'lv-raised-print-indicator',
  imports: [IconRaisedPrint],
  template: '<icon-raised-print />',
  styles: `
    :host {
      --icon-width: 24px;
      --icon-height: 24px;

      display: grid;
      place-items: center;
      width: 24px;
      height: 24px;
      border-radius: 3px 3px 0 0;
      background: var(--color-primary);
      color: var(--color-on-primary);
    }

    @media (min-width: 1024px) {
      :host {
        width: 40px;
        height: 35px;
        border-radius: 5px 5px 0 0;
      }
    }
  `,
})
export class RaisedPrintIndicator {}
