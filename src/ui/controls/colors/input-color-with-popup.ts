import { Component, computed, ElementRef, input, output, signal, viewChild } from '@angular/core';
import { offset } from '@floating-ui/dom';
import { DeviceBack } from '../../directives/device-back';
import { Popper } from '../../popup/popper';
import type { PopupModifier } from '../../popup/popup-position';
import { ButtonClose } from '../buttons/buttons';
import { ColorEditButton } from './color-edit-button';
import { ColorSelector, ColorSelectorGridSize } from './color-selector';
import type { ColorChange } from './color-selector';

@Component({
  selector: 'lv-input-color-with-popup',
  imports: [ButtonClose, ColorEditButton, ColorSelector, DeviceBack, Popper],
  templateUrl: './input-color-with-popup.html',
  styleUrl: './input-color-with-popup.css',
  host: { '(window:click)': 'closePicker($event)', '(keydown.escape)': 'closeByKey($event)' },
})
export class InputColorWithPopup {
  private readonly editButton = viewChild.required('editButton', {
    read: ElementRef<HTMLElement>,
  });

  readonly name = input.required<string>();
  readonly predefinedColors = input.required<readonly string[]>();
  readonly customColors = input<readonly string[]>([]);
  readonly color = input.required<string>();
  readonly disabled = input(false);
  readonly small = input(false);
  readonly closeAfterSelect = input(false);
  readonly showTransparentColor = input(false);
  readonly shadow = input(true);
  readonly showColorEditButtonName = input(true);
  readonly customPopperModifiers = input<readonly PopupModifier[]>([]);
  readonly colorChanged = output<ColorChange>();
  readonly colorPickerClosed = output();

  protected readonly gridSize = ColorSelectorGridSize.SMALL;
  protected readonly isOpen = signal(false);
  protected readonly modifiers = computed(() => [
    offset({ mainAxis: 0, crossAxis: 20 }),
    ...this.customPopperModifiers(),
  ]);

  protected togglePicker(): void {
    if (this.isOpen()) this.closePicker();
    else this.isOpen.set(true);
  }

  /** A click on the edit button is the button's own business. */
  protected closePicker(click?: Event): void {
    if (click && this.editButton().nativeElement.contains(click.target as Node)) return;
    if (!this.isOpen()) return;
    this.isOpen.set(false);
    this.colorPickerClosed.emit();
  }

  protected closeByKey(event: Event): void {
    if (!this.isOpen()) return;
    event.stopPropagation();
    this.closePicker();
    this.editButton().nativeElement.querySelector('button')?.focus();
  }

  protected select(change: ColorChange): void {
    if (this.closeAfterSelect()) this.closePicker();
    this.colorChanged.emit(change);
  }
}
