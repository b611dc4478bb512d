import { Component, input } from '@angular/core';

/** The small technical line under an error's explanation; nothing without a message. */
@Component({
  selector: 'lv-error-detail',
  template: '{{ message() }}',
  styles: `
    :host {
      display: block;
      margin-top: var(--space-3);
      color: var(--color-ink-faint);
      font-size: var(--text-xs);
    }

    :host(:empty) {
      display: none;
    }
  `,
})
export class ErrorDetail {
  readonly message = input<string>();
}
