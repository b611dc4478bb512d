import { Component, computed, inject } from '@angular/core';
import { isClipartNode } from '@/canvas/document/node-kinds';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import {
  type ColorChange,
  ColorSelector,
  ColorSelectorGridSize,
} from '@/ui/controls/colors/color-selector';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { ColorClipartAction } from '../actions/cliparts/clipart-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeCustomColorsAction } from '../colors/manual-mode-custom-colors-action';
import { ManualModeQuery } from '../document/query';
import { ManualModeSelectionQuery } from '../view/selection';

/** Gives the selected clipart another colour. Of several, that is the first one. */
@Component({
  selector: 'lv-clipart-color-panel',
  imports: [ColorSelector],
  template: `
    <lv-color-selector
      [class.code-beside]="display.isTabletSignal()"
      [gridSize]="gridSize"
      [horizontalGrid]="true"
      [rowCount]="2"
      [hideCustomColorInput]="display.isPhoneSignal()"
      [hideCustomColorInfoText]="true"
      [scrollToSelected]="true"
      [selectedColor]="clipart()?.custom?.customColors?.[0]"
      [predefinedColors]="palette()"
      [customColors]="customColors()"
      (selectedColorChange)="choose($event)"
    />
  `,
})
export class ClipartColorPanel {
  private readonly runner = inject(UserActionRunner);
  private readonly colorClipartAction = inject(ColorClipartAction);
  private readonly customColorsAction = inject(ManualModeCustomColorsAction);
  private readonly selectedNodes = inject(ManualModeSelectionQuery).selectedNodes;
  private readonly query = inject(ManualModeQuery);
  private readonly shopColors = inject(PredefinedColors);

  /** Phones have no room to type a colour, tablets only beside the others. */
  protected readonly display = inject(IsDisplayService);
  protected readonly gridSize = ColorSelectorGridSize.MOBILE_BOTTOM;
  protected readonly palette = this.shopColors.colors;
  protected readonly customColors = computed(() => this.query.metadata().customColors);
  protected readonly clipart = computed(() => this.selectedNodes().find(isClipartNode));

  constructor() {
    void this.shopColors.load();
  }

  protected async choose({ color, newCustomColor }: ColorChange): Promise<void> {
    if (newCustomColor) {
      const event = { source: AnalyticsEventSource.COLOR_PICKER };
      return this.runner.run(this.customColorsAction, event, { color });
    }
    const clipart = this.clipart();
    if (!clipart) return;
    const event = { source: AnalyticsEventSource.ACTION_MENU };
    const colors = clipart.custom.customColors.with(0, color);
    await this.runner.run(this.colorClipartAction, event, { nodeId: clipart.id, colors });
  }
}
