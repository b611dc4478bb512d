import { entriesOfMonth } from '@/core/calendar-tables';
import { calendariumCacheKey } from '@/core/content-keys';
import type { PlaceableResource } from '@/core/project-model/library';
import type { CalendariumResource } from '@/core/project-model/resources';
import { ResourceType } from '@/core/resource-kinds';
import { newUuid } from '@/core/values';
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
