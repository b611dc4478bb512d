import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'lv-image-editor-correction-slider',
  imports: [TranslatePipe],
  template: `
    <label [for]="id()">{{ translationKey() | translate }}</label>
    <output [for]="id()">{{ value() }}</output>
    <input
      #slider
      type="range"
      min="-100"
      max="100"
      step="1"
      [id]="id()"
      [value]="value()"
      (input)="valueChange.emit(slider.valueAsNumber)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr auto;
      font-size: var(--text-sm);
    }

    output {
      font-variant-numeric: tabular-nums;
    }

    input {
      grid-column: 1 / -1;
      width: 100%;
      height: 44px;
      margin: 0;
      /* A dot marks the middle, where nothing is changed. */
      background:
        radial-gradient(circle, var(--color-on-dark-soft) 4px, transparent 5px),
        linear-gradient(var(--color-dark-line), var(--color-dark-line)) center / 100% 3px no-repeat;
      appearance: none;
      cursor: pointer;

      &::-webkit-slider-thumb {
        width: 22px;
        height: 22px;
        border: 0;
        border-radius: 50%;
        background: var(--color-accent);
        appearance: none;
      }

      &::-moz-range-thumb {
        width: 22px;
        height: 22px;
        border: 0;
        border-radius: 50%;
        background: var(--color-accent);
      }
    }
  `,
})
export class CorrectionSlider {
  readonly id = input.required<string>();
  readonly translationKey = input.required<string>();
  /** From -100 to 100. */
  readonly value = input.required<number>();
  readonly valueChange = output<number>();
}
