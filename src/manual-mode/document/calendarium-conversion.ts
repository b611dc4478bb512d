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
  type CalendarSettingValue,
} from '@/model/calendar-tables';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import {
  CALENDARIUM_DEFAULT_COLORS,
  calendariumColorsToSettingSlots,
  calendariumSettingValuesFor,
  settingSlotsToCalendariumColors,
} from '@/rendering/calendar-grids/calendar-settings';
import {
  type CalendariumConfiguration,
  type CalendariumReference,
  isLegacyCalendarium,
} from '@/rendering/calendar-grids/calendariums';
import type { CalendariumV2Configuration } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { calendariumDataOf } from './mapping/calendarium-node-mappers';
import { applyNodeChangesToArea } from './node-changes';

export type AnyCalendariumNode = CalendariumNode | CalendariumV2Node;
type DesignedCalendarium = Exclude<CalendariumConfiguration, CalendariumModel>;

export function calendariumReferenceOf({ custom }: AnyCalendariumNode): CalendariumReference {
  return custom.type === 'calendarium-resource'
    ? { type: 'old', calendariumModelId: custom.calendariumData.calendariumModelId }
    : { type: 'new', bundleId: custom.calendariumBundleId };
}

/** Without its design a grid has the usual colours where customers have chosen none. */
export function calendariumColorsOf(
  node: AnyCalendariumNode,
  design?: CalendariumV2Configuration,
): CalendarColors {
  if (isCalendariumResourceNode(node)) return node.custom.calendariumSettings;
  const designed = design ? calendariumSettingValuesFor(design, []) : [];
  return {
    ...CALENDARIUM_DEFAULT_COLORS,
    ...settingSlotsToCalendariumColors(designed),
    ...settingSlotsToCalendariumColors(node.custom.userSpecifiedSettings),
  };
}

/** Stays the same node where it has these colours already. */
export function withCalendariumColors(
  node: AnyCalendariumNode,
  changed: Partial<CalendarColors>,
): AnyCalendariumNode {
  const custom = isCalendariumResourceNode(node)
    ? { ...node.custom, calendariumSettings: { ...node.custom.calendariumSettings, ...changed } }
    : { ...node.custom, userSpecifiedSettings: withSettings(node, changed) };
  return deepEqual(custom, node.custom) ? node : ({ ...node, custom } as AnyCalendariumNode);
}

/** What was never chosen is up to the design of the grid. */
function withSettings(
  { custom: { userSpecifiedSettings: present } }: CalendariumV2Node,
  changed: Partial<CalendarColors>,
): readonly CalendarSettingValue[] {
  const settings = calendariumColorsToSettingSlots(changed);
  const changeOf = ({ id }: CalendarSettingValue) => settings.find((setting) => setting.id === id);
  const added = settings.filter(({ id }) => !present.some((setting) => setting.id === id));
  return [...present.map((setting) => changeOf(setting) ?? setting), ...added];
}

/** Where another grid of the same design has the colours of that, so has this one. */
export function withCalendariumColorsOf(
  node: AnyCalendariumNode,
  source: AnyCalendariumNode,
  shownColors: CalendarColors,
): AnyCalendariumNode {
  if (node.id === source.id) return node;
  if (!isCalendariumV2Node(node) || !isCalendariumV2Node(source) || !haveSameDesign(node, source)) {
    return withCalendariumColors(node, shownColors);
  }
  const isColor = (setting: CalendarSettingValue) =>
    calendarSettingKindOf(setting) === CalendarSettingKind.color;
  const userSpecifiedSettings = [
    ...node.custom.userSpecifiedSettings.filter((setting) => !isColor(setting)),
    ...source.custom.userSpecifiedSettings.filter(isColor),
  ];
  return { ...node, custom: { ...node.custom, userSpecifiedSettings } };
}

function haveSameDesign(a: CalendariumV2Node, b: CalendariumV2Node): boolean {
  return a.custom.calendariumBundleId === b.custom.calendariumBundleId;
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
