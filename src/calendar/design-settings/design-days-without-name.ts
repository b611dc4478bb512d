import { computed, inject, Injectable } from '@angular/core';
import { range } from 'es-toolkit';
import { isCalendariumResource } from '@/core/resource-kinds';
import { monthAfterStart, specialDaysOfMonth } from '@/model/calendar-tables';
import { LibraryQuery } from '@/photos/library/library-query';
import { CalendariumGeneratorService } from '@/rendering/calendar-grids/calendarium-images';
import { foundDays } from '@/rendering/calendar-grids/found-days';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';

/** The marked days for whose names the months of the edited design have no room. */
@Injectable()
export class DesignDaysWithoutName {
  private readonly grids = inject(CalendariumGeneratorService);
  private readonly designQuery = inject(EditedCalendarDesignQuery);
  private readonly libraryQuery = inject(LibraryQuery);

  /** Until its design changes, a calendar keeps the grids with which it was stored. */
  private readonly printedGrid = computed(() => {
    const { calendarium } = this.designQuery.settings();
    if (this.designQuery.hasChangedSettings()) return calendarium;
    const resources = this.libraryQuery.all().map(({ resource }) => resource);
    return resources.find(isCalendariumResource)?.calendariumData ?? calendarium;
  });

  readonly days = foundDays(
    () => ({ ...this.designQuery.settings(), grid: this.printedGrid() }),
    ({ grid, date, ...marked }) => {
      const months = range(12).map((month) => monthAfterStart(month, date));
      return Promise.all(
        months.map((month) => this.grids.daysWithoutName(grid, specialDaysOfMonth(marked, month))),
      );
    },
  );
}
