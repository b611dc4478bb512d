import { inject, Injectable } from '@angular/core';
import { range } from 'es-toolkit';
import { monthAfterStart, specialDaysOfMonth } from '@/model/calendar-tables';
import { CalendariumGeneratorService } from '@/rendering/calendar-grids/calendarium-images';
import { foundDays } from '@/rendering/calendar-grids/found-days';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';

/** The marked days for whose names the months of the edited design have no room. */
@Injectable()
export class DaysWithoutName {
  private readonly grids = inject(CalendariumGeneratorService);

  readonly days = foundDays(
    inject(EditedCalendarDesignQuery).settings,
    ({ calendarium, date, ...marked }) => {
      const months = range(12).map((month) => monthAfterStart(month, date));
      return Promise.all(
        months.map((month) =>
          this.grids.daysWithoutName(calendarium, specialDaysOfMonth(marked, month)),
        ),
      );
    },
  );
}
