import type { Point, XywhRect } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import type { BackgroundPosition } from '@/model/project/resources';
import type { ResourcePlacementArea } from '@/products/catalogue/page-geometry';
import type { ManualModeNode, NodeMap, PageNode, UserEditableAreaNode } from './manual-mode-node';
import {
  isAnyCalendariumNode,
  isBackgroundColorNode,
  isBackgroundImageNode,
  isPageNode,
  isSpineTextNode,
  isUserEditableAreaNode,
} from './node-kinds';

/** A whole page, or one half of a spread. */
export type PageOrHalf = BackgroundPosition;

export interface PageAndArea {
  readonly page: PageNode;
  readonly userEditableArea: UserEditableAreaNode;
}

export function pageNodeById(nodes: NodeMap, id: string): PageNode | undefined {
  const node = nodes.get(id);
  return node && isPageNode(node) ? node : undefined;
}

export function userEditableAreaById(nodes: NodeMap, id: string): UserEditableAreaNode | undefined {
  const node = nodes.get(id);
  return node && isUserEditableAreaNode(node) ? node : undefined;
}

export function pageAndAreaOf(nodes: NodeMap, pageId: string): PageAndArea | undefined {
  const page = pageNodeById(nodes, pageId);
  const userEditableArea = page && userEditableAreaById(nodes, page.custom.userEditableArea);
  return userEditableArea && { page, userEditableArea };
}

/** All that lies on the page of an area. */
export function areaChildren(nodes: NodeMap, areaId: string): ManualModeNode[] {
  const ids = userEditableAreaById(nodes, areaId)?.custom.resources ?? [];
  return ids.flatMap((id) => nodes.get(id) ?? []);
}

export function pageChildren(nodes: NodeMap, pageId: string): ManualModeNode[] {
  return areaChildren(nodes, pageNodeById(nodes, pageId)?.custom.userEditableArea ?? '');
}

export function areaOfNode(nodes: NodeMap, id: string): UserEditableAreaNode | undefined {
  for (const node of nodes.values()) {
    if (isUserEditableAreaNode(node) && node.custom.resources.includes(id)) return node;
  }
  return undefined;
}

/** The page itself, or the one that the node lies on. */
export function pageOfNode(nodes: NodeMap, id: string): PageNode | undefined {
  const own = pageNodeById(nodes, id);
  if (own) return own;
  const areaId = areaOfNode(nodes, id)?.id;
  for (const node of areaId === undefined ? [] : nodes.values()) {
    if (isPageNode(node) && node.custom.userEditableArea === areaId) return node;
  }
  return undefined;
}

export function isCoverPage({ custom }: PageNode): boolean {
  return custom.contentArea.contentLayout.includes('cover');
}

/** Whether lines for an address are printed over its right half. */
export function isAddressedPage({ custom }: PageNode): boolean {
  const { contentArea, foregroundResources } = custom;
  return contentArea.contentLayout.includes('postcard') && foregroundResources.length > 0;
}

export function isInnerPage(page: PageNode): boolean {
  return !isCoverPage(page);
}

/** Whether the customer has placed nothing there. Grids, backgrounds and spine texts don't count. */
export function isPageEmpty(page: PageNode, nodes: NodeMap): boolean {
  if (!userEditableAreaById(nodes, page.custom.userEditableArea)) return false;
  return areaChildren(nodes, page.custom.userEditableArea).every(
    (node) =>
      isAnyCalendariumNode(node) ||
      isBackgroundColorNode(node) ||
      isBackgroundImageNode(node) ||
      isSpineTextNode(node),
  );
}

export function isDoublePageArea(area: UserEditableAreaNode): boolean {
  return Boolean(regionForPosition('Left', area) && regionForPosition('Right', area));
}

export function regionForPosition(
  position: PageOrHalf,
  { custom }: UserEditableAreaNode,
): XywhRect<MM> | undefined {
  return custom.designRegion.regionDistinctions?.find((each) => each.position === position)?.region;
}

/** Where customers begin with a cover that has a back as well. */
export function frontCoverOf({ page, userEditableArea }: PageAndArea): XywhRect<MM> | undefined {
  return isCoverPage(page) ? regionForPosition('Right', userEditableArea) : undefined;
}

/** What is as near to the left half as to the right one belongs to the left. */
export function splitAreaNodesBySide(nodes: NodeMap, area: UserEditableAreaNode) {
  const [left, right] = [regionForPosition('Left', area), regionForPosition('Right', area)];
  const children = left || right ? areaChildren(nodes, area.id) : [];
  const isLeft = ({ common: { position } }: ManualModeNode) => {
    const centre = { x: position.centerX, y: position.centerY };
    if (!left || !right) return !right;
    return squaredDistance(centre, left) <= squaredDistance(centre, right);
  };
  return {
    nodesLeft: children.filter(isLeft),
    nodesRight: children.filter((node) => !isLeft(node)),
  };
}

export function sideOfPoint(area: UserEditableAreaNode, point: Point): PageOrHalf {
  const [left, right] = [regionForPosition('Left', area), regionForPosition('Right', area)];
  if (!left || !right) return left ? 'Left' : right ? 'Right' : 'Full';
  return squaredDistance(point, left) < squaredDistance(point, right) ? 'Left' : 'Right';
}

export function nodesOfPageSide(
  nodes: NodeMap,
  pageId: string,
  side: PageOrHalf,
): ManualModeNode[] {
  const area = pageAndAreaOf(nodes, pageId)?.userEditableArea;
  if (!area) return [];
  if (side === 'Full') return areaChildren(nodes, area.id);
  const { nodesLeft, nodesRight } = splitAreaNodesBySide(nodes, area);
  return side === 'Left' ? nodesLeft : nodesRight;
}

function areaAcceptsResource(
  { resourceTypeFilter, addonFilter }: ResourcePlacementArea,
  { resourceType, addOnType }: { readonly resourceType?: string; readonly addOnType?: string },
): boolean {
  const accepts = (filter: readonly { readonly type: string }[], type: string | undefined) =>
    type === undefined || filter.some((each) => each.type === type);
  return accepts(resourceTypeFilter, resourceType) && accepts(addonFilter, addOnType);
}

export function canPlaceRaisedPrintText(nodes: NodeMap, pageId: string): boolean {
  const region = pageAndAreaOf(nodes, pageId)?.userEditableArea.custom.designRegion;
  const text = { resourceType: 'richTextProjectResource', addOnType: 'RaisedPrintAddOn' };
  return region?.resourcePlacementAreas?.some((area) => areaAcceptsResource(area, text)) ?? false;
}

function squaredDistance({ x, y }: Point, region: XywhRect): number {
  return (x - region.x - region.width / 2) ** 2 + (y - region.y - region.height / 2) ** 2;
}
