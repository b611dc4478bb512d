import { Component, input, output } from '@angular/core';

@Component({
  selector: 'lv-chips',
  template: `
    <button
      type="button"
      lv-button-unstyled
      [class.selected]="selected()"
      [attr.aria-pressed]="selected()"
      (click)="clicked.emit()"
    >
      <ng-content />
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    button {
      min-width: 36px;
      min-height: 32px;
      padding: 2px var(--space-4);
      border: 1px solid var(--color-line-strong);
      border-radius: var(--radius-round);
      background: var(--color-surface);
      font-size: var(--text-sm);
      text-align: center;
    }

    button:hover {
      border-color: var(--color-primary);
    }

    .selected {
      border-color: var(--color-primary);
      background: var(--color-primary);
      color: var(--color-on-primary);
    }

    @media (pointer: coarse) {
      button {
        min-width: 44px;
        min-height: 44px;
      }
    }
  `,
})
export class Chips {
  readonly selected = input.required<boolean>();
  readonly clicked = output();
}
