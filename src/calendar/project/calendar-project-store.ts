import { inject, Injectable } from '@angular/core';
import { mapValue } from '@/core/state/value-observable';
import { isDefined } from '@/core/values';
import { ProjectType } from '@/model/project/project-kinds';
import {
  type PagedProject,
  PagedProjectQuery,
} from '@/projects/paged-projects/paged-project-query';
import {
  PagedProjectPersistor,
  PagedProjectStore,
} from '@/projects/paged-projects/paged-project-store';
import { PersistedCalendarDesignQuery } from '../design-settings/persisted-calendar-design';
import type { CalendarProject } from './calendar-project';

@Injectable({ providedIn: 'root' })
export class CalendarProjectStore extends PagedProjectStore {
  constructor() {
    super('calendar-project-store', 'open-calendar');
  }
}

/** The open calendar. */
@Injectable({ providedIn: 'root' })
export class CalendarProjectQuery extends PagedProjectQuery<CalendarProject> {
  private readonly designQuery = inject(PersistedCalendarDesignQuery);

  constructor() {
    super(inject(CalendarProjectStore), inject(PersistedCalendarDesignQuery));
  }

  /** The copy on the cover would make a group of its photo. */
  override readonly ignoredPhotoGroupImages$ = this.designQuery.settings$.pipe(
    mapValue(({ coverImageId }) => [coverImageId].filter(isDefined)),
  );

  protected override withDesign(project: PagedProject): CalendarProject {
    const designSettings = this.designQuery.settings();
    return { ...project, projectType: ProjectType.CALENDAR, designSettings };
  }
}

@Injectable({ providedIn: 'root' })
export class CalendarProjectPersistor extends PagedProjectPersistor {
  constructor() {
    super(inject(CalendarProjectStore), inject(CalendarProjectQuery).content);
  }
}
