import { Component, computed, inject } from '@angular/core';
import type { DefaultTextSettings } from '@/canvas/rich-text/default-text-settings';
import { RichTextSettings, type TextRange } from '@/canvas/rich-text/editing/rich-text-settings';
import { PX } from '@/core/geometry/units';
import { CalendarSettingKind } from '@/model/calendar-tables';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { GridActions } from '../commands/grid-actions';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';
import { SettingSlots } from './setting-slots';

/** How the selected texts look. Fonts and colours can be left to the customers. */
@Component({
  selector: 'lv-component-group-editor-text-settings',
  imports: [RichTextSettings, SettingSlots],
  template: `
    @if (look(); as look) {
      <lv-rich-text-settings
        [look]="look"
        [range]="range()"
        (lookChange)="actions.changeTexts($event)"
      />
      <h3>Default Schriftart:</h3>
      <lv-calendarium-setting-slots
        [kind]="CalendarSettingKind.fontFamily"
        [value]="settings()?.fontFamily"
        (valueChange)="actions.changeTexts({ fontFamily: $event })"
      />
      <h3>Default Farben:</h3>
      <lv-calendarium-setting-slots
        [kind]="CalendarSettingKind.color"
        [value]="settings()?.textColor"
        (valueChange)="actions.changeTexts({ textColor: $event })"
      />
    }
  `,
  styleUrl: './grid-settings.css',
})
export class GridTextSettings {
  private readonly query = inject(ComponentGroupEditorQuery);
  private readonly fonts = inject(FontMetadataQuery).enabledNonLocalFonts;
  protected readonly actions = inject(GridActions);
  protected readonly CalendarSettingKind = CalendarSettingKind;

  protected readonly settings = computed(() => this.query.selectedTexts()[0]?.custom.textSettings);
  /** What is left to the customers shows nothing here. */
  protected readonly look = computed((): DefaultTextSettings | undefined => {
    const settings = this.settings();
    return (
      settings && {
        ...settings,
        fontSize: PX(settings.fontSize),
        fontFamily: ownValue(settings.fontFamily),
        textColor: ownValue(settings.textColor),
      }
    );
  });
  protected readonly range = computed((): TextRange => ({
    fonts: this.fonts(),
    minFontSize: 8,
    maxFontSize: 600,
    isRaisedPrint: false,
    canBeRaisedPrint: false,
    customColors: [],
  }));
}

function ownValue(value: string | object): string {
  return typeof value === 'string' ? value : '';
}
