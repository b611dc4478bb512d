import { inject, Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { PlaceablePhoto } from '@/model/project/library';
import { coverPlaceOf, suggestCoverPhoto } from '@/photos/cover/cover-candidates';
import type { ProductData } from '@/products/catalogue/product-data';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { calendarYearLabel } from '@/projects/calendar-year/calendar-year';
import { DesignOfNewProject } from '@/projects/design-settings/design-of-new-project';
import type { CalendarDesignSettings } from '../design-settings/calendar-design-settings';
import { type DesignedCalendar, inNewDesign } from '../design-settings/calendar-in-new-design';
import { EditedCalendarDesignQuery } from '../design-settings/edited-calendar-design-query';
import { CalendarPredefinedDesignSettingsQuery } from '../predefined-designs/calendar-predefined-design-settings';
import { CalendarProjectSetupQuery } from '../project/calendar-project-setup';

interface CalendarContent {
  readonly product: ProductData;
  readonly photos: readonly PlaceablePhoto[];
}

@Injectable({ providedIn: 'root' })
export class DesignOfNewCalendar extends DesignOfNewProject<CalendarDesignSettings> {
  private readonly predefinedQuery = inject(CalendarPredefinedDesignSettingsQuery);
  private readonly publicHolidays = inject(PublicHolidays).days;
  private readonly setupQuery = inject(CalendarProjectSetupQuery);

  protected override readonly editedDesignQuery = inject(EditedCalendarDesignQuery);

  designFor({ product, photos }: CalendarContent): DesignedCalendar {
    const defaults = this.defaultSettings(product);
    const settings = this.editedDesignQuery.settingsOfAnalysis() ?? defaults;
    const coverImageId = this.coverIdFor({ product, photos }, settings);
    const undesigned = { library: photos, designSettings: defaults };
    const coverPhotos = this.editedDesignQuery.coverPhotos();
    return inNewDesign(undesigned, { ...settings, coverImageId }, coverPhotos);
  }

  defaultSettings({ key, calendariums }: ProductData): CalendarDesignSettings {
    const [calendarium] = calendariums;
    assertDefined(calendarium, `There is no grid for the months of ${key}`);
    const { project, calendarium: calendariumStyle } = this.predefinedQuery.defaultColors();
    const date = this.setupQuery.startDate();
    return {
      title: calendarYearLabel(date),
      style: this.predefinedQuery.defaultStyle(),
      color: project,
      date,
      coverImageId: undefined,
      calendarium,
      calendariumStyle,
      holidays: this.publicHolidays(),
      personalDays: [],
    };
  }

  private coverIdFor(
    { product, photos }: CalendarContent,
    settings: CalendarDesignSettings,
  ): string | undefined {
    const { assignedManually, cover } = this.setupQuery.getValue();
    if (assignedManually) return this.coverIdIn(photos, cover?.id);
    return (
      this.coverIdIn(photos, settings.coverImageId) ??
      suggestCoverPhoto('front', photos, coverPlaceOf(product))
    );
  }
}
