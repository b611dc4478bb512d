import { Component, computed, inject, input, output } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import type { ColorChange } from '@/ui/controls/colors/color-selector';
import { InputColorWithPopup } from '@/ui/controls/colors/input-color-with-popup';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeQuery } from '../document/query';
import { ManualModeCustomColorsAction } from './manual-mode-custom-colors-action';

/** Chooses a colour of the shop's palette or of the project. A typed one joins those of the project. */
@Component({
  selector: 'lv-mm-color-picker-popup',
  imports: [InputColorWithPopup],
  template: `
    <lv-input-color-with-popup
      [name]="name()"
      [color]="color()"
      [disabled]="disabled()"
      [small]="small()"
      [shadow]="shadow()"
      [showColorEditButtonName]="showColorEditButtonName()"
      [showTransparentColor]="showTransparentColor()"
      [closeAfterSelect]="closeAfterSelect()"
      [customColors]="customColors()"
      [predefinedColors]="predefinedColors() ?? palette()"
      (colorChanged)="choose($event)"
      (colorPickerClosed)="colorPickerClosed.emit()"
    />
  `,
})
export class ColorPickerPopup {
  private readonly runner = inject(UserActionRunner);
  private readonly customColorsAction = inject(ManualModeCustomColorsAction);
  private readonly shopColors = inject(PredefinedColors);
  private readonly query = inject(ManualModeQuery);

  readonly name = input.required<string>();
  readonly color = input.required<string>();
  /** In place of the shop's palette. */
  readonly predefinedColors = input<readonly string[]>();
  readonly disabled = input(false);
  readonly small = input(false);
  readonly shadow = input(true);
  readonly showColorEditButtonName = input(true);
  readonly showTransparentColor = input(false);
  readonly closeAfterSelect = input(false);
  readonly colorChanged = output<string>();
  readonly colorPickerClosed = output();

  protected readonly palette = this.shopColors.colors;
  protected readonly customColors = computed(() => this.query.metadata().customColors);

  constructor() {
    void this.shopColors.load();
  }

  protected async choose({ color, newCustomColor }: ColorChange): Promise<void> {
    if (!newCustomColor) return this.colorChanged.emit(color);
    const event = { source: AnalyticsEventSource.COLOR_PICKER };
    await this.runner.run(this.customColorsAction, event, { color });
  }
}
