import { inject, Injectable } from '@angular/core';
import { PagedProjectVisit } from '@/projects/paged-projects/paged-project-visit';
import { CALENDAR_HISTORY_KEY, CalendarHistory } from './calendar-history';
import { ApplyCalendarProjectLayoutActions } from './calendar-layout';
import { CalendarProjectQuery } from './calendar-project-store';

@Injectable({ providedIn: 'root' })
export class CalendarVisit extends PagedProjectVisit {
  constructor() {
    inject(CalendarHistory);
    super(
      CALENDAR_HISTORY_KEY,
      inject(CalendarProjectQuery),
      inject(ApplyCalendarProjectLayoutActions),
    );
  }
}
