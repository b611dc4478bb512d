import type {
  CalendariumNode,
  CalendariumV2Node,
  ManualModeNode,
} from '@/canvas/document/manual-mode-node';
import { isCalendariumResourceNode, isCalendariumV2Node } from '@/canvas/document/node-kinds';
import { DEFAULT_CALENDAR_COLORS } from '@/core/calendar-tables';
import type { CenterRect } from '@/core/geometry/geometry';
import { Degree, type MM } from '@/core/geometry/units';
import { newUuid } from '@/core/values';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import {
  calendariumColorsToSettingSlots,
  settingSlotsToCalendariumColors,
} from '@/rendering/calendar-grids/calendar-settings';
import {
  type CalendariumConfiguration,
  isLegacyCalendarium,
} from '@/rendering/calendar-grids/calendariums';
import { calendariumDataOf } from './mapping/calendarium-node-mappers';

export type AnyCalendariumNode = CalendariumNode | CalendariumV2Node;
type DesignedCalendarium = Exclude<CalendariumConfiguration, CalendariumModel>;

/** Shows the same month in another grid, in its colours. A grid of another kind is another node. */
export function convertCalendariumNode(
  node: AnyCalendariumNode,
  configuration: CalendariumConfiguration,
): AnyCalendariumNode {
  return isLegacyCalendarium(configuration)
    ? toProductGrid(node, configuration)
    : toDesignedGrid(node, configuration);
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
