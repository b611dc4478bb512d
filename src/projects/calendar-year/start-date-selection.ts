import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import type { Day } from '@/core/util/dates';
import {
  type Month,
  monthTranslationKey,
  partsOfDay,
  yearMonthDate,
} from '@/model/calendar-tables';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { calendarEndDate } from './calendar-year';
import { CalendarStartDateSelectionYear } from './start-date-selection-year';

/** With which month a calendar begins, and which twelve it has then. */
@Component({
  selector: 'lv-calendar-start-date-selection',
  imports: [CalendarStartDateSelectionYear, Select, SelectOption, TranslatePipe],
  template: `
    <lv-calendar-start-date-selection-year
      [startDate]="startDate()"
      [availableYears]="availableYears()"
      (startDateChange)="startDateChange.emit($event)"
    />
    <lv-select
      [title]="'CALENDAR.START_MONTH' | translate"
      [value]="month()"
      [labelMapper]="nameOf"
      (valueChange)="choose($event)"
    >
      @for (month of availableMonths(); track month) {
        <lv-select-option [value]="month">{{ nameOf(month) }}</lv-select-option>
      }
    </lv-select>
    <p role="status" [textContent]="shownMonths()"></p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-5);
    }

    p {
      font-family: var(--font-display);
      font-size: var(--text-lg);
      text-align: center;

      /* Czech and Slovak write months small, unless they begin a line. */
      &::first-letter {
        text-transform: uppercase;
      }
    }
  `,
})
export class CalendarStartDateSelection {
  private readonly translateService = inject(TranslateService);
  private readonly monthFormat = new Intl.DateTimeFormat(pageLanguageOf(inject(appLocale)()), {
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  });

  readonly startDate = input.required<Day>();
  readonly availableYears = input.required<readonly number[]>();
  readonly availableMonths = input.required<readonly Month[]>();
  readonly startDateChange = output<Day>();

  protected readonly month = computed<Month>(() => partsOfDay(this.startDate()).month);
  protected readonly shownMonths = computed(() =>
    this.monthFormat.formatRange(
      new Date(this.startDate()),
      new Date(calendarEndDate(this.startDate())),
    ),
  );

  protected readonly nameOf = (month: Month): string =>
    String(this.translateService.instant(monthTranslationKey(month)));

  protected choose(month: Month): void {
    this.startDateChange.emit(yearMonthDate(partsOfDay(this.startDate()).year, month));
  }
}
