import { inject, Injectable } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { type Day, formatIsoDate } from '@/core/util/dates';
import { dateOfYearMonth } from '@/model/calendar-tables';
import type { ResourceWarning } from '@/model/project-warnings';
import type { LoadedPhoto } from '@/model/project/photo';

/** The photos that the customer has given to one month. */
export interface AssignedMonth {
  readonly images: readonly LoadedPhoto[];
}

/** What is decided about a calendar before there is one. */
export interface CalendarProjectSetup {
  /** The first day of the first month; absent until the customer has chosen it. */
  readonly startDate: Day | undefined;
  /** Whether the customer has given the photos to the months by hand. */
  readonly assignedManually: boolean;
  /** Always twelve, in the order of the calendar. */
  readonly sections: readonly AssignedMonth[];
  readonly cover: LoadedPhoto | undefined;
  readonly photoErrors: readonly ResourceWarning[];
}

export const NO_ASSIGNED_MONTHS: readonly AssignedMonth[] = Array.from({ length: 12 }, () => ({
  images: [],
}));

@Injectable({ providedIn: 'root' })
class CalendarProjectSetupStore extends Store<CalendarProjectSetup> {
  constructor() {
    super('calendar-project-setup', 'coming-project', {
      startDate: undefined,
      assignedManually: false,
      sections: NO_ASSIGNED_MONTHS,
      cover: undefined,
      photoErrors: [],
    });
  }
}

@Injectable({ providedIn: 'root' })
export class CalendarProjectSetupQuery extends Query<CalendarProjectSetup> {
  constructor() {
    super(inject(CalendarProjectSetupStore));
  }

  readonly startDate = selectSignal(
    this,
    ({ startDate }) => startDate ?? dateOfYearMonth(formatIsoDate(new Date())),
  );
}

@Injectable({ providedIn: 'root' })
export class CalendarProjectSetupPersistor {
  private readonly store = inject(CalendarProjectSetupStore);

  setupStartDate(date: Day): void {
    this.store.update({ startDate: dateOfYearMonth(date) });
  }

  update(changes: Partial<CalendarProjectSetup>): void {
    this.store.update(changes);
  }
}
