import type {
  DesignRegion,
  LayoutRegionPosition,
  LayoutRegionSet,
} from '@/products/catalogue/page-geometry';
import type { ProductData, ProductVariant } from '@/products/catalogue/product-data';
import { findContentLayout } from './product-lookups';

/** The place of a page among the printed pieces of a product. */
export interface LayoutRegionPositionEntry {
  readonly layoutRegionPosition: LayoutRegionPosition;
  readonly contentAreaIndex: number;
  readonly designRegionId: string;
  readonly layoutRegionSetId: string;
}

/** A printed piece that is designed as a whole, such as a spread. */
export interface Sheet {
  readonly contentAreaIndex: number;
  readonly designRegion: DesignRegion;
}

/** Goes through a book from the cover to the last sheet and gives each page its place. */
export class LayoutRegionPositionCursor {
  private readonly sheets: Sheet[];
  private positions: readonly LayoutRegionPositionEntry[] = [];

  constructor(product: ProductData, variant: ProductVariant) {
    this.sheets = (variant.contentAreas ?? []).flatMap(({ contentLayout }, contentAreaIndex) =>
      findContentLayout(product, contentLayout).designRegions.map((designRegion) => ({
        contentAreaIndex,
        designRegion,
      })),
    );
  }

  /** Answers nothing when the rest of the book has no such page. */
  next(layoutRegionId: string): LayoutRegionPositionEntry | undefined {
    for (;;) {
      const index = this.positions.findIndex(
        ({ layoutRegionPosition }) => layoutRegionPosition.layoutRegionId === layoutRegionId,
      );
      if (index >= 0) return this.take(index);
      const sheet = this.sheets.shift();
      if (!sheet) return undefined;
      this.positions = positionsStartingWith(layoutRegionId, sheet);
    }
  }

  private take(index: number): LayoutRegionPositionEntry | undefined {
    const entry = this.positions[index];
    this.positions = this.positions.slice(index + 1);
    return entry;
  }
}

/** A sheet may be used in several ways, such as for two pages or for one across both. */
function positionsStartingWith(
  layoutRegionId: string,
  sheet: Sheet,
): readonly LayoutRegionPositionEntry[] {
  const set = sheet.designRegion.layoutRegionSets.find(
    ({ layoutRegions }) => layoutRegions[0]?.layoutRegionId === layoutRegionId,
  );
  return set ? positionsOf(set, sheet) : [];
}

export function positionsOf(
  { layoutId, layoutRegions }: LayoutRegionSet,
  { contentAreaIndex, designRegion }: Sheet,
): LayoutRegionPositionEntry[] {
  return layoutRegions.map((layoutRegionPosition) => ({
    layoutRegionPosition,
    contentAreaIndex,
    designRegionId: designRegion.id,
    layoutRegionSetId: layoutId,
  }));
}
