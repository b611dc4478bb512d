import type { PlacementCheckScope } from '@/backend/rest/catalogue-kinds';
import {
  floorTo,
  type Point,
  rotatedBoundingSize,
  type Size,
  type XywhRect,
} from '@/core/geometry/geometry';
import {
  minimalPushVector,
  type Polygon,
  polygonsOverlap,
  rectCorners,
  toPolygon,
  turnedCorners,
} from '@/core/geometry/polygon';
import { squaredCenterDistance, xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { MM, type PPI, Radian } from '@/core/geometry/units';
import { minBy } from '@/core/util/collections';
import { deepEqual } from '@/core/util/equality';
import { type PlacedResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { ResourcePlacementArea } from '@/products/catalogue/page-geometry';
import type { ManualModeNode, NodeCommon, NodeMap } from './manual-mode-node';
import {
  isAnyCalendariumNode,
  isCalendariumResourceNode,
  isCalendariumV2Node,
  isClipartNode,
  isFramePhotoNode,
  isFreelyPlacedNode,
  isRichTextNode,
  isUserEditableAreaNode,
} from './node-kinds';
import { floorToPixels } from './node-size';

/** Where things may lie on a page. Without such a list they may lie anywhere. */
export type PlacementAreas = readonly ResourcePlacementArea[] | undefined;

const MOST_PUSHES = 16;

/** The areas of the page on which each node lies. */
export function placementAreasByNode(nodes: NodeMap): ReadonlyMap<string, PlacementAreas> {
  const areas = new Map<string, PlacementAreas>();
  for (const node of nodes.values()) {
    if (!isUserEditableAreaNode(node)) continue;
    const { designRegion, resources } = node.custom;
    for (const id of resources) areas.set(id, designRegion.resourcePlacementAreas);
  }
  return areas;
}

/** Backgrounds, the text on the spine and the page's own elements lie where they lie. */
export function isPlacementCheckedNode(node: ManualModeNode): boolean {
  return isFreelyPlacedNode(node) || isAnyCalendariumNode(node);
}

function placementResourceType(node: ManualModeNode): string | undefined {
  if (isRichTextNode(node)) return 'richTextProjectResource';
  if (isFramePhotoNode(node)) return 'photoProjectResource';
  if (isCalendariumResourceNode(node)) return 'calendariumProjectResource';
  if (isCalendariumV2Node(node)) return 'calendariumV2ProjectResource';
  return isClipartNode(node) ? 'clipartProjectResource' : undefined;
}

/** What is printed in a special way has areas of its own. */
function matchingPlacementAreas(
  node: ManualModeNode,
  areas: readonly ResourcePlacementArea[],
  scope: PlacementCheckScope,
): readonly ResourcePlacementArea[] {
  const type = placementResourceType(node);
  const addOns = new Set(isRichTextNode(node) ? node.custom.addons : []);
  return areas.filter((area) => {
    const areaAddOns = new Set(area.addonFilter.map((filter) => filter.type));
    return (
      area.scope === scope &&
      area.resourceTypeFilter.some((filter) => filter.type === type) &&
      deepEqual(areaAddOns, addOns)
    );
  });
}

type PlacementCheck =
  | { readonly isValid: true }
  /** The areas into which the node should move; none where it has no place on the page. */
  | { readonly isValid: false; readonly adjustedAreas: readonly ResourcePlacementArea[] };

function validatePlacement(
  node: ManualModeNode,
  scope: PlacementCheckScope,
  areas: PlacementAreas,
): PlacementCheck {
  if (!areas || !isPlacementCheckedNode(node)) return { isValid: true };
  const adjustedAreas = matchingPlacementAreas(node, areas, scope);
  const isValid = adjustedAreas.some(
    (area) => area.message.type === 'NoneMessage' || liesWellIn(node.common, area),
  );
  return isValid ? { isValid } : { isValid, adjustedAreas };
}

export function nodePlacementWarning(
  node: ManualModeNode,
  areas: PlacementAreas,
): PlacedResourceWarning | undefined {
  const check = validatePlacement(node, 'Validation', areas);
  if (check.isValid) return undefined;
  const message = check.adjustedAreas[0]?.message;
  return {
    type: WarningKind.PlacedResource,
    warning:
      message?.type === 'WarningMessage'
        ? WarningType.PLACEMENT_INCORRECT
        : WarningType.PLACEMENT_HINDERS_RENDERING,
    placeableResourceId: node.id,
    message: message?.message,
  };
}

/** Inside of it no warning comes. Absent where the node may lie anywhere. */
export function areaWithoutWarning(
  node: ManualModeNode,
  areas: PlacementAreas,
): XywhRect<MM> | undefined {
  return matchingPlacementAreas(node, areas ?? [], 'Validation').find(
    ({ message }) => message.type !== 'NoneMessage',
  )?.area;
}

/** Brings a node back to where it may lie. Answers nothing when the page has no place for it. */
export function correctPlacement<Node extends ManualModeNode>(
  node: Node,
  areas: PlacementAreas,
  ppi: PPI,
): Node | undefined {
  const check = validatePlacement(node, 'Correction', areas);
  if (check.isValid) return node;
  const nearest = minBy(check.adjustedAreas, ({ area }) =>
    squaredCenterDistance(xywhRectToCenterRect(area), node.common.position),
  );
  if (!nearest) return undefined;
  const position = { ...node.common.position, ...fitSizeIntoArea(node.common, nearest, ppi) };
  return { ...node, common: pushInto({ ...node.common, position }, nearest) };
}

/** As large as can lie in the area and reach out of it as far as allowed. Never enlarges. */
function fitSizeIntoArea(
  { position, rotation }: NodeCommon,
  area: ResourcePlacementArea,
  ppi: PPI,
): Size<MM> {
  const bounds = rotatedBoundingSize(position, Radian.fromDegree(rotation));
  const scaleFor = (length: MM, areaLength: MM) => {
    const longest = MM(Math.floor(areaLength + 2 * (length - requiredOverlap(length, area))));
    return floorToPixels(MM(Math.min(longest, length)), ppi) / length;
  };
  const scale = Math.min(
    scaleFor(bounds.width, area.area.width),
    scaleFor(bounds.height, area.area.height),
  );
  return {
    width: MM(floorTo(position.width * scale, 4)),
    height: MM(floorTo(position.height * scale, 4)),
  };
}

function requiredOverlap(length: MM, area: ResourcePlacementArea): number {
  return Math.min(area.requiredOverlapAbsolute ?? Infinity, area.requiredOverlapRatio * length);
}

function liesWellIn(common: NodeCommon, area: ResourcePlacementArea): boolean {
  return polygonsOverlap(overlapOf(common, area));
}

function pushInto(common: NodeCommon, area: ResourcePlacementArea): NodeCommon {
  const center = xywhRectToCenterRect(area.area);
  let pushed = common;
  for (let pushes = 0; pushes < MOST_PUSHES; pushes++) {
    const push = minimalPushVector(overlapOf(pushed, area));
    if (!push) break;
    pushed = { ...pushed, position: movedTowards(pushed.position, center, push) };
  }
  return pushed;
}

function movedTowards(
  position: NodeCommon['position'],
  { centerX, centerY }: NodeCommon['position'],
  { x, y }: Point,
): NodeCommon['position'] {
  const move = (from: MM, to: MM, way: number) =>
    MM(from < to ? from + Math.abs(way) : from - Math.abs(way));
  return {
    ...position,
    centerX: move(position.centerX, centerX, x),
    centerY: move(position.centerY, centerY, y),
  };
}

function overlapOf({ position, rotation }: NodeCommon, area: ResourcePlacementArea) {
  const node: Polygon = toPolygon(turnedCorners(position, rotation));
  return { ...area, node, placementArea: toPolygon(rectCorners(area.area)) };
}
