import { FocusKeyManager } from '@angular/cdk/a11y';
import { afterNextRender, Component, computed } from '@angular/core';
import { contentChildren, ElementRef, inject, Injector, input, output } from '@angular/core';
import { signal, viewChild } from '@angular/core';
import { offset, size } from '@floating-ui/dom';
import { newUuid } from '@/core/values';
import { DeviceBack } from '../../directives/device-back';
import { PopperExisting } from '../../popup/popper-existing';

/** The list is at least as wide as the control, and no higher than the window has room for. */
const besideControl = size({
  padding: 8,
  apply: ({ availableHeight, elements: { floating }, rects: { reference } }) => {
    floating.style.minWidth = `${reference.width}px`;
    floating.style.setProperty('--room', `${availableHeight}px`);
  },
});

@Component({
  selector: 'lv-select-option',
  template: '<ng-content />',
  styleUrl: './select-option.css',
  host: {
    role: 'option',
    tabindex: '-1',
    '[attr.aria-selected]': 'selected()',
    '[attr.aria-disabled]': 'isDisabled() || null',
    '[attr.data-cy]': 'dataCy()',
    '(click)': 'choose()',
    '(keydown.enter)': 'chooseByKey($event)',
    '(keydown.space)': 'chooseByKey($event)',
  },
})
export class SelectOption {
  protected readonly select = inject<Select>(Select);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly value = input<unknown>();
  readonly isDisabled = input(false);
  readonly dataCy = input<string | null>(null, { alias: 'data-cy' });
  readonly selected = computed(() => this.select.value() === this.value());

  focus(): void {
    this.element.focus();
  }

  /** Without its default the key would press the select's button, which has the focus by then. */
  protected chooseByKey(event: Event): void {
    event.preventDefault();
    this.choose();
  }

  protected choose(): void {
    if (!this.isDisabled()) this.select.itemSelected(this.value());
  }

  getLabel(): string {
    return this.element.textContent.trim();
  }
}

@Component({
  selector: 'lv-select',
  imports: [DeviceBack, PopperExisting],
  templateUrl: './select.html',
  styleUrls: ['../text-fields/caption.css', './select.css'],
  host: {
    '[class.disabled]': 'disabled()',
    '[class.open]': 'isOpen()',
    '[attr.title]': 'null',
    '(keydown)': 'pressKey($event)',
  },
})
export class Select<Value = unknown> {
  private readonly injector = inject(Injector);
  private readonly options = contentChildren(SelectOption, { descendants: true });
  private readonly button = viewChild.required<ElementRef<HTMLElement>>('button');
  private readonly keys = new FocusKeyManager(this.options, this.injector)
    .withHomeAndEnd()
    .withTypeAhead();

  readonly style = input<'default' | 'small' | 'very-small'>('default');
  readonly title = input('');
  readonly value = input<Value>();
  readonly disabled = input(false);
  readonly labelMapper = input<(value: Value) => string>();
  readonly valueChange = output<Value>();

  protected readonly id = newUuid();
  protected readonly modifiers = [offset(4), besideControl];
  protected readonly isOpen = signal(false);
  protected readonly label = computed(() => {
    const value = this.value();
    if (value === undefined || value === null) return undefined;
    return this.labelMapper()?.(value) ?? String(value);
  });

  itemSelected(value: Value): void {
    this.close();
    this.valueChange.emit(value);
  }

  protected toggle(): void {
    if (this.isOpen()) this.close();
    else this.open();
  }

  protected close(): void {
    this.isOpen.set(false);
    this.button().nativeElement.focus();
  }

  protected pressKey(event: KeyboardEvent): void {
    if (this.isOpen()) this.pressKeyInList(event);
    else if (/^Arrow(Up|Down)$/.test(event.key) && !this.disabled()) {
      event.preventDefault();
      this.open();
    }
  }

  private open(): void {
    this.isOpen.set(true);
    const selected = this.options().findIndex((option) => option.selected());
    afterNextRender(() => this.keys.setActiveItem(Math.max(selected, 0)), {
      injector: this.injector,
    });
  }

  private pressKeyInList(event: KeyboardEvent): void {
    if (event.key === 'Escape' || event.key === 'Tab') {
      event.preventDefault();
      event.stopPropagation();
      this.close();
    } else {
      this.keys.onKeydown(event);
    }
  }
}
