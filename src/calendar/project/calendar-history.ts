import { inject, Injectable } from '@angular/core';
import { PagedProjectHistory } from '@/projects/paged-projects/paged-project-history';
import { PersistedCalendarDesignStore } from '../design-settings/persisted-calendar-design';
import { CalendarProjectStore } from './calendar-project-store';

export const CALENDAR_HISTORY_KEY = 'calendar';
export const CALENDAR_STRUCTURE_EDITOR_HISTORY_KEY = 'calendar-structure-editor';

@Injectable({ providedIn: 'root' })
export class CalendarHistory extends PagedProjectHistory {
  constructor() {
    super(
      { project: CALENDAR_HISTORY_KEY, structureEditor: CALENDAR_STRUCTURE_EDITOR_HISTORY_KEY },
      inject(PersistedCalendarDesignStore),
      inject(CalendarProjectStore),
    );
  }
}
