import { Component, input, output } from '@angular/core';

@Component({
  selector: 'lv-selectable-tile',
  template: `
    <button
      type="button"
      [class.selected]="selected()"
      [class.rounded]="rounded()"
      [class.no-padding]="noPadding()"
      [attr.aria-label]="label()"
      [attr.aria-pressed]="selected()"
      (click)="clicked.emit()"
    >
      <ng-content />
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: flex;
      flex-direction: column;
      align-items: stretch;
      justify-content: center;
      width: 100%;
      height: 100%;
      margin: 0;
      padding: 12px;
      border: 3px solid transparent;
      border-radius: var(--radius-md);
      overflow: hidden;
      background: var(--color-surface);
      box-shadow: var(--shadow-low);
      text-align: inherit;
      cursor: pointer;
      transition: border-color var(--duration-fast);
    }

    .selected {
      border-color: var(--color-primary);
    }

    .rounded {
      border-radius: var(--radius-round);
    }

    .no-padding {
      padding: 0;
    }
  `,
})
export class SelectableTile {
  /** Already translated; needed where the content doesn't tell the tile from others. */
  readonly label = input<string>();
  readonly selected = input(false);
  readonly rounded = input(false);
  readonly noPadding = input(false);
  readonly clicked = output();
}
