import type { ManualModeNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import {
  isCoverPage,
  isDoublePageArea,
  type PageAndArea,
  type PageOrHalf,
  regionForPosition,
  sideOfPoint,
} from '@/canvas/document/page-nodes';
import type { Point } from '@/core/geometry/geometry';
import { movedBy } from '../../document/node-changes';
import {
  isPageBackground,
  type PageBackgroundData,
} from '../../document/page-backgrounds/page-backgrounds';
import { wayToOtherHalf } from '../../pages/page-content';
import type { SideRegions } from '../../smart-layout/page-sides';

/**
 * Brings all that was copied from one half of a spread to the half at which the customer points,
 * or to the only page that is there.
 */
export function movedToHalf(
  nodes: readonly ManualModeNode[],
  area: UserEditableAreaNode,
  target: Point,
  regions: SideRegions | undefined,
): readonly ManualModeNode[] {
  const side = sideOfPoint(area, target);
  if (side === 'Full') return nodes;
  const isSinglePage = !isDoublePageArea(area);
  const { width } = area.common.position;
  const wayOf = (node: ManualModeNode) => {
    if (isSinglePage) return wayToPage(node, undefined, area);
    const isThere = node.common.position.centerX > width / 2 === (side === 'Right');
    return isThere || !regions ? 0 : wayToOtherHalf(node, regions);
  };
  return nodes.map((node) => {
    const way = wayOf(node);
    const moved = way === 0 ? node : movedBy(node, way);
    if (!isPageBackground(moved)) return moved;
    return { ...moved, custom: { ...moved.custom, position: isSinglePage ? 'Full' : side } };
  });
}

/** What lay on the right page of a spread would lie beyond the edge of a single one. */
export function wayToPage(
  { common: { position } }: ManualModeNode,
  source: UserEditableAreaNode | undefined,
  target: UserEditableAreaNode,
): number {
  const { width } = target.common.position;
  const isFromSpread = !source || isDoublePageArea(source);
  const isBeyond = isFromSpread && !isDoublePageArea(target) && position.centerX > width;
  return isBeyond ? -width : 0;
}

/** Things from a single page come to the left half of a spread, and what lay behind them, too. */
export function behindLeftHalf(
  node: ManualModeNode,
  source: UserEditableAreaNode | undefined,
  target: UserEditableAreaNode,
): ManualModeNode {
  const isFromSinglePage = source && !isDoublePageArea(source) && isDoublePageArea(target);
  return isFromSinglePage && isPageBackground(node)
    ? { ...node, custom: { ...node.custom, position: 'Left' } }
    : node;
}

/** A single page takes what lay behind either half of a spread. */
export function backgroundFor(
  { page, userEditableArea: area }: PageAndArea,
  background: PageBackgroundData,
): PageBackgroundData {
  const hasPlace = regionForPosition(background.position ?? 'Full', area) !== undefined;
  return hasPlace || isCoverPage(page) ? background : { ...background, position: 'Full' };
}

/** On which side of the page the nodes came to lie. */
export function sideOfContent(
  nodes: readonly ManualModeNode[],
  area: UserEditableAreaNode,
): PageOrHalf {
  const middle = area.common.position.width / 2;
  if (!isDoublePageArea(area)) return 'Full';
  return nodes.some(({ common }) => common.position.centerX <= middle) ? 'Left' : 'Right';
}
