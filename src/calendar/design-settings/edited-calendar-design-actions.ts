import { inject, Injectable } from '@angular/core';
import type { Day } from '@/core/util/dates';
import type { SpecialDay } from '@/model/calendar-tables';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { hasComposedChanges } from '@/projects/design-settings/edited-design';
import { EditedProjectDesignActions } from '@/projects/design-settings/edited-project-design-actions';
import { CalendarHistory } from '../project/calendar-history';
import { ApplyCalendarProjectLayoutActions } from '../project/calendar-layout';
import type { CalendarProject } from '../project/calendar-project';
import { CalendarProjectSetupPersistor } from '../project/calendar-project-setup';
import { CalendarProjectQuery } from '../project/calendar-project-store';
import {
  beginningWith,
  type CalendarColorSettings,
  type CalendarDesignSettings,
} from './calendar-design-settings';
import { inNewDesign } from './calendar-in-new-design';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';
import { EditedCalendarDesignPersistor } from './edited-calendar-design-store';

/** Edits the design of the calendar, which takes it over with all that follows from it. */
@Injectable({ providedIn: 'root' })
export class EditedCalendarDesignActions extends EditedProjectDesignActions<
  CalendarDesignSettings,
  CalendarProject
> {
  private readonly publicHolidays = inject(PublicHolidays).days;
  private readonly setupPersistor = inject(CalendarProjectSetupPersistor);

  protected override readonly query = inject(EditedCalendarDesignQuery);
  protected override readonly persistor = inject(EditedCalendarDesignPersistor);
  protected override readonly projectQuery = inject(CalendarProjectQuery);
  protected override readonly layoutActions = inject(ApplyCalendarProjectLayoutActions);
  protected override readonly history = inject(CalendarHistory).project;

  override setCover(_side: CoverSide, coverImageId: string | undefined): void {
    this.change({ coverImageId });
  }

  /** The first month. */
  setDate(date: Day): void {
    this.change(beginningWith(this.query.settings(), date, this.publicHolidays()));
  }

  setColors({ project, calendarium }: CalendarColorSettings): void {
    this.change({ color: project, calendariumStyle: calendarium });
  }

  setCalendarium(calendarium: CalendariumModel): void {
    this.change({ calendarium });
  }

  setHolidays(holidays: readonly SpecialDay[]): void {
    this.change({ holidays });
  }

  setPersonalDays(personalDays: readonly SpecialDay[]): void {
    this.change({ personalDays });
  }

  composeColors({ project, calendarium }: CalendarColorSettings): void {
    this.setComposed({ color: project, calendariumStyle: calendarium });
  }

  /** Photos may be given to the months before there is a calendar. */
  protected override applyInAnalysis(): void {
    super.applyInAnalysis();
    this.setupPersistor.setupStartDate(this.query.settings().date);
  }

  /** The shop only counts those of books. */
  protected override trackOwnChoice(): void {}

  /** What looks like the present choice doesn't replace it. */
  override takeOverComposed(): void {
    if (hasComposedChanges(this.query.state())) super.takeOverComposed();
    else this.discardComposed();
  }

  protected override changesOf(
    project: CalendarProject,
    settings: CalendarDesignSettings,
  ): Partial<CalendarProject> {
    return inNewDesign(project, settings, this.query.coverPhotos());
  }
}
