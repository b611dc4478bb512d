import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { Day } from '@/core/util/dates';
import type { SpecialDay } from '@/model/calendar-tables';
import { CalendarHolidays } from '@/projects/calendar-year/calendar-holidays';
import { CalendarPersonalDaysComponent } from '@/projects/calendar-year/calendar-personal-days';
import { calendarEndDate } from '@/projects/calendar-year/calendar-year';
import {
  CalendarSetHolidaysAction,
  CalendarSetPersonalDaysAction,
} from '../actions/calendar/calendar-days-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeCalendarQuery } from '../document/calendar-query';
import { ManualModeCalendariumQuery } from '../document/calendarium-query';
import { CollapsibleSection } from './collapsible-section';
import { ProjectDaysWithoutName } from './project-days-without-name';

const EVENT = { source: AnalyticsEventSource.SIDEBAR };

/** The days that the open calendar marks. */
@Component({
  selector: 'lv-sidebar-events',
  imports: [CalendarHolidays, CalendarPersonalDaysComponent, CollapsibleSection, TranslatePipe],
  template: `
    <lv-collapsible-section [name]="'CALENDAR.DESIGN.EVENTS.TITLE' | translate">
      <lv-calendar-personal-days
        appearance="minimalistic"
        [personalDays]="markedDays().personalDays"
        [withoutName]="daysWithoutName()"
        [min]="start()"
        [max]="end()"
        [suggestedDate]="shownMonth()"
        (personalDaysChange)="changePersonalDays($event)"
      />
    </lv-collapsible-section>
    <lv-collapsible-section [name]="'CALENDAR.DESIGN.HOLIDAYS.TITLE' | translate">
      <lv-calendar-holidays
        [holidays]="markedDays().holidays"
        [startDate]="start()"
        [endDate]="end()"
        (holidaysChange)="changeHolidays($event)"
      />
    </lv-collapsible-section>
  `,
  styles: `
    :host {
      --special-days-max-height: none;

      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
      padding: var(--space-3);
    }
  `,
  providers: [ProjectDaysWithoutName],
})
export class CalendarDays {
  private readonly runner = inject(UserActionRunner);
  private readonly setPersonalDays = inject(CalendarSetPersonalDaysAction);
  private readonly setHolidays = inject(CalendarSetHolidaysAction);
  private readonly query = inject(ManualModeCalendarQuery);
  private readonly calendariumQuery = inject(ManualModeCalendariumQuery);

  /** Where the customer is about to choose another first month than that of the calendar. */
  readonly startDate = input<Day>();

  protected readonly markedDays = this.query.markedDays;
  protected readonly daysWithoutName = inject(ProjectDaysWithoutName).days;
  protected readonly start = computed(() => this.startDate() ?? this.query.startDate());
  protected readonly end = computed(() => calendarEndDate(this.start()));
  /** Absent on the cover, and where another first month would leave it out. */
  protected readonly shownMonth = computed(() => {
    const grid = this.calendariumQuery.selectedPageCalendariumNode();
    const month = grid && this.query.calendariumDatesByNodeId().get(grid.id);
    return month && month >= this.start() && month <= this.end() ? month : undefined;
  });

  protected async changePersonalDays(days: readonly SpecialDay[]): Promise<void> {
    await this.runner.run(this.setPersonalDays, EVENT, days);
  }

  protected async changeHolidays(days: readonly SpecialDay[]): Promise<void> {
    await this.runner.run(this.setHolidays, EVENT, days);
  }
}
