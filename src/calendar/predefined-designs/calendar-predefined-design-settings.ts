import { inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import {
  DEFAULT_DESIGN_COLORS,
  DEFAULT_DESIGN_SETTINGS,
  type LayoutStyle,
} from '@/model/design-settings';
import {
  asCalendarStyle,
  type CalendarColorSettings,
} from '../design-settings/calendar-design-settings';

interface PreviewedDesign {
  /** The address of a sample; absent where it could not be loaded. */
  readonly previewImage?: string | undefined;
}

interface PredefinedCalendarStyle extends PreviewedDesign {
  readonly style: LayoutStyle;
}

interface PredefinedCalendarColors extends PreviewedDesign {
  /** The key of a name for those who don't see the colours. */
  readonly languageTag?: string | undefined;
  readonly colors: CalendarColorSettings;
}

/** Styles and colours begin with the default. */
export interface CalendarPredefinedDesignSettings {
  readonly styles: readonly PredefinedCalendarStyle[];
  readonly colors: readonly PredefinedCalendarColors[];
}

@Injectable({ providedIn: 'root' })
export class CalendarPredefinedDesignSettingsStore extends Store<CalendarPredefinedDesignSettings> {
  constructor() {
    super('predefined-design-settings', 'country', { styles: [], colors: [] });
  }
}

/** The looks that the shop offers for calendars. */
@Injectable({ providedIn: 'root' })
export class CalendarPredefinedDesignSettingsQuery extends Query<CalendarPredefinedDesignSettings> {
  constructor() {
    super(inject(CalendarPredefinedDesignSettingsStore));
  }

  defaultStyle(): LayoutStyle {
    return this.getValue().styles[0]?.style ?? asCalendarStyle(DEFAULT_DESIGN_SETTINGS);
  }

  defaultColors(): CalendarColorSettings {
    return (
      this.getValue().colors[0]?.colors ?? {
        project: DEFAULT_DESIGN_COLORS,
        calendarium: DEFAULT_CALENDAR_COLORS,
      }
    );
  }
}
