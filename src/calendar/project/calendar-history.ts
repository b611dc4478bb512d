import { inject, Injectable } from '@angular/core';
import { PagedProjectHistory } from '@/projects/paged-projects/paged-project-history';
import { PersistedCalendarDesignStore } from '../design-settings/persisted-calendar-design';
import { CalendarProjectStore } from './calendar-project-store';

@Injectable({ providedIn: 'root' })
export class CalendarHistory extends PagedProjectHistory {
  constructor() {
    super(
      { project: 'calendar', structureEditor: 'calendar-structure-editor' },
      inject(PersistedCalendarDesignStore),
      inject(CalendarProjectStore),
    );
  }
}
