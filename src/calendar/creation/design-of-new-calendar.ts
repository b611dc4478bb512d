import { inject, Injectable } from '@angular/core';
import type { PlaceablePhoto } from '@/core/project-model/library';
import { assertDefined } from '@/core/util/assertions';
import { suggestFrontCoverPhoto } from '@/photos/cover/cover-candidates';
import type { ProductData } from '@/products/catalogue/product-data';
import { coverCopiesFor, withCoverCopies } from '@/projects/paged-projects/cover-copies';
import type { CalendarDesignSettings } from '../design-settings/calendar-design-settings';
import { CalendarPredefinedDesignSettingsQuery } from '../predefined-designs/calendar-predefined-design-settings';
import type { CalendarProject } from '../project/calendar-project';
import { CalendarProjectSetupQuery } from '../project/calendar-project-setup';
import { calendarYearLabel } from '../project/calendar-year';

interface CalendarContent {
  readonly product: ProductData;
  readonly photos: readonly PlaceablePhoto[];
}

@Injectable({ providedIn: 'root' })
export class DesignOfNewCalendar {
  private readonly predefinedQuery = inject(CalendarPredefinedDesignSettingsQuery);
  private readonly setupQuery = inject(CalendarProjectSetupQuery);

  designFor(content: CalendarContent): Pick<CalendarProject, 'library' | 'designSettings'> {
    const { photos } = content;
    const cover = coverCopiesFor(photos, this.coverIdsFor(photos), []);
    const [coverImageId] = cover.newCoverIds;
    return {
      library: withCoverCopies(photos, [cover]),
      designSettings: { ...this.defaultSettings(content.product), coverImageId },
    };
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
      holidays: this.predefinedQuery.getValue().holidays,
      personalDays: [],
    };
  }

  private coverIdsFor(photos: readonly PlaceablePhoto[]): readonly string[] {
    const { assignedManually, cover } = this.setupQuery.getValue();
    const id = assignedManually
      ? photos.find(({ resource }) => resource.id === cover?.id)?.id
      : suggestFrontCoverPhoto(photos);
    return id === undefined ? [] : [id];
  }
}
