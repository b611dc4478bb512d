import { Component, computed, inject } from '@angular/core';
import {
  CalendariumDynamicTextFieldGeneratorType as Start,
  CalendariumDynamicTextFieldType as Field,
} from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { Checkbox2 } from '@/ui/controls/choices/checkbox';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { InputNumberV3 } from '@/ui/controls/numbers/input-number-v3';
import { GridActions } from '../commands/grid-actions';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';
import { isDynamicTextNode } from '../model/grid-nodes';

const FIELD_TYPES = new Map([
  [Field.weekDayLong, 'Wochentag lang'],
  [Field.weekDayShort, 'Wochentag kurz'],
  [Field.monthLong, 'Monat lang'],
  [Field.monthShort, 'Monat kurz'],
  [Field.monthNumber, 'Monat Nummer'],
  [Field.monthNumberPadded, 'Monat Nummer (mit führender 0)'],
  [Field.year, 'Jahr'],
  [Field.yearShort, 'Jahr kurz'],
  [Field.dayOfMonth, 'Tag des Monats'],
  [Field.dayOfMonthPadded, 'Tag des Monats (mit führender 0)'],
  [Field.dayOfYear, 'Tag des Jahres'],
  [Field.weekOfYear, 'Woche des Jahres'],
]);

const GENERATOR_TYPES = new Map([
  [Start.StartsWithMonday, 'Start am Montag'],
  [Start.StartsWithFirstDayOfMonth, 'Start am ersten Monatstag'],
]);

/** Adds texts that depend on the month, and says what the selected ones tell of it. */
@Component({
  selector: 'lv-component-group-editor-add-dynamic-text',
  imports: [Checkbox2, InputNumberV3, Select, SelectOption],
  template: `
    <button type="button" lv-button-primary (click)="actions.addDynamicText()">
      Dynamisches Textfeld hinzufügen
    </button>
    @if (settings(); as settings) {
      <lv-select
        title="Feldtyp"
        [value]="settings.fieldType"
        [labelMapper]="nameOfField"
        (valueChange)="actions.changeFields({ fieldType: $event })"
      >
        @for (type of fieldTypes; track type[0]) {
          <lv-select-option [value]="type[0]">{{ type[1] }}</lv-select-option>
        }
      </lv-select>
      <div class="row">
        <span>Offset:</span>
        <lv-input-number-v3
          aria-label="Offset"
          [min]="0"
          [max]="1000"
          [value]="settings.offset"
          (valueChange)="actions.changeFields({ offset: $event })"
        />
      </div>
      <label class="row">
        Nur anzeigen wenn der Tag im Monat existiert
        <lv-checkbox2
          [checked]="settings.limitToStartMonth"
          (checkedChange)="actions.changeFields({ limitToStartMonth: $event })"
        />
      </label>
      <lv-select
        title="Calendarium Typ"
        [value]="settings.generatorType"
        [labelMapper]="nameOfGenerator"
        (valueChange)="actions.changeFields({ generatorType: $event })"
      >
        @for (type of generatorTypes; track type[0]) {
          <lv-select-option [value]="type[0]">{{ type[1] }}</lv-select-option>
        }
      </lv-select>
    }
  `,
  styleUrl: './grid-settings.css',
})
export class DynamicTextSettings {
  private readonly query = inject(ComponentGroupEditorQuery);
  protected readonly actions = inject(GridActions);
  protected readonly fieldTypes = [...FIELD_TYPES];
  protected readonly generatorTypes = [...GENERATOR_TYPES];
  protected readonly nameOfField = (type: Field) => FIELD_TYPES.get(type) ?? '';
  protected readonly nameOfGenerator = (type: Start) => GENERATOR_TYPES.get(type) ?? '';

  /** Of the first one, while nothing else is selected. */
  protected readonly settings = computed(() => {
    const nodes = this.query.selectedNodes();
    return nodes.every(isDynamicTextNode) ? nodes[0]?.custom.settings : undefined;
  });
}
