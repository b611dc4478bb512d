import { computed, inject, Injectable, resource } from '@angular/core';
import { range } from 'es-toolkit';
import { monthAfterStart, specialDaysOfMonth } from '@/core/calendar-tables';
import { CalendariumGeneratorService } from '@/rendering/calendar-grids/calendarium-images';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';

/** The marked days for whose names the months of the edited design have no room. */
@Injectable()
export class DaysWithoutName {
  private readonly settings = inject(EditedCalendarDesignQuery).settings;
  private readonly grids = inject(CalendariumGeneratorService);

  private readonly found = resource({
    params: this.settings,
    loader: async ({ params: { calendarium, date, ...marked } }) => {
      const months = range(12).map((month) => monthAfterStart(month, date));
      const found = months.map((month) =>
        this.grids.daysWithoutName(calendarium, specialDaysOfMonth(marked, month)),
      );
      return (await Promise.all(found)).flat();
    },
  });

  readonly days = computed(() => (this.found.hasValue() ? this.found.value() : []));
}
