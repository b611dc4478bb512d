import { Component, input, linkedSignal, output } from '@angular/core';
import { clamp } from '@/core/geometry/geometry';
import { NumberField } from './number-field';
import type { Insertion, OutOfBounds } from './number-field';

/** A field for whole numbers; the owner hears of a number when the edit is finished. */
@Component({
  selector: 'lv-input-number-v2',
  imports: [NumberField],
  template: `
    <lv-number-field
      [value]="currentValue()"
      [min]="min()"
      [max]="max()"
      [label]="label()"
      [invalid]="isInvalid()"
      [disabled]="disabled() || disableTextInputOnly()"
      [hasButtons]="showPlusMinusButtons()"
      [limitedValue]="currentValue()"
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
    '[attr.aria-label]': 'null',
  },
})
export class InputNumberV2 {
  readonly value = input<number>();
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  readonly disabled = input(false);
  readonly disableTextInputOnly = input(false);
  readonly disableOnOutOfBounds = input(true);
  readonly invalid = input(false);
  readonly showPlusMinusButtons = input(true);
  readonly label = input<string | undefined>(undefined, { alias: 'aria-label' });

  readonly invalidChange = output<boolean>();
  readonly valueChange = output<number>();
  readonly outOfBounds = output<OutOfBounds>();
  readonly editFinished = output();

  protected readonly currentValue = linkedSignal(() => this.value());
  protected readonly isInvalid = linkedSignal(() => this.invalid());

  protected readonly accepts = ({ inserted }: Insertion): boolean => /\d/.test(inserted);

  protected type(value: number | undefined): void {
    this.currentValue.set(value);
    this.setInvalid(value === undefined || value < this.min() || value > this.max());
  }

  protected finish(): void {
    const value = this.withinBounds(this.currentValue());
    this.currentValue.set(value);
    this.valueChange.emit(value);
    this.setInvalid(false);
    this.editFinished.emit();
  }

  protected step(step: 1 | -1): void {
    this.currentValue.set((this.currentValue() ?? this.min()) + step);
    this.finish();
  }

  private withinBounds(value: number | undefined): number {
    const [min, max] = [this.min(), this.max()];
    if (value === undefined) return min;
    const result = clamp(Math.round(value), min, max);
    if (result !== value) this.outOfBounds.emit({ min, max, value });
    return result;
  }

  private setInvalid(isInvalid: boolean): void {
    this.isInvalid.set(isInvalid);
    this.invalidChange.emit(isInvalid);
  }
}
