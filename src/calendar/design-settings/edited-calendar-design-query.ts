import { inject, Injectable } from '@angular/core';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { EditedProjectDesignQuery } from '@/projects/design-settings/edited-project-design-query';
import {
  type CalendarDesignSettings,
  calendarDesignSettingsEqual,
} from './calendar-design-settings';
import { EditedCalendarDesignStore } from './edited-calendar-design-store';
import { PersistedCalendarDesignQuery } from './persisted-calendar-design';

@Injectable({ providedIn: 'root' })
export class EditedCalendarDesignQuery extends EditedProjectDesignQuery<CalendarDesignSettings> {
  override readonly persistedSettings = inject(PersistedCalendarDesignQuery).settings;
  protected override readonly areEqual = calendarDesignSettingsEqual;

  constructor() {
    super(inject(EditedCalendarDesignStore));
  }

  /** A calendar has no back that could show a photo. */
  protected override coverIdOf({ coverImageId }: CalendarDesignSettings, side: CoverSide) {
    return side === 'front' ? coverImageId : undefined;
  }
}
