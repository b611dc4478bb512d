import { computed, inject, Injectable } from '@angular/core';
import { isEqual } from 'es-toolkit';
import { formatIsoDate } from '@/core/util/dates';
import {
  dateOfYearMonth,
  holidayFromBackend,
  type MarkedDays,
  personalDayFromBackend,
} from '@/model/calendar-tables';
import { calendariumDatesByNodeId } from './mapping/calendarium-dates';
import { ManualModeQuery } from './query';

/** The months of the open project, and the days that it marks. */
@Injectable({ providedIn: 'root' })
export class ManualModeCalendarQuery {
  private readonly manualModeQuery = inject(ManualModeQuery);

  readonly calendariumFeature = computed(
    () => this.manualModeQuery.metadata().featureData.calendarium,
  );

  readonly markedDays = computed<MarkedDays>(() => {
    const { holidays = [], personalDays = [] } = this.calendariumFeature() ?? {};
    return {
      holidays: holidays.map(holidayFromBackend),
      personalDays: personalDays.map(personalDayFromBackend),
    };
  });

  /** The first day of the first month; without one it is the current month. */
  readonly startDate = computed(() =>
    dateOfYearMonth(this.calendariumFeature()?.startDate ?? formatIsoDate(new Date())),
  );

  /** The first day of the month that each grid shows. */
  readonly calendariumDatesByNodeId = computed(
    () => {
      const { nodes, app } = this.manualModeQuery.persistedData();
      return calendariumDatesByNodeId(nodes, app.pages, this.startDate());
    },
    { equal: isEqual },
  );
}
