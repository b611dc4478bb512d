import { Component, computed, input, signal } from '@angular/core';
import { clamp, roundTo } from '@/core/geometry/geometry';
import { type Insertion, NumberInput, numberInputImports } from './number-input';
import { SteppedValue } from './stepped-value';

const VALID_INPUTS_PATTERN = /^\d+$/;
const VALID_INPUTS_PATTERN_MINUS = /^-?\d+$/;
const VALID_INPUTS_PATTERN_WITH_COMMA = /^\d+(,\d*)?$/;
const VALID_INPUTS_PATTERN_WITH_COMMA_MINUS = /^-?\d+(,\d*)?$/;

/** A field for whole or decimal numbers; the owner can follow the typing. */
@Component({
  selector: 'lv-input-number-v3',
  imports: numberInputImports,
  templateUrl: './number-input.html',
  styleUrl: './number-input.css',
  host: { '[class.small]': 'small()' },
})
export class InputNumberV3 extends NumberInput {
  readonly value = input.required<number>();
  readonly allowCommaValues = input(false);
  readonly allowNegativeValues = input(false);
  readonly small = input(false);

  /** Typed since the last finished edit. */
  private readonly temporaryValue = signal<number | undefined>(undefined);
  protected readonly limitedValue = this.value;
  protected readonly shownValue = computed(() => {
    const value = roundTo(this.temporaryValue() ?? this.value(), 2);
    return Number.isNaN(value) ? this.min() : value;
  });
  private readonly steppedValue = new SteppedValue(this.shownValue);

  private readonly pattern = computed(() => {
    if (this.allowCommaValues()) {
      return this.allowNegativeValues()
        ? VALID_INPUTS_PATTERN_WITH_COMMA_MINUS
        : VALID_INPUTS_PATTERN_WITH_COMMA;
    }
    return this.allowNegativeValues() ? VALID_INPUTS_PATTERN_MINUS : VALID_INPUTS_PATTERN;
  });

  protected accepts({ result }: Insertion): boolean {
    return this.pattern().test(result) || (this.allowNegativeValues() && result === '-');
  }

  protected take(typed: number | undefined): void {
    if (typed === undefined) return;
    this.temporaryValue.set(typed);
    this.valueChange.emit(typed);
  }

  protected step(step: 1 | -1): void {
    const wanted = clamp(this.steppedValue.get() + step, this.min(), this.max());
    this.steppedValue.set(wanted);
    this.temporaryValue.set(wanted);
    this.finish();
  }

  protected settle(): number {
    const value = this.shownValue();
    const result = this.limit(value, this.allowCommaValues() ? value : Math.round(value));
    this.temporaryValue.set(undefined);
    return result;
  }
}
