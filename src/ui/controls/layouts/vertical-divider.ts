import { Component } from '@angular/core';

@Component({
  selector: 'lv-vertical-divider',
  template: '',
  styles: `
    :host {
      display: block;
      flex: none;
      align-self: stretch;
      width: 1px;
      min-height: 1.5em;
      margin: var(--space-2) var(--space-3);
      background: var(--color-line);
    }
  `,
})
export class VerticalDivider {}
