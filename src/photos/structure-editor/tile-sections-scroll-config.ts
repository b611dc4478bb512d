import type { EmbeddedViewRef } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { newUuid } from '@/core/values';
import type { IndexRange } from '@/ui/scroll/virtual-layout';
import {
  type IntersectionData,
  type ItemSize,
  VirtualScrollConfig,
  type VirtualScrollContext,
} from '@/ui/scroll/virtual-scroll-config';
import { type DndSection, placeCountOf } from './dnd-section';

const TILE_PADDING = 2;

/** What the grid of every card has in common, in px. */
export interface TileGrid {
  readonly tilesPerRow: number;
  /** The tiles of a card without photos, such as the one that adds some. */
  readonly ownTileCount: number;
  readonly rowHeight: number;
  /** The size of the picture in a tile. */
  readonly imageSize: Size<PX>;
  /** What the card needs above its first and below its last row. */
  readonly above: number;
  readonly below: number;
}

/** The heights of cards full of photos follow from their number; only an empty card is measured. */
export class TileSectionsScrollConfig extends VirtualScrollConfig<DndSection, TileGrid> {
  override readonly referenceContextFactories = [emptySection];
  override readonly trackBy = (_index: number, { originalSection }: DndSection) =>
    originalSection.id;

  override precomputedReferenceContextFactory(
    [card]: readonly DOMRect[],
    [view]: readonly EmbeddedViewRef<VirtualScrollContext<DndSection, TileGrid>>[],
  ): TileGrid {
    const root = view?.rootNodes[0] as Element | undefined;
    const tiles = root?.querySelectorAll('lv-structure-editor-tile') ?? [];
    const [tile] = tiles;
    assertDefined(card);
    assertDefined(tile, 'There is no tile in the card to be measured');
    const { top, bottom, width, height } = tile.getBoundingClientRect();
    const gridWidth = tile.parentElement?.getBoundingClientRect().width ?? width;
    return {
      tilesPerRow: Math.max(1, Math.round(gridWidth / width)),
      ownTileCount: tiles.length,
      rowHeight: height,
      imageSize: {
        width: PX(width - 2 * TILE_PADDING),
        height: PX(height - 2 * TILE_PADDING),
      },
      above: top - card.top,
      below: card.bottom - bottom,
    };
  }

  sizeBy(_referenceSizes: readonly DOMRect[], section: DndSection, grid?: TileGrid): ItemSize {
    if (!grid) return { width: 0, height: 0 };
    const rows = rowCountOf(section, grid);
    return { width: 0, height: grid.above + rows * grid.rowHeight + grid.below };
  }
}

function emptySection(): DndSection {
  return { originalSection: { id: newUuid(), items: [], selected: false }, allDndTiles: [] };
}

export function rowCountOf(section: DndSection, { tilesPerRow, ownTileCount }: TileGrid): number {
  return Math.ceil((placeCountOf(section) + ownTileCount) / tilesPerRow);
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
