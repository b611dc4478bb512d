import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'lv-color-edit-button',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      lv-button-unstyled
      [disabled]="disabled()"
      [attr.aria-label]="name() ? null : ('CONTROLS.COLOR' | translate)"
    >
      @if (name() !== '') {
        <span class="name">{{ name() }}</span>
      }
      <span class="field" [class.small]="small()" [class.shadow]="shadow()">
        <span
          class="swatch"
          data-cy="color-edit-preview"
          [style.background-color]="currentValue()"
        ></span>
        <span class="designer-icon-pen" aria-hidden="true"></span>
      </span>
    </button>
  `,
  styleUrl: './color-edit-button.css',
  host: { '(click)': 'disabled() || clicked.emit($event)' },
})
export class ColorEditButton {
  readonly name = input.required<string>();
  readonly currentValue = input.required<string>();
  readonly disabled = input(false);
  readonly small = input(false);
  readonly shadow = input(true);
  readonly clicked = output<MouseEvent>();
}
