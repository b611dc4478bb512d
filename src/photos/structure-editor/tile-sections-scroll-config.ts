import type { EmbeddedViewRef } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import type { IndexRange } from '@/ui/scroll/virtual-layout';
import {
  type IntersectionData,
  type ItemSize,
  VirtualScrollConfig,
  type VirtualScrollContext,
} from '@/ui/scroll/virtual-scroll-config';

const TILE_PADDING = 2;

/** What the grid of every card has in common, in px. */
export interface TileGrid {
  readonly tilesPerRow: number;
  readonly rowHeight: number;
  /** The size of the picture in a tile. */
  readonly imageSize: Size<PX>;
  /** What the card needs above its first and below its last row. */
  readonly above: number;
  readonly below: number;
}

/** The heights of cards full of photos follow from their number; only an empty card is measured. */
export abstract class TileSectionsScrollConfig<Section> extends VirtualScrollConfig<
  Section,
  TileGrid
> {
  /** With those that hold no photo. */
  protected abstract tileCountOf(section: Section): number;

  override precomputedReferenceContextFactory(
    [card]: readonly DOMRect[],
    [view]: readonly EmbeddedViewRef<VirtualScrollContext<Section, TileGrid>>[],
  ): TileGrid {
    const root = view?.rootNodes[0] as Element | undefined;
    const tile = root?.querySelector('lv-structure-editor-tile');
    assertDefined(card);
    assertDefined(tile, 'There is no tile in the card to be measured');
    const { top, bottom, width, height } = tile.getBoundingClientRect();
    const gridWidth = tile.parentElement?.getBoundingClientRect().width ?? width;
    return {
      tilesPerRow: Math.max(1, Math.round(gridWidth / width)),
      rowHeight: height,
      imageSize: {
        width: PX(width - 2 * TILE_PADDING),
        height: PX(height - 2 * TILE_PADDING),
      },
      above: top - card.top,
      below: card.bottom - bottom,
    };
  }

  sizeBy(_referenceSizes: readonly DOMRect[], section: Section, grid?: TileGrid): ItemSize {
    if (!grid) return { width: 0, height: 0 };
    const rows = rowCountOf(this.tileCountOf(section), grid);
    return { width: 0, height: grid.above + rows * grid.rowHeight + grid.below };
  }
}

export function rowCountOf(tileCount: number, { tilesPerRow }: TileGrid): number {
  return Math.ceil(tileCount / tilesPerRow);
}

/** More than a screen's height of most devices, so that pictures load before they are seen. */
const ROWS_AHEAD = 6;
/** Rows come and go in pairs: most frames of a scroll then draw nothing. */
const ROWS_AT_ONCE = 2;

/** The rows of a card that are worth drawing; the last one may lie beyond its end. */
export function rowsToDraw(
  { intersectionCutoffTop, intersectionCutoffBottom }: IntersectionData,
  { above, below, rowHeight }: TileGrid,
  rowCount: number,
): IndexRange {
  const hiddenAbove = (intersectionCutoffTop - above) / rowHeight;
  const hiddenBelow = (intersectionCutoffBottom - below) / rowHeight;
  const start = Math.floor((hiddenAbove - ROWS_AHEAD) / ROWS_AT_ONCE) * ROWS_AT_ONCE;
  const end = Math.ceil((rowCount - hiddenBelow + ROWS_AHEAD) / ROWS_AT_ONCE) * ROWS_AT_ONCE;
  return { start: Math.max(0, start), end: Math.min(rowCount, end) };
}
