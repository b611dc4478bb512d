import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PhotoFormat } from '@/core/photo-formats';
import { RadioButton, RadioButtonGroup } from '@/ui/controls/choices/radio-button';
import { PhotoFormatStack } from './photo-format-stack';

/** The formats side by side. The choice moves when the owner passes it back. */
@Component({
  selector: 'lv-photo-format-choice',
  imports: [PhotoFormatStack, RadioButton, RadioButtonGroup, TranslatePipe],
  template: `
    <lv-radio-button-group [value]="selected()" (valueChange)="selectedChange.emit($any($event))">
      @for (format of photoFormats(); track format.type) {
        <lv-radio-button
          [value]="format"
          [class.selected]="format === selected()"
          [attr.data-cy]="'type-option-' + format.type"
        >
          <lv-photo-format-stack [photoFormat]="format" />
          {{ format.title | translate }}
        </lv-radio-button>
      }
    </lv-radio-button-group>
  `,
  styles: `
    lv-radio-button-group {
      display: flex;
      gap: var(--space-3);
      justify-content: center;
    }

    lv-radio-button {
      flex: 0 1 180px;
      flex-direction: column;
      justify-content: center;
      padding: var(--space-3);
      border: 2px solid var(--color-line);
      border-radius: var(--radius-md);
      background: var(--color-surface);
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }

    .selected {
      border-color: var(--color-primary);
      color: var(--color-primary);
      font-weight: var(--weight-medium);
    }
  `,
})
export class PhotoFormatChoice {
  readonly photoFormats = input.required<readonly PhotoFormat[]>();
  readonly selected = input.required<PhotoFormat | undefined>();
  readonly selectedChange = output<PhotoFormat>();
}
