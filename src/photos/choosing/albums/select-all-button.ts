import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Checkbox } from '@/ui/controls/choices/checkbox';

/** Takes all photos of a grid, or none. */
@Component({
  selector: 'lv-select-all-button',
  imports: [Checkbox, TranslatePipe],
  template: `
    <button
      type="button"
      role="checkbox"
      lv-button-unstyled
      [attr.aria-checked]="checked()"
      (click)="toggled.emit()"
    >
      <lv-checkbox [checked]="checked()" />
      {{ 'IMAGE.ADD.SELECT_ALL' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: block;
      border-bottom: 1px solid var(--color-line);
      background: var(--color-surface);
    }

    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: 48px;
      padding: 0 var(--space-4);
    }
  `,
})
export class SelectAllButton {
  readonly checked = input.required<boolean>();
  readonly toggled = output();
}
