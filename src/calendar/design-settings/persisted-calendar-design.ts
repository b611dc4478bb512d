import { inject, Injectable } from '@angular/core';
import { MM } from '@/core/geometry/units';
import { Query, selectSignal } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { valueOf$ } from '@/core/state/value-observable';
import { formatIsoDate } from '@/core/util/dates';
import { dateOfYearMonth, DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import { DEFAULT_DESIGN_COLORS, DEFAULT_DESIGN_SETTINGS } from '@/model/design-settings';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import {
  type CalendarDesignSettings,
  calendarDesignSettingsEqual,
} from './calendar-design-settings';

interface PersistedCalendarDesign {
  readonly settings: CalendarDesignSettings;
}

const NO_CALENDARIUM: CalendariumModel = {
  id: '',
  svgTemplateId: '',
  nameTranslationKey: '',
  specialDaysMaxCharsPerLine: 80,
  innerPageLayoutRegionSetId: '',
  svgPosition: { centerX: MM(0), centerY: MM(0), width: MM(0), height: MM(0), rotation: 0 },
};

/** For stores that hold a design before there is a calendar. */
export function emptyCalendarDesign(): CalendarDesignSettings {
  return {
    title: '',
    style: DEFAULT_DESIGN_SETTINGS,
    color: DEFAULT_DESIGN_COLORS,
    date: dateOfYearMonth(formatIsoDate(new Date())),
    coverImageId: undefined,
    calendarium: NO_CALENDARIUM,
    calendariumStyle: DEFAULT_CALENDAR_COLORS,
    holidays: [],
    personalDays: [],
  };
}

@Injectable({ providedIn: 'root' })
export class PersistedCalendarDesignStore extends Store<PersistedCalendarDesign> {
  constructor() {
    super('persisted-calendar-project-design-settings-store', 'open-calendar', {
      settings: emptyCalendarDesign(),
    });
  }

  /** Settings that say the same would count as a change of the calendar. */
  protected override preUpdate(previous: PersistedCalendarDesign, next: PersistedCalendarDesign) {
    return calendarDesignSettingsEqual(previous.settings, next.settings) ? previous : next;
  }
}

/** The design that the pages of the open calendar have. */
@Injectable({ providedIn: 'root' })
export class PersistedCalendarDesignQuery extends Query<PersistedCalendarDesign> {
  constructor() {
    super(inject(PersistedCalendarDesignStore));
  }

  readonly settings = selectSignal(this, ({ settings }) => settings);
  readonly settings$ = valueOf$(this, 'settings');
}

@Injectable({ providedIn: 'root' })
export class PersistedCalendarDesignPersistor {
  private readonly store = inject(PersistedCalendarDesignStore);

  setSettings(settings: CalendarDesignSettings): void {
    this.store.update({ settings });
  }
}
