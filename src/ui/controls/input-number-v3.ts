import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { clamp, roundTo } from '@/core/geometry/geometry';
import { NumberField } from './number-field';
import type { Insertion, OutOfBounds } from './number-field';

const VALID_INPUTS_PATTERN = /^\d+$/;
const VALID_INPUTS_PATTERN_MINUS = /^-?\d+$/;
const VALID_INPUTS_PATTERN_WITH_COMMA = /^\d+(\.\d*)?$/;
const VALID_INPUTS_PATTERN_WITH_COMMA_MINUS = /^-?\d+(\.\d*)?$/;

/** A field for whole or decimal numbers; the owner can follow the typing. */
@Component({
  selector: 'lv-input-number-v3',
  imports: [NumberField],
  template: `
    <lv-number-field
      [value]="valueToDisplay()"
      [min]="min()"
      [max]="max()"
      [label]="label()"
      [invalid]="isInvalid()"
      [disabled]="disabled()"
      [hasButtons]="showPlusMinusButtons()"
      [limitedValue]="value()"
      [disabledButtons]="disabled()"
      [disableOnOutOfBounds]="disableOnOutOfBounds()"
      [accepts]="accepts"
      (typed)="type($event)"
      (editFinished)="finish()"
      (step)="step($event)"
    />
  `,
  styleUrl: './input-number.css',
  host: {
    '[class.invalid]': 'isInvalid()',
    '[class.disabled]': 'disabled()',
    '[class.small]': 'small()',
    '[attr.aria-label]': 'null',
  },
})
export class InputNumberV3 {
  readonly value = input.required<number>();
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  readonly disabled = input(false);
  readonly disableOnOutOfBounds = input(true);
  readonly invalid = input(false);
  readonly showPlusMinusButtons = input(true);
  readonly allowCommaValues = input(false);
  readonly allowNegativeValues = input(false);
  readonly small = input(false);
  readonly label = input<string | undefined>(undefined, { alias: 'aria-label' });

  readonly invalidChange = output<boolean>();
  readonly valueChange = output<number>();
  readonly outOfBounds = output<OutOfBounds>();
  readonly editFinished = output();

  private readonly temporaryValue = signal<number | undefined>(undefined);
  protected readonly isInvalid = linkedSignal(() => this.invalid());
  protected readonly valueToDisplay = computed(() => {
    const value = roundTo(this.temporaryValue() ?? this.value(), 2);
    return Number.isNaN(value) ? this.min() : value;
  });

  private readonly pattern = computed(() => {
    if (this.allowCommaValues()) {
      return this.allowNegativeValues()
        ? VALID_INPUTS_PATTERN_WITH_COMMA_MINUS
        : VALID_INPUTS_PATTERN_WITH_COMMA;
    }
    return this.allowNegativeValues() ? VALID_INPUTS_PATTERN_MINUS : VALID_INPUTS_PATTERN;
  });

  protected readonly accepts = ({ result }: Insertion): boolean =>
    this.pattern().test(result) || (this.allowNegativeValues() && result === '-');

  protected type(value: number | undefined): void {
    this.setInvalid(value === undefined || value < this.min() || value > this.max());
    if (value === undefined) return;
    this.temporaryValue.set(value);
    this.valueChange.emit(value);
  }

  protected finish(): void {
    const [min, max, value] = [this.min(), this.max(), this.valueToDisplay()];
    const result = clamp(this.allowCommaValues() ? value : Math.round(value), min, max);
    if (result !== value) this.outOfBounds.emit({ min, max, value });
    this.temporaryValue.set(undefined);
    this.valueChange.emit(result);
    this.setInvalid(false);
    this.editFinished.emit();
  }

  protected step(step: 1 | -1): void {
    this.temporaryValue.set(clamp(this.valueToDisplay() + step, this.min(), this.max()));
    this.finish();
  }

  private setInvalid(isInvalid: boolean): void {
    this.isInvalid.set(isInvalid);
    this.invalidChange.emit(isInvalid);
  }
}
