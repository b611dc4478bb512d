import * as v from 'valibot';
import type { CalendariumNode, CalendariumV2Node } from '@/canvas/document/manual-mode-node';
import { Degree } from '@/core/geometry/units';
import { MimeType } from '@/core/resource-kinds';
import type { Day } from '@/core/util/dates';
import { calendarSettingValueSchema, partsOfDay } from '@/model/calendar-tables';
import type { StoredCalendarium, StoredCalendariumV2 } from '@/model/project/stored-resources';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import { fixedAt } from './page-node-mappers';
import {
  ABOVE_ALL,
  fromBackendPlacement,
  type PlacedPageResource,
  plainPageResource,
  type StoredNode,
} from './placement-mapping';
import { withUnknownFields } from './unknown-fields';

const settingsSchema = v.array(calendarSettingValueSchema);

/** The grids of the first generation lie where the product has them. */
export const calendariumResourceMapper = {
  toManualMode(
    pageResource: PlacedPageResource,
    resource: StoredCalendarium,
    model: CalendariumModel,
  ): CalendariumNode {
    const node: CalendariumNode = {
      id: pageResource.id,
      common: { ...placeOf(model), zIndex: ABOVE_ALL },
      custom: {
        type: 'calendarium-resource',
        calendariumSettings: resource.calendariumSettings,
        calendariumData: calendariumDataOf(model),
      },
    };
    return withUnknownFields(node, { pageResource, resource });
  },

  toBackendWithResourceId(node: CalendariumNode, id: string, month: Day): StoredNode {
    const { calendariumSettings, calendariumData } = node.custom;
    const { calendariumModelId, specialDaysMaxCharsPerLine } = calendariumData;
    const resource: StoredCalendarium = {
      ...node.unknownFields?.resource,
      ...newMonth(id, month),
      type: 'calendariumProjectResource',
      calendariumSettings,
      calendariumModelId,
      specialDaysMaxCharsPerLine,
    };
    return { resource, pageResource: plainPageResource(node, id) };
  },
};

type CalendariumV2Design = Pick<StoredCalendariumV2, 'bundleId' | 'userSpecificSettings'>;

export const calendariumV2NodeMapper = {
  toManualMode(pageResource: PlacedPageResource, resource: StoredCalendariumV2): CalendariumV2Node {
    const node: CalendariumV2Node = {
      id: pageResource.id,
      common: {
        ...fromBackendPlacement(pageResource),
        zIndex: ABOVE_ALL,
        selectable: false,
      },
      custom: {
        type: 'calendarium-v2',
        calendariumBundleId: resource.bundleId,
        userSpecifiedSettings: settingsOf(resource),
      },
    };
    return withUnknownFields(node, { pageResource, resource });
  },

  toBackendWithResourceId(node: CalendariumV2Node, id: string, month: Day): StoredNode {
    const { calendariumBundleId: bundleId, userSpecifiedSettings } = node.custom;
    const resource: StoredCalendariumV2 = {
      ...node.unknownFields?.resource,
      ...newMonth(id, month),
      type: 'calendariumV2ProjectResource',
      bundleId,
      userSpecificSettings: userSpecifiedSettings,
    };
    return { resource, pageResource: plainPageResource(node, id) };
  },

  applyPredefinedResource(
    node: CalendariumV2Node,
    pageResource: PlacedPageResource,
    { bundleId: calendariumBundleId }: CalendariumV2Design,
  ): CalendariumV2Node {
    return {
      ...node,
      common: { ...node.common, ...fromBackendPlacement(pageResource) },
      custom: { ...node.custom, calendariumBundleId },
    };
  },

  applyPredefinedResourceWithColors(
    node: CalendariumV2Node,
    pageResource: PlacedPageResource,
    design: CalendariumV2Design,
  ): CalendariumV2Node {
    const placed = calendariumV2NodeMapper.applyPredefinedResource(node, pageResource, design);
    return {
      ...placed,
      custom: { ...placed.custom, userSpecifiedSettings: settingsOf(design) },
    };
  },
};

function settingsOf({ userSpecificSettings }: Pick<CalendariumV2Design, 'userSpecificSettings'>) {
  return v.parse(settingsSchema, userSpecificSettings);
}

function placeOf({ svgPosition: { rotation, ...position } }: CalendariumModel) {
  return fixedAt(position, Degree(rotation));
}

export function calendariumDataOf(
  model: CalendariumModel,
): CalendariumNode['custom']['calendariumData'] {
  const { svgTemplateId, id, specialDaysMaxCharsPerLine, nameTranslationKey } = model;
  return {
    svgTemplateId,
    calendariumModelId: id,
    specialDaysMaxCharsPerLine,
    calendariumModelNameTranslationKey: nameTranslationKey,
  };
}

function newMonth(id: string, date: Day) {
  const { year, month } = partsOfDay(date);
  return { id, url: '', mimeType: MimeType.PNG.identifier, year, month };
}
