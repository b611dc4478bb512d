import { inject, Injectable } from '@angular/core';
import { PagedProjectPostSaveHandler } from '@/projects/paged-projects/paged-project-post-save-handler';
import { CalendarProjectPersistor } from '../project/calendar-project-store';

@Injectable({ providedIn: 'root' })
export class CalendarPostSaveHandler extends PagedProjectPostSaveHandler {
  constructor() {
    super(inject(CalendarProjectPersistor));
  }
}
