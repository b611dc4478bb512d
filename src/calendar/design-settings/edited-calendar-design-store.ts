import { inject, Injectable } from '@angular/core';
import {
  EditedProjectDesignPersistor,
  EditedProjectDesignStore,
} from '@/projects/design-settings/edited-project-design-store';
import type { CalendarDesignSettings } from './calendar-design-settings';
import { emptyCalendarDesign } from './persisted-calendar-design';

@Injectable({ providedIn: 'root' })
export class EditedCalendarDesignStore extends EditedProjectDesignStore<CalendarDesignSettings> {
  constructor() {
    super('edited-calendar-design', 'open-calendar', emptyCalendarDesign());
  }
}

@Injectable({ providedIn: 'root' })
export class EditedCalendarDesignPersistor extends EditedProjectDesignPersistor<CalendarDesignSettings> {
  constructor() {
    super(inject(EditedCalendarDesignStore));
  }
}
