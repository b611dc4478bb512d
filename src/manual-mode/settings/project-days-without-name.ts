import { computed, inject, Injectable } from '@angular/core';
import type { Day } from '@/core/util/dates';
import { deepEqual } from '@/core/util/equality';
import { type MarkedDays, type SpecialDay, specialDaysOfMonth } from '@/model/calendar-tables';
import { CalendariumGeneratorService } from '@/rendering/calendar-grids/calendarium-images';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import { CalendariumV2Drawing } from '@/rendering/calendar-grids/calendarium-v2-drawing';
import { foundDays } from '@/rendering/calendar-grids/found-days';
import { ManualModeCalendarQuery } from '../document/calendar-query';
import type { AnyCalendariumNode } from '../document/calendarium-conversion';
import { ManualModeCalendariumQuery } from '../document/calendarium-query';

interface ShownMonth {
  readonly date: Day;
  readonly grid: AnyCalendariumNode['custom'];
}

/** The marked days for whose names the months of the open calendar have no room. */
@Injectable()
export class ProjectDaysWithoutName {
  private readonly calendarQuery = inject(ManualModeCalendarQuery);
  private readonly grids = inject(ManualModeCalendariumQuery).allCalendariumNodes;
  private readonly productGrids = inject(CalendariumGeneratorService);
  private readonly designedGrids = inject(CalendariumV2Drawing);
  private readonly calendariumQuery = inject(CalendariumQuery);

  private readonly months = computed(
    () => {
      const dates = this.calendarQuery.calendariumDatesByNodeId();
      return this.grids().flatMap(({ id, custom }): readonly ShownMonth[] => {
        const date = dates.get(id);
        return date ? [{ date, grid: custom }] : [];
      });
    },
    { equal: deepEqual },
  );

  readonly days = foundDays(
    () => ({ months: this.months(), marked: this.calendarQuery.markedDays() }),
    ({ months, marked }) => Promise.all(months.map((month) => this.findIn(month, marked))),
  );

  private async findIn(
    { date, grid }: ShownMonth,
    marked: MarkedDays,
  ): Promise<readonly SpecialDay[]> {
    if (grid.type === 'calendarium-resource') {
      const days = specialDaysOfMonth(marked, date);
      return this.productGrids.daysWithoutName(grid.calendariumData, days);
    }
    const { calendariumBundleId, userSpecifiedSettings: userSettings } = grid;
    const configuration =
      await this.calendariumQuery.fetchCalendariumV2Configuration(calendariumBundleId);
    if (!configuration) return [];
    return this.designedGrids.daysWithoutName({ ...marked, configuration, date, userSettings });
  }
}
