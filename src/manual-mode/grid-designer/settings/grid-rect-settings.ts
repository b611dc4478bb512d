import { Component, computed, inject } from '@angular/core';
import { CalendarSettingKind } from '@/model/calendar-tables';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import { InputColorWithPopup } from '@/ui/controls/colors/input-color-with-popup';
import { InputNumberV3 } from '@/ui/controls/numbers/input-number-v3';
import { GridActions } from '../commands/grid-actions';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';
import type { GridRectData } from '../model/grid-nodes';
import { SettingSlots, type TextOrSetting } from './setting-slots';

const LONGEST = 10_000;

/** How the selected rectangles look. */
@Component({
  selector: 'lv-component-group-editor-rect-settings',
  imports: [InputColorWithPopup, InputNumberV3, SettingSlots],
  template: `
    @if (rect(); as rect) {
      @for (each of colors(); track each.label) {
        <h3>{{ each.label }}</h3>
        <lv-calendarium-setting-slots
          [kind]="CalendarSettingKind.color"
          [value]="each.color"
          (valueChange)="change(each.name, $event)"
        />
        <lv-input-color-with-popup
          name="Manuell"
          [small]="true"
          [color]="each.ownColor"
          [predefinedColors]="palette()"
          (colorChanged)="$event.newCustomColor || change(each.name, $event.color)"
        />
      }
      @for (each of lengths(); track each.label) {
        <div class="row">
          <span>{{ each.label }}</span>
          <lv-input-number-v3
            [aria-label]="each.label"
            [min]="0"
            [max]="LONGEST"
            [value]="each.value"
            (valueChange)="change(each.name, $event)"
          />
        </div>
      }
    }
  `,
  styleUrl: './grid-settings.css',
})
export class GridRectSettings {
  private readonly query = inject(ComponentGroupEditorQuery);
  private readonly predefinedColors = inject(PredefinedColors);
  private readonly actions = inject(GridActions);
  protected readonly palette = this.predefinedColors.colors;
  protected readonly CalendarSettingKind = CalendarSettingKind;
  protected readonly LONGEST = LONGEST;

  protected readonly rect = computed(() => this.query.selectedRects()[0]?.custom);
  protected readonly colors = computed(() => {
    const { fillColor = '', borderColor = fillColor } = this.rect() ?? {};
    return [
      { label: 'Fill Color', name: 'fillColor' as const, color: fillColor },
      { label: 'Border Color', name: 'borderColor' as const, color: borderColor },
    ].map((each) => ({
      ...each,
      ownColor: typeof each.color === 'string' ? each.color : '',
    }));
  });
  protected readonly lengths = computed(() => {
    const { cornerRadius = 0, borderWidth = 0 } = this.rect() ?? {};
    return [
      { label: 'Corner Radius', name: 'cornerRadius' as const, value: cornerRadius },
      { label: 'Border Width', name: 'borderWidth' as const, value: borderWidth },
    ];
  });

  constructor() {
    void this.predefinedColors.load();
  }

  protected change(name: keyof GridRectData, value: TextOrSetting | number): void {
    this.actions.changeRects({ [name]: value });
  }
}
