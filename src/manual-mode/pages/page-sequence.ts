import { partition } from 'es-toolkit';
import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { isBackgroundColorNode, isBackgroundImageNode } from '@/canvas/document/node-kinds';
import { pageAndAreaOf, pageChildren, regionForPosition } from '@/canvas/document/page-nodes';
import { liesOn } from '@/canvas/document/region-remapping';
import type { XywhRect } from '@/core/geometry/geometry';
import { countWhere } from '@/core/util/collections';
import type { ContentLayout, DesignRegion } from '@/products/catalogue/page-geometry';
import {
  backgroundsEqual,
  hasNonWhitePageBackground,
  type PageBackgroundNode,
  pageBackgroundNodes,
} from '../document/page-backgrounds/page-backgrounds';
import type { ManualModeDocument } from '../document/state';

// Some books begin and end with a single page, others consist of spreads alone. A spread never
// becomes a single page, unless it was one before.

/** A page of the project, or nothing where a new one comes. */
type Place = string | undefined;

/** The pages of a project in the order in which another product has them. */
export interface PageSequence {
  readonly first: readonly Place[];
  /** Where pages come and go: new ones at the end, and of the present ones the blank ones first. */
  readonly middle: readonly string[];
  readonly blank: ReadonlySet<string>;
  readonly last: readonly Place[];
}

export function pageSequenceFor(
  document: ManualModeDocument,
  layouts: readonly ContentLayout[],
): PageSequence {
  const [cover, ...pages] = document.app.pages;
  const start = edgeFor(document, pages[0], layouts[1]);
  const afterStart = start.isTaken ? pages.slice(1) : pages;
  const end = edgeFor(document, afterStart.at(-1), layouts.at(-1));
  const middle = end.isTaken ? afterStart.slice(0, -1) : afterStart;
  const designed = designedPages(document);
  const blank = new Set(middle.filter((id) => !designed.has(id)));
  return { first: [cover, ...start.places], middle, blank, last: end.places };
}

export function lengthOf({ first, middle, last }: PageSequence): number {
  return first.length + middle.length + last.length;
}

/** Without the blank pages at its end. */
export function designedLengthOf({ first, middle, blank, last }: PageSequence): number {
  return first.length + middle.findLastIndex((id) => !blank.has(id)) + 1 + last.length;
}

export function withLength({ first, middle, blank, last }: PageSequence, length: number): Place[] {
  const room = length - first.length - last.length;
  const [unused, designed] = partition([...middle], (id) => blank.has(id));
  const kept = new Set([...designed, ...unused].slice(0, room));
  const added = Array.from<undefined>({ length: Math.max(0, room - middle.length) });
  return [...first, ...middle.filter((id) => kept.has(id)), ...added, ...last];
}

/** A colour or pattern that most pages have is the project's: alone it makes no page a designed one. */
export function designedPages({ nodes, app }: ManualModeDocument): ReadonlySet<string> {
  const backgrounds = app.pages.map((id) =>
    pageBackgroundNodes(nodes, id).filter(hasNonWhitePageBackground),
  );
  const pagesWith = ({ custom }: PageBackgroundNode) =>
    countWhere(backgrounds, (own) => own.some((each) => backgroundsEqual(each.custom, custom)));
  const hasOwn = backgrounds.map((own) =>
    own.some((background) => pagesWith(background) <= app.pages.length / 2),
  );
  return new Set(
    app.pages.filter((id, index) => hasOwn[index] || pageChildren(nodes, id).some(isContent)),
  );
}

/** Where a page has only one half of a spread. */
export function singleSideOf(region: DesignRegion | undefined): 'Left' | 'Right' | undefined {
  const positions = region?.regionDistinctions?.map(({ position }) => position) ?? [];
  const [hasLeft, hasRight] = [positions.includes('Left'), positions.includes('Right')];
  if (hasLeft === hasRight) return undefined;
  return hasLeft ? 'Left' : 'Right';
}

/** What comes first or last behind the cover, and whether the present page is part of that. */
function edgeFor(
  document: ManualModeDocument,
  pageId = '',
  layout: ContentLayout | undefined,
): { readonly isTaken: boolean; readonly places: readonly Place[] } {
  const { nodes, app } = document;
  const side = singleSideOf(layout?.designRegions[0]);
  const area = pageAndAreaOf(nodes, pageId)?.userEditableArea;
  const { singlePages = [] } = app.metadata.featureData.formatBefore ?? {};
  const isSingle = singleSideOf(area?.custom.designRegion) !== undefined;
  const wasSingle = isSingle || singlePages.includes(pageId);
  if (!side) {
    const isKept = wasSingle && designedPages(document).has(pageId);
    return { isTaken: wasSingle, places: isKept ? [pageId] : [] };
  }
  const otherSide = area && regionForPosition(side === 'Left' ? 'Right' : 'Left', area);
  const isTaken = wasSingle && !(otherSide && hasContentOn(nodes, pageId, otherSide));
  return { isTaken, places: [isTaken ? pageId : undefined] };
}

function hasContentOn(nodes: NodeMap, pageId: string, region: XywhRect): boolean {
  return pageChildren(nodes, pageId).some((node) => isContent(node) && liesOn(region, node.common));
}

function isContent(node: ManualModeNode): boolean {
  return !isBackgroundColorNode(node) && !isBackgroundImageNode(node);
}
