import { chunk, groupByToList } from '@/core/util/arrays';
import type { ItemOffsetsAndTotalHeight } from '@/ui/directives/multiple-sizes-scroll-strategy';
import { layoutImageCount } from '../../page-layouts/layout-filters';
import type { PageDesign } from '../../page-layouts/page-design';
import type { DesignPicture } from '../frame/design-preview';

/** In px, with the gap below. */
const HEADING_HEIGHT = 34;
export const GAP = 8;

/** A layout that customers choose by its picture. */
export interface OfferedLayout {
  readonly id: string;
  readonly layout: PageDesign;
  readonly picture: DesignPicture;
}

export interface LayoutLine {
  readonly key: string;
  /** Stands above all layouts for so many photos, in a line of its own. */
  readonly imageCount?: number;
  readonly layouts: readonly OfferedLayout[];
}

export interface ArrangedLines {
  readonly lines: readonly LayoutLine[];
  readonly places: ItemOffsetsAndTotalHeight;
}

/** Layouts for few photos come first. */
export function linesOf(layouts: readonly OfferedLayout[], columns: number): readonly LayoutLine[] {
  return groupByToList(layouts, ({ layout }) => layoutImageCount(layout))
    .sort((a, b) => a.key - b.key)
    .flatMap(({ key: imageCount, elements }) => [
      { key: String(imageCount), imageCount, layouts: [] },
      ...chunk(elements, columns).map((line) => ({
        key: line.map(({ id }) => id).join(' '),
        layouts: line,
      })),
    ]);
}

export function placesOf(
  lines: readonly LayoutLine[],
  tileHeight: number,
): ItemOffsetsAndTotalHeight {
  let totalHeight = 0;
  const offsets = lines.map(({ imageCount }) => {
    const offset = totalHeight;
    totalHeight += imageCount === undefined ? tileHeight + GAP : HEADING_HEIGHT;
    return offset;
  });
  return { offsets, totalHeight };
}

/** Where the heading or the layout that was the first to be seen is now. */
export function samePlace(offset: number, before: ArrangedLines, after: ArrangedLines): number {
  // Enlarged pages end a scroll up to a pixel too early.
  const top = Math.ceil(offset);
  const seen = before.lines[before.places.offsets.findLastIndex((each) => each <= top)];
  const line = after.lines.findIndex(
    ({ key, layouts }) =>
      key === seen?.key || layouts.some((layout) => seen?.layouts.includes(layout)),
  );
  return after.places.offsets[line] ?? 0;
}
