import { ResourceType } from '@/core/resource-kinds';
import { newUuid } from '@/core/values';
import { entriesOfMonth } from '@/model/calendar-tables';
import { calendariumCacheKey } from '@/model/content-keys';
import type { PlaceableResource } from '@/model/project/library';
import type { CalendariumResource } from '@/model/project/resources';
import type { CalendarLayoutInput } from './layout-generator-model';
import { newStaticEntry } from './static-entries';

/** The library entry of a month's grid. Equal grids share their resource. */
export function calendariumEntryOf(month: Date, input: CalendarLayoutInput): PlaceableResource {
  const { id, svgTemplateId, specialDaysMaxCharsPerLine, nameTranslationKey, svgPosition } =
    input.calendariumModel;
  const content = {
    year: month.getFullYear(),
    month: month.getMonth(),
    holidays: entriesOfMonth(input.holidays, month),
    personalDays: entriesOfMonth(input.personalDays, month),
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
