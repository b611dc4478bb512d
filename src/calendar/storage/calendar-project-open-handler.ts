import { inject, Injectable } from '@angular/core';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { PagedProjectOpenHandler } from '@/projects/paged-projects/paged-project-open-handler';
import type { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { ApplyCalendarProjectLayoutActions } from '../project/calendar-layout';
import { type CalendarProject, isCalendarFrontendProject } from '../project/calendar-project';
import { CalendarProjectSetupPersistor } from '../project/calendar-project-setup';
import { CalendarProjectPersistor } from '../project/calendar-project-store';

@Injectable({ providedIn: 'root' })
export class CalendarProjectOpenHandler extends PagedProjectOpenHandler<CalendarProject> {
  private readonly setupPersistor = inject(CalendarProjectSetupPersistor);

  constructor() {
    super(inject(ApplyCalendarProjectLayoutActions), inject(CalendarProjectPersistor));
  }

  /** What was decided for a calendar that was never made says nothing about this one. */
  override async openProject(stored: ProjectModel, fromAutosave: boolean): Promise<DialogOutcome> {
    const outcome = await super.openProject(stored, fromAutosave);
    this.setupPersistor.reset();
    return outcome;
  }

  protected override requireProject(project: FrontendProject): CalendarProject {
    if (isCalendarFrontendProject(project)) return project;
    throw new Error('Mapped project is not a calendar project!');
  }
}
