import { ResourceType } from '@/core/resource-kinds';
import type { Day } from '@/core/util/dates';
import { newUuid } from '@/core/values';
import { entriesOfMonth, partsOfDay } from '@/model/calendar-tables';
import { calendariumCacheKey } from '@/model/content-keys';
import type { PlaceableResource } from '@/model/project/library';
import type { CalendariumResource } from '@/model/project/resources';
import type { CalendarLayoutInput } from './layout-generator-model';
import { newStaticEntry } from './static-entries';

/** The library entry of a month's grid. Equal grids share their resource. */
export function calendariumEntryOf(date: Day, input: CalendarLayoutInput): PlaceableResource {
  const { id, svgTemplateId, specialDaysMaxCharsPerLine, nameTranslationKey, svgPosition } =
    input.calendariumModel;
  const { year, month } = partsOfDay(date);
  const content = {
    year,
    month,
    holidays: entriesOfMonth(input.holidays, date),
    personalDays: entriesOfMonth(input.personalDays, date),
  };
  const resource: CalendariumResource = {
    id: calendariumCacheKey({
      ...content,
      grid: { svgTemplateId, specialDaysMaxCharsPerLine },
      colors: input.calendariumColors,
      appVersion: input.appVersion,
      gridResourceVersion: input.calendariumResourceVersion,
    }),
    type: ResourceType.CALENDARIUM_RESOURCE,
    ...content,
    ...input.calendariumColors,
    calendariumData: {
      svgTemplateId,
      calendariumModelId: id,
      specialDaysMaxCharsPerLine,
      calendariumModelNameTranslationKey: nameTranslationKey,
    },
  };
  return newStaticEntry(newUuid(), resource, svgPosition);
}
