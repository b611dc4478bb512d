import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RepeatingButton } from '../directives/repeating-button';
import { IconMinus, IconPlus } from '../icons/common-icons';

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

const INSERTIONS = ['insertText', 'insertFromPaste'];
const DELETIONS = [
  'deleteContent',
  'deleteContentBackward',
  'deleteContentForward',
  'deleteWordBackward',
  'deleteWordForward',
  'deleteByCut',
];

function numberOf(text: string): number | undefined {
  const number = text.trim() ? Number(text) : NaN;
  return Number.isNaN(number) ? undefined : number;
}

/** Most of our customers type a comma where the number needs a point. */
function insertionOf(event: InputEvent, field: HTMLInputElement): Insertion | undefined {
  if (!INSERTIONS.includes(event.inputType) || !event.data) return undefined;
  const inserted = event.data.replace(',', '.');
  const start = field.selectionStart ?? field.value.length;
  const end = field.selectionEnd ?? start;
  return { inserted, result: field.value.slice(0, start) + inserted + field.value.slice(end) };
}

/**
 * A field for a number between its minus and plus buttons. Until the edit is finished it keeps the
 * text as typed, so that "12." can become 12.5.
 */
@Component({
  selector: 'lv-number-field',
  imports: [IconMinus, IconPlus, RepeatingButton, TranslatePipe],
  templateUrl: './number-field.html',
  styleUrl: './number-field.css',
})
export class NumberField {
  readonly value = input.required<number | undefined>();
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  readonly label = input.required<string | undefined>();
  readonly invalid = input.required<boolean>();
  readonly disabled = input.required<boolean>();
  readonly hasButtons = input.required<boolean>();
  /** What the buttons compare with the limits. */
  readonly limitedValue = input.required<number | undefined>();
  readonly disabledButtons = input.required<boolean>();
  readonly disableOnOutOfBounds = input.required<boolean>();
  readonly accepts = input.required<(insertion: Insertion) => boolean>();

  readonly typed = output<number | undefined>();
  readonly editFinished = output();
  readonly step = output<1 | -1>();

  protected readonly minus = computed(() => this.buttonState((value) => value <= this.min()));
  protected readonly plus = computed(() => this.buttonState((value) => value >= this.max()));
  protected readonly text = linkedSignal<number | undefined, string>({
    source: this.value,
    computation: (value, previous) =>
      previous && numberOf(previous.value) === value ? previous.value : String(value ?? ''),
  });

  protected filter(event: InputEvent, field: HTMLInputElement): void {
    if (DELETIONS.includes(event.inputType)) return;
    const insertion = insertionOf(event, field);
    if (!insertion || !this.accepts()(insertion)) event.preventDefault();
    else if (insertion.inserted !== event.data) this.insert(event, field, insertion);
  }

  protected type(text: string): void {
    this.text.set(text);
    this.typed.emit(numberOf(text));
  }

  protected finish(): void {
    this.editFinished.emit();
    this.text.set(String(this.value() ?? ''));
  }

  protected press(event: Event, step: 1 | -1): void {
    event.preventDefault();
    const { disabled } = step > 0 ? this.plus() : this.minus();
    if (!disabled) this.step.emit(step);
  }

  /** A button at its limit looks dimmed, also where it can still be pressed. */
  private buttonState(isAtLimit: (value: number) => boolean) {
    const value = this.limitedValue();
    const atLimit = value !== undefined && isAtLimit(value);
    const disabled = this.disabledButtons();
    return {
      dimmed: disabled || atLimit,
      disabled: disabled || (atLimit && this.disableOnOutOfBounds()),
    };
  }

  private insert(event: Event, field: HTMLInputElement, { inserted, result }: Insertion): void {
    event.preventDefault();
    field.setRangeText(inserted, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
    this.type(result);
  }
}
