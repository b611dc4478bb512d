import { computed, Directive, input, linkedSignal, output, type Signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { clamp } from '@/core/geometry/geometry';
import { RepeatingButton } from '../../directives/repeating-button';
import { IconMinus, IconPlus } from '../../icons/common-icons';

/** A text on its way into the field, and what the field would read with it. */
export interface Insertion {
  readonly inserted: string;
  readonly result: string;
}

export interface OutOfBounds {
  readonly min: number;
  readonly max: number;
  readonly value: number;
}

/** In a copied text such as "36 px" or "1 000 mm". */
const COPIED_NUMBER = /-?[.,]?\d+(?:[.,\s]\d+)*/;

const INSERTIONS = ['insertText', 'insertFromPaste'];
const DELETIONS = [
  'deleteContent',
  'deleteContentBackward',
  'deleteContentForward',
  'deleteWordBackward',
  'deleteWordForward',
  'deleteByCut',
];

/** All our countries write a comma where the number needs a point. */
function textOf(value: number | undefined): string {
  return String(value ?? '').replace('.', ',');
}

export function numberOf(text: string): number | undefined {
  const number = text.trim() ? Number(text.replace(',', '.')) : NaN;
  return Number.isNaN(number) ? undefined : number;
}

/** A point is taken for the comma it stands for on many keypads. */
function insertionOf(event: InputEvent, field: HTMLInputElement): Insertion | undefined {
  if (!INSERTIONS.includes(event.inputType)) return undefined;
  const isPasted = event.inputType === 'insertFromPaste';
  const given = isPasted ? COPIED_NUMBER.exec(event.data ?? '')?.[0] : event.data;
  if (!given) return undefined;
  const inserted = given.replace('.', ',').replace(/\s/g, '');
  const start = field.selectionStart ?? field.value.length;
  const end = field.selectionEnd ?? start;
  return { inserted, result: field.value.slice(0, start) + inserted + field.value.slice(end) };
}

/** What the template `number-input.html` uses. */
export const numberInputImports = [IconMinus, IconPlus, RepeatingButton, TranslatePipe];

/**
 * A field for a number between its minus and plus buttons. Until the edit is finished it keeps the
 * text as typed, so that "12," can become 12,5.
 */
@Directive({
  host: {
    '[class.invalid]': 'isInvalid()',
    '[class.disabled]': 'disabled()',
    '[attr.aria-label]': 'null',
  },
})
export abstract class NumberInput {
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  readonly disabled = input(false);
  readonly disableOnOutOfBounds = input(true);
  readonly invalid = input(false);
  readonly showPlusMinusButtons = input(true);
  readonly label = input<string | undefined>(undefined, { alias: 'aria-label' });

  readonly invalidChange = output<boolean>();
  readonly valueChange = output<number>();
  readonly outOfBounds = output<OutOfBounds>();
  readonly editFinished = output();

  protected abstract readonly shownValue: Signal<number | undefined>;
  /** What the buttons compare with the limits. */
  protected abstract readonly limitedValue: Signal<number | undefined>;

  protected readonly isInvalid = linkedSignal(() => this.invalid());
  protected readonly minus = computed(() => this.buttonState((value) => value <= this.min()));
  protected readonly plus = computed(() => this.buttonState((value) => value >= this.max()));
  protected readonly text = linkedSignal<number | undefined, string>({
    source: () => this.shownValue(),
    computation: (value, previous) =>
      previous && this.read(previous.value) === value ? previous.value : textOf(value),
  });

  protected abstract accepts(insertion: Insertion): boolean;
  protected abstract take(typed: number | undefined): void;
  protected abstract step(step: 1 | -1): void;
  /** Ends the edit and answers what has become of it. */
  protected abstract settle(): number;

  protected read(text: string): number | undefined {
    return numberOf(text);
  }

  /** What the field can hold of a number. */
  protected rounded(value: number): number {
    return value;
  }

  protected isFieldDisabled(): boolean {
    return this.disabled();
  }

  protected filter(event: InputEvent, field: HTMLInputElement): void {
    if (DELETIONS.includes(event.inputType)) return;
    const insertion = insertionOf(event, field);
    if (!insertion || !this.accepts(insertion)) event.preventDefault();
    else if (insertion.inserted !== event.data) this.insert(event, field, insertion);
  }

  protected type(text: string): void {
    const value = this.read(text);
    this.text.set(text);
    this.setInvalid(
      value === undefined || value !== clamp(this.rounded(value), this.min(), this.max()),
    );
    this.take(value);
  }

  protected finish(): void {
    this.valueChange.emit(this.settle());
    this.setInvalid(false);
    this.editFinished.emit();
    this.text.set(textOf(this.shownValue()));
  }

  protected press(event: Event, step: 1 | -1): void {
    event.preventDefault();
    const { disabled } = step > 0 ? this.plus() : this.minus();
    if (!disabled) this.step(step);
  }

  /** Reports a value that is not taken as it is. */
  protected limit(value: number, rounded: number): number {
    const [min, max] = [this.min(), this.max()];
    const result = clamp(rounded, min, max);
    if (result !== value) this.outOfBounds.emit({ min, max, value });
    return result;
  }

  /** A button at its limit looks dimmed, also where it can still be pressed. */
  private buttonState(isAtLimit: (value: number) => boolean) {
    const value = this.limitedValue();
    const atLimit = value !== undefined && isAtLimit(value);
    return {
      dimmed: this.disabled() || atLimit,
      disabled: this.disabled() || (atLimit && this.disableOnOutOfBounds()),
    };
  }

  private insert(event: Event, field: HTMLInputElement, { inserted, result }: Insertion): void {
    event.preventDefault();
    field.setRangeText(inserted, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
    this.type(result);
  }

  private setInvalid(isInvalid: boolean): void {
    this.isInvalid.set(isInvalid);
    this.invalidChange.emit(isInvalid);
  }
}
