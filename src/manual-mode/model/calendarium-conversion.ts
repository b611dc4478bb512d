import type {
  CalendariumNode,
  CalendariumV2Node,
  ManualModeNode,
} from '@/canvas/document/manual-mode-node';
import { isCalendariumResourceNode, isCalendariumV2Node } from '@/canvas/document/node-kinds';
import {
  type CalendarColors,
  CalendarSettingId,
  type CalendarSettingValue,
  DEFAULT_CALENDAR_COLORS,
} from '@/core/calendar-tables';
import type { CenterRect } from '@/core/geometry/geometry';
import { Degree, type MM } from '@/core/geometry/units';
import { newUuid } from '@/core/values';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import {
  type CalendariumConfiguration,
  isLegacyCalendarium,
} from '@/rendering/calendar-grids/calendariums';
import { calendariumDataOf } from './mapping/calendarium-node-mappers';

export type AnyCalendariumNode = CalendariumNode | CalendariumV2Node;
type DesignedCalendarium = Exclude<CalendariumConfiguration, CalendariumModel>;

const COLOR_SLOTS = [
  [CalendarSettingId.PersonalDayColor, 'personalDayColor'],
  [CalendarSettingId.HolidayColor, 'holidayColor'],
  [CalendarSettingId.SundayColor, 'weekendColor'],
  [CalendarSettingId.TextColor, 'fontColor'],
  [CalendarSettingId.BackgroundColor, 'backgroundColor'],
] as const;

/** Shows the same month in another grid, in its colours. A grid of another kind is another node. */
export function convertCalendariumNode(
  node: AnyCalendariumNode,
  configuration: CalendariumConfiguration,
): AnyCalendariumNode {
  return isLegacyCalendarium(configuration)
    ? toProductGrid(node, configuration)
    : toDesignedGrid(node, configuration);
}

export function calendariumColorsToSettingSlots(colors: CalendarColors): CalendarSettingValue[] {
  return COLOR_SLOTS.map(([id, name]) => ({ id, value: colors[name] }));
}

export function settingSlotsToCalendariumColors(
  settings: readonly CalendarSettingValue[],
): Partial<CalendarColors> {
  const colors = COLOR_SLOTS.flatMap(([id, name]) => {
    const value = settings.find((setting) => setting.id === id)?.value;
    return typeof value === 'string' ? [[name, value] as const] : [];
  });
  return Object.fromEntries(colors);
}

function toProductGrid(node: AnyCalendariumNode, model: CalendariumModel): CalendariumNode {
  const { rotation, ...position } = model.svgPosition;
  const calendariumSettings = isCalendariumResourceNode(node)
    ? node.custom.calendariumSettings
    : {
        ...DEFAULT_CALENDAR_COLORS,
        ...settingSlotsToCalendariumColors(node.custom.userSpecifiedSettings),
      };
  return {
    ...identityFor(node, isCalendariumResourceNode(node)),
    common: { ...node.common, position, rotation: Degree(rotation) },
    custom: {
      type: 'calendarium-resource',
      calendariumSettings,
      calendariumData: calendariumDataOf(model),
    },
  };
}

function toDesignedGrid(
  node: AnyCalendariumNode,
  { bundleId, placementPosition, placementRotation }: DesignedCalendarium,
): CalendariumV2Node {
  const position = placementPosition as CenterRect<MM>;
  return {
    ...identityFor(node, isCalendariumV2Node(node)),
    common: { ...node.common, position, rotation: Degree(placementRotation) },
    custom: {
      type: 'calendarium-v2',
      calendariumBundleId: bundleId,
      userSpecifiedSettings: isCalendariumV2Node(node)
        ? node.custom.userSpecifiedSettings
        : calendariumColorsToSettingSlots(node.custom.calendariumSettings),
    },
  };
}

function identityFor(
  { id, unknownFields }: ManualModeNode,
  isSameKind: boolean,
): Pick<ManualModeNode, 'id' | 'unknownFields'> {
  if (!isSameKind) return { id: newUuid() };
  return { id, ...(unknownFields && { unknownFields }) };
}
