import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { differenceInCalendarDays, startOfMonth } from 'date-fns';
import { calendariumSettingValuesFor } from '@/rendering/calendar-grids/calendar-settings';
import { CalendariumDynamicTextFieldType as Field } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { type TextOfDate, textOfDateIn } from '@/rendering/calendar-grids/dynamic-text';
import type { GridMonth } from '@/rendering/calendar-grids/grid-texts';
import { ComponentGroupEditorQuery, DAY_FIELDS } from '../model/component-group-editor-query';

/** It begins with a Monday, so grids of both kinds show the same. */
const MONTH_OF_DESIGN = new Date(2025, 11, 1);

/** The month that the designed grid shows. */
@Injectable({ providedIn: 'root' })
export class ShownMonthQuery {
  private readonly query = inject(ComponentGroupEditorQuery);
  private readonly translateService = inject(TranslateService);
  private readonly textOfDate = textOfDateIn((key) => this.translateService.instant(key));

  readonly values = computed(() =>
    calendariumSettingValuesFor({ content: this.query.apiModel().content }, []),
  );
  readonly month = computed((): GridMonth => {
    const isPreview = this.query.isPreview();
    return {
      date: isPreview ? startOfMonth(this.query.calendariumPreviewDate()) : MONTH_OF_DESIGN,
      specialDays: [],
      values: this.values(),
      textOfDate: isPreview ? this.textOfDate : countingOn(this.textOfDate),
    };
  });
}

/** Days behind the last one get numbers of their own, by which designers can tell them apart. */
function countingOn(textOfDate: TextOfDate): TextOfDate {
  return (date, field) => {
    if (!DAY_FIELDS.includes(field)) return textOfDate(date, field);
    const day = String(differenceInCalendarDays(date, MONTH_OF_DESIGN) + 1);
    return field === Field.dayOfMonthPadded ? day.padStart(2, '0') : day;
  };
}
