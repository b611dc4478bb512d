import type {
  CalendariumNode,
  CalendariumV2Node,
  ManualModeNode,
  NodeMap,
} from '@/canvas/document/manual-mode-node';
import { isCalendariumResourceNode, isCalendariumV2Node } from '@/canvas/document/node-kinds';
import { areaOfNode } from '@/canvas/document/page-nodes';
import type { CenterRect } from '@/core/geometry/geometry';
import { Degree, type MM } from '@/core/geometry/units';
import { deepEqual } from '@/core/util/equality';
import { newUuid } from '@/core/values';
import {
  type CalendarColors,
  CalendarSettingKind,
  calendarSettingKindOf,
} from '@/model/calendar-tables';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import {
  CALENDARIUM_DEFAULT_COLORS,
  calendariumColorsToSettingSlots,
  settingSlotsToCalendariumColors,
} from '@/rendering/calendar-grids/calendar-settings';
import {
  type CalendariumConfiguration,
  type CalendariumReference,
  isLegacyCalendarium,
} from '@/rendering/calendar-grids/calendariums';
import { calendariumDataOf } from './mapping/calendarium-node-mappers';
import { applyNodeChangesToArea } from './node-changes';

export type AnyCalendariumNode = CalendariumNode | CalendariumV2Node;
type DesignedCalendarium = Exclude<CalendariumConfiguration, CalendariumModel>;

export function calendariumReferenceOf({ custom }: AnyCalendariumNode): CalendariumReference {
  return custom.type === 'calendarium-resource'
    ? { type: 'old', calendariumModelId: custom.calendariumData.calendariumModelId }
    : { type: 'new', bundleId: custom.calendariumBundleId };
}

export function calendariumColorsOf(node: AnyCalendariumNode): CalendarColors {
  if (isCalendariumResourceNode(node)) return node.custom.calendariumSettings;
  const own = settingSlotsToCalendariumColors(node.custom.userSpecifiedSettings);
  return { ...CALENDARIUM_DEFAULT_COLORS, ...own };
}

/** Stays the same node where it has these colours already. */
export function withCalendariumColors(
  node: AnyCalendariumNode,
  changed: Partial<CalendarColors>,
): AnyCalendariumNode {
  const present = calendariumColorsOf(node);
  const colors = { ...present, ...changed };
  if (deepEqual(colors, present)) return node;
  if (isCalendariumResourceNode(node)) {
    return { ...node, custom: { ...node.custom, calendariumSettings: colors } };
  }
  const fonts = node.custom.userSpecifiedSettings.filter(
    (setting) => calendarSettingKindOf(setting) === CalendarSettingKind.fontFamily,
  );
  const userSpecifiedSettings = [...fonts, ...calendariumColorsToSettingSlots(colors)];
  return { ...node, custom: { ...node.custom, userSpecifiedSettings } };
}

/** Stays the same document where nothing changes. A grid of another kind takes the old one's place. */
export function replaceCalendariumOfNode(
  nodes: NodeMap,
  before: AnyCalendariumNode,
  after: AnyCalendariumNode,
): NodeMap {
  if (deepEqual(before, after)) return nodes;
  return applyNodeChangesToArea(nodes, areaOfNode(nodes, before.id)?.id ?? '', {
    deleted: before.id === after.id ? [] : [before],
    upsert: [after],
  });
}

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
  return {
    ...identityFor(node, isCalendariumResourceNode(node)),
    common: { ...node.common, position, rotation: Degree(rotation) },
    custom: {
      type: 'calendarium-resource',
      calendariumSettings: calendariumColorsOf(node),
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
