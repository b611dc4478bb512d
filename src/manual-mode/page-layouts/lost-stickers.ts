import { sumBy } from 'es-toolkit';
import type { ClipartNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { isClipartNode } from '@/canvas/document/node-kinds';
import { pageChildren, pageNodeById } from '@/canvas/document/page-nodes';
import { squaredCenterDistance } from '@/core/geometry/rectangles';
import { countWhere } from '@/core/util/collections';
import { isClipartProjectResource, type StoredClipart } from '@/model/project/stored-resources';
import type { PageDesign } from './page-design';

/**
 * How many of its stickers a page loses, without those that one of the designs has brought.
 * Customers may have moved these, so they are told from equal ones by their number.
 */
export function countLostStickers(
  pageId: string,
  before: NodeMap,
  after: NodeMap,
  designs: readonly PageDesign[],
): number {
  const contentLayout = pageNodeById(before, pageId)?.custom.contentArea.contentLayout ?? '';
  const brought = designs
    .filter(({ contentLayoutIds }) => contentLayoutIds.includes(contentLayout))
    .map(({ resources }) => resources.filter(isClipartProjectResource).map(lookOf));
  const remaining = stickersOn(after, pageId);
  const byLook = Map.groupBy(stickersOn(before, pageId), ({ custom }) => lookOf(custom));
  return sumBy([...byLook], ([look, stickers]) => {
    const gone = countWhere(stickers, (each) => !remaining.some((other) => isSame(each, other)));
    const counts = brought.map((looks) => countWhere(looks, (each) => each === look));
    return Math.max(0, Math.min(gone, stickers.length - Math.max(0, ...counts)));
  });
}

function stickersOn(nodes: NodeMap, pageId: string): ClipartNode[] {
  return pageChildren(nodes, pageId).filter(isClipartNode);
}

/** A design that is used again brings its stickers as new nodes. */
function isSame(one: ClipartNode, other: ClipartNode): boolean {
  const distance = squaredCenterDistance(one.common.position, other.common.position);
  return one.id === other.id || (lookOf(one.custom) === lookOf(other.custom) && distance < 1);
}

function lookOf({
  bundleId,
  customColors = [],
}: Pick<StoredClipart, 'bundleId' | 'customColors'>): string {
  return [bundleId, ...customColors].join(' ');
}
