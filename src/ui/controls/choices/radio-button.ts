import { Component, computed, DestroyRef, ElementRef } from '@angular/core';
import { inject, input, linkedSignal, output, signal } from '@angular/core';
import { chooseNeighbour } from './arrow-keys';

/** The dot of a radio button; it only shows what it is given. */
@Component({
  selector: 'lv-input-radio',
  template: '',
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      place-items: center;
      width: 24px;
      height: 24px;
      border: 1.5px solid var(--color-line-strong);
      border-radius: 50%;
      background: var(--color-surface);
      transition: background-color var(--duration-fast);
    }

    :host::after {
      width: 50%;
      height: 50%;
      border-radius: 50%;
      background: var(--color-surface);
      content: '';
    }

    :host(.checked) {
      border-color: var(--color-primary);
      background: var(--color-primary);
    }
  `,
  host: { '[class.checked]': 'checked()' },
})
export class InputRadio {
  readonly checked = input(false);
}

/** One choice out of several; the radio buttons may stand at any depth inside it. */
@Component({
  selector: 'lv-radio-button-group',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
    }
  `,
  host: {
    class: 'radio-button-group',
    role: 'radiogroup',
    '(keydown)': 'pressKey($event)',
  },
})
export class RadioButtonGroup<Value = unknown> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly value = input<Value>();
  readonly valueChange = output<Value>();
  readonly currentValue = linkedSignal(() => this.value());
  readonly radioButtons = signal<readonly RadioButton[]>([]);
  readonly hasTabStop = computed(() =>
    this.radioButtons().some((button) => button.checked() && !button.disabled()),
  );

  choose(value: Value): void {
    if (value === this.currentValue()) return;
    this.currentValue.set(value);
    this.valueChange.emit(value);
  }

  protected pressKey(event: KeyboardEvent): void {
    const enabled = '[role=radio]:not([aria-disabled])';
    chooseNeighbour(event, Array.from(this.host.querySelectorAll<HTMLElement>(enabled)));
  }
}

const isSet = (value: unknown): boolean =>
  value !== undefined && value !== null && String(value) !== 'false';

@Component({
  selector: 'lv-radio-button',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: 44px;
      border-radius: var(--radius-sm);
      cursor: pointer;
    }

    :host(.disabled) {
      cursor: not-allowed;
      opacity: 0.5;
    }
  `,
  host: {
    class: 'radio-button',
    role: 'radio',
    '[class.checked]': 'checked()',
    '[class.disabled]': 'disabled()',
    '[attr.aria-checked]': 'checked()',
    '[attr.aria-disabled]': 'disabled() || null',
    '[attr.tabindex]': '!disabled() && (checked() || !group.hasTabStop()) ? 0 : -1',
    '(click)': 'choose()',
    '(keydown.space)': '$event.preventDefault(); choose()',
  },
})
export class RadioButton {
  protected readonly group = inject<RadioButtonGroup>(RadioButtonGroup);

  readonly value = input<unknown>();
  /** The bare attribute disables; the text "false" does not. */
  readonly disabled = input(false, { transform: isSet });
  readonly checked = computed(() => this.group.currentValue() === this.value());

  constructor() {
    this.group.radioButtons.update((buttons) => [...buttons, this]);
    inject(DestroyRef).onDestroy(() =>
      this.group.radioButtons.update((buttons) => buttons.filter((button) => button !== this)),
    );
  }

  protected choose(): void {
    if (!this.disabled()) this.group.choose(this.value());
  }
}
