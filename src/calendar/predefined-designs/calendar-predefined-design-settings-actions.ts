import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { singleFlight } from '@/core/async/concurrency-pool';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { StaticResourceId } from '@/core/resource-kinds';
import { readableEntries } from '@/core/util/readable-entries';
import { colorCombination, hexColor, layoutStyle } from '@/products/designs/predefined-designs';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { StaticResourceService } from '@/resources/static-resource-service';
import { asCalendarStyle } from '../design-settings/calendar-design-settings';
import {
  type CalendarPredefinedDesignSettings,
  CalendarPredefinedDesignSettingsStore,
} from './calendar-predefined-design-settings';

const previewImageResourceId = v.string();
const calendarStyles = readableEntries(
  v.object({ previewImageResourceId, style: v.pipe(layoutStyle, v.transform(asCalendarStyle)) }),
);
const calendarColors = readableEntries(
  v.object({
    previewImageResourceId,
    languageTag: v.optional(v.string()),
    colors: v.object({
      project: colorCombination,
      calendarium: v.object({
        fontColor: hexColor,
        backgroundColor: hexColor,
        weekendColor: hexColor,
        holidayColor: hexColor,
        personalDayColor: hexColor,
      }),
    }),
  }),
);

interface Previewed {
  readonly previewImageResourceId: string;
}

/**
 * Brings what the shop offers for calendars. Whoever needs it asks for it, so that the start does
 * without; what could not be read is tried again the next time.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('CalendarPredefinedDesignSettingsActions')
export class CalendarPredefinedDesignSettingsActions {
  private readonly store = inject(CalendarPredefinedDesignSettingsStore);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly publicHolidays = inject(PublicHolidays);
  private readonly logger = inject(Logger);

  /** Never fails: a calendar can also be made with the application's own look. */
  readonly loadResources = singleFlight(async (): Promise<void> => {
    const { CALENDARS_PREDEFINED_STYLES, CALENDARS_PREDEFINED_COLORS } = StaticResourceId;
    await Promise.all([
      this.fill('styles', async () => ({
        styles: await this.withPreviews(CALENDARS_PREDEFINED_STYLES, calendarStyles),
      })),
      this.fill('colors', async () => ({
        colors: await this.withPreviews(CALENDARS_PREDEFINED_COLORS, calendarColors),
      })),
      this.publicHolidays.load(),
    ]);
  });

  private async fill(
    list: keyof CalendarPredefinedDesignSettings,
    load: () => Promise<Partial<CalendarPredefinedDesignSettings>>,
  ): Promise<void> {
    if (this.store.getValue()[list].length > 0) return;
    try {
      this.store.update(await load());
    } catch (error) {
      this.logger.error(this, `Calendars have to do without the shop's ${list}`, error);
    }
  }

  private async withPreviews<Entry extends Previewed>(
    id: StaticResourceId,
    entries: v.GenericSchema<unknown, Entry[]>,
  ) {
    const content = await this.staticResourceService.getJsonResourceContent(id);
    return Promise.all(
      v.parse(entries, content).map(async ({ previewImageResourceId, ...entry }) => ({
        ...entry,
        previewImage: await this.loadPreviewImage(previewImageResourceId),
      })),
    );
  }

  private async loadPreviewImage(id: string): Promise<string | undefined> {
    try {
      return await this.staticResourceService.getResourceUrl(id);
    } catch (error) {
      this.logger.warn(this, `There is no preview ${id}`, error);
      return undefined;
    }
  }
}
