import { Component, computed, ElementRef } from '@angular/core';
import { inject, input, linkedSignal, output, viewChild } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { beginningOf } from '@/core/util/beginning-of';
import { newUuid } from '@/core/values';
import { Autofocus } from './autofocus';

const NO_CHAR_LIMIT = 1e9;

type Field = HTMLInputElement | HTMLTextAreaElement;

@NamedLogger('InputTextComponent')
@Component({
  selector: 'lv-input-text',
  imports: [Autofocus],
  templateUrl: './input-text.html',
  styleUrls: ['./caption.css', './input-text.css'],
  host: { '[attr.title]': 'null' },
})
export class InputTextComponent {
  private readonly logger = inject(Logger);
  private readonly field = viewChild<ElementRef<Field>>('field');

  readonly size = input<'default' | 'small' | 'very-small'>('default');
  readonly title = input<string>();
  readonly inputModel = input<string>();
  readonly characterLimit = input(NO_CHAR_LIMIT);
  readonly hideCharacterLimit = input(false);
  readonly invalid = input(false);
  readonly placeholder = input('');
  readonly multiLine = input(false);
  readonly maxLines = input(1);
  readonly autofocus = input(false);
  readonly inputModelChange = output<string>();

  protected readonly id = newUuid();
  protected readonly text = linkedSignal(() => this.inputModel() ?? '');
  protected readonly showsCounter = computed(
    () => this.characterLimit() !== NO_CHAR_LIMIT && !this.hideCharacterLimit(),
  );

  focus(): void {
    this.field()?.nativeElement.focus();
  }

  /** At the end of a composed word the browser takes away what is too much of it. */
  protected change(field: Field, isComposing = false): void {
    if (isComposing && field.value.length > this.characterLimit()) return;
    const text = this.withinLimit(field.value);
    if (text !== field.value) field.value = text;
    if (text === this.text()) return;
    this.text.set(text);
    this.inputModelChange.emit(text);
  }

  /** A text that became too long is taken back whole rather than cut in the middle. */
  private withinLimit(text: string): string {
    const [limit, last] = [this.characterLimit(), this.text()];
    if (text.length <= limit) return text;
    if (last && last.length <= limit) return last;
    this.logger.warn(this, 'previous model is undefined, falling back to using unsafe substring');
    return beginningOf(text, limit);
  }
}
