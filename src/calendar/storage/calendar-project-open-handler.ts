import { inject, Injectable } from '@angular/core';
import type { FrontendProject } from '@/model/project/project';
import { PagedProjectOpenHandler } from '@/projects/paged-projects/paged-project-open-handler';
import { ApplyCalendarProjectLayoutActions } from '../project/calendar-layout';
import { type CalendarProject, isCalendarFrontendProject } from '../project/calendar-project';
import { CalendarProjectPersistor } from '../project/calendar-project-store';

@Injectable({ providedIn: 'root' })
export class CalendarProjectOpenHandler extends PagedProjectOpenHandler<CalendarProject> {
  constructor() {
    super(inject(ApplyCalendarProjectLayoutActions), inject(CalendarProjectPersistor));
  }

  protected override requireProject(project: FrontendProject): CalendarProject {
    if (isCalendarFrontendProject(project)) return project;
    throw new Error('Mapped project is not a calendar project!');
  }
}
