import * as v from 'valibot';
import { MimeType, ResourceType } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import type { Day } from '@/core/util/dates';
import {
  calendarSettingValueSchema,
  entriesOfMonth,
  holidayFromBackend,
  type MarkedDays,
  personalDayFromBackend,
  yearMonthDate,
} from '@/model/calendar-tables';
import { isCalendarProjectModel, isPageBasedProjectModel } from '@/model/project/project-guards';
import type { CalendariumResource, CalendariumV2Resource } from '@/model/project/resources';
import type { ProjectModel, StoredSpecialDays } from '@/model/project/stored-project';
import type { StoredCalendarium, StoredCalendariumV2 } from '@/model/project/stored-resources';
import { requireRenderResolution } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';

const userSettingsSchema = v.array(calendarSettingValueSchema);

export const calendariumV1ResourceMapper = {
  toFrontend(
    stored: StoredCalendarium,
    project: ProjectModel,
    { calendariums }: Pick<ProductData, 'calendariums'>,
  ): CalendariumResource {
    const { id, year, month, calendariumModelId, specialDaysMaxCharsPerLine } = stored;
    const model = calendariums.find((candidate) => candidate.id === calendariumModelId);
    assertDefined(
      model,
      `Product is missing required CalendariumModel with id ${calendariumModelId}.`,
    );
    return {
      id,
      type: ResourceType.CALENDARIUM_RESOURCE,
      year,
      month,
      calendariumData: {
        svgTemplateId: model.svgTemplateId,
        calendariumModelId,
        specialDaysMaxCharsPerLine,
        calendariumModelNameTranslationKey: model.nameTranslationKey,
      },
      ...stored.calendariumSettings,
      ...markedDaysOf(project, yearMonthDate(year, month)),
    };
  },

  toBackend(calendarium: CalendariumResource): StoredCalendarium {
    const { id, year, month, calendariumData } = calendarium;
    const { backgroundColor, fontColor, weekendColor, holidayColor, personalDayColor } =
      calendarium;
    return {
      id,
      type: 'calendariumProjectResource',
      mimeType: MimeType.PNG.identifier,
      url: '',
      year,
      month,
      specialDaysMaxCharsPerLine: calendariumData.specialDaysMaxCharsPerLine,
      calendariumModelId: calendariumData.calendariumModelId,
      calendariumSettings: {
        backgroundColor,
        fontColor,
        weekendColor,
        holidayColor,
        personalDayColor,
      },
    };
  },
};

export const calendariumV2ToFrontendMapper = {
  toFrontend(
    { id, year, month, userSpecificSettings, bundleId }: StoredCalendariumV2,
    project: ProjectModel,
    product: ProductData,
  ): CalendariumV2Resource {
    const date = yearMonthDate(year, month);
    return {
      id,
      type: ResourceType.CALENDARIUM_V2_RESOURCE,
      date,
      ...markedDaysOf(project, date),
      userSettings: v.parse(userSettingsSchema, userSpecificSettings),
      bundleId,
      productRenderPPI: requireRenderResolution(product),
    };
  },
};

/** The days that a customer has marked in a project; manual projects keep them with a feature. */
function calendariumSpecialDaysOf(project: ProjectModel): StoredSpecialDays {
  if (isCalendarProjectModel(project)) return project;
  const days = isPageBasedProjectModel(project) ? project.featureData.calendarium : undefined;
  assertDefined(
    days,
    `Project type should be calendar or page-based with existing feature data, but is ${project.type}.`,
  );
  return days;
}

function markedDaysOf(project: ProjectModel, month: Day): MarkedDays {
  const { holidays, personalDays } = calendariumSpecialDaysOf(project);
  return {
    holidays: entriesOfMonth(holidays.map(holidayFromBackend), month),
    personalDays: entriesOfMonth(personalDays.map(personalDayFromBackend), month),
  };
}
