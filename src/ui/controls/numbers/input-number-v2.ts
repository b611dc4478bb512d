import { Component, input, linkedSignal } from '@angular/core';
import { type Insertion, NumberInput, numberInputImports, numberOf } from './number-input';

/** "1.000", in which a point has become a comma. */
const WITH_THOUSANDS = /^\d{1,3}(,\d{3})+$/;

/**
 * A field for whole numbers; the owner hears of a number when the edit is finished. A fraction may
 * be typed, for without its comma it would be ten times as much, but is not taken.
 */
@Component({
  selector: 'lv-input-number-v2',
  imports: numberInputImports,
  templateUrl: './number-input.html',
  styleUrl: './number-input.css',
})
export class InputNumberV2 extends NumberInput {
  readonly value = input<number>();
  readonly disableTextInputOnly = input(false);

  protected readonly shownValue = linkedSignal(() => this.value());
  protected readonly limitedValue = this.shownValue;

  protected override isFieldDisabled(): boolean {
    return this.disabled() || this.disableTextInputOnly();
  }

  protected accepts({ inserted }: Insertion): boolean {
    return /[\d,]/.test(inserted);
  }

  protected override read(text: string): number | undefined {
    return numberOf(WITH_THOUSANDS.test(text) ? text.replaceAll(',', '') : text);
  }

  protected override rounded(value: number): number {
    return Math.floor(value);
  }

  protected take(typed: number | undefined): void {
    this.shownValue.set(typed);
  }

  protected step(step: 1 | -1): void {
    this.shownValue.update((value) => (value ?? this.min()) + step);
    this.finish();
  }

  protected settle(): number {
    const value = this.shownValue();
    const result = value === undefined ? this.min() : this.limit(value, this.rounded(value));
    this.shownValue.set(result);
    return result;
  }
}
