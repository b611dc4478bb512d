import { inject, Injectable } from '@angular/core';
import { PagedProjectVisit } from '@/projects/paged-projects/paged-project-visit';
import { CalendarHistory } from './calendar-history';
import { ApplyCalendarProjectLayoutActions } from './calendar-layout';
import { CalendarProjectQuery } from './calendar-project-store';

@Injectable({ providedIn: 'root' })
export class CalendarVisit extends PagedProjectVisit {
  constructor() {
    super(
      inject(CalendarHistory).project,
      inject(CalendarProjectQuery),
      inject(ApplyCalendarProjectLayoutActions),
    );
  }
}
