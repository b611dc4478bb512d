import type { DesignRegion } from '@/products/catalogue/page-geometry';
import type { ProductData, ProductVariant } from '@/products/catalogue/product-data';
import type { LayoutRegionPositionEntry } from './page-layouts';
import { findContentLayout } from './product-lookups';

interface Sheet {
  readonly contentAreaIndex: number;
  readonly designRegion: DesignRegion;
}

/** Goes through a book from the cover to the last sheet and gives each page its place. */
export class LayoutRegionPositionCursor {
  private readonly sheets: Sheet[];
  private places: readonly LayoutRegionPositionEntry[] = [];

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
      const place = this.places.findIndex(
        ({ layoutRegionPosition }) => layoutRegionPosition.layoutRegionId === layoutRegionId,
      );
      if (place >= 0) return this.take(place);
      const sheet = this.sheets.shift();
      if (!sheet) return undefined;
      this.places = placesStartingWith(layoutRegionId, sheet);
    }
  }

  private take(index: number): LayoutRegionPositionEntry | undefined {
    const entry = this.places[index];
    this.places = this.places.slice(index + 1);
    return entry;
  }
}

/** A sheet can be used in several ways, such as for two pages or for one across both. */
function placesStartingWith(
  layoutRegionId: string,
  { contentAreaIndex, designRegion }: Sheet,
): LayoutRegionPositionEntry[] {
  const set = designRegion.layoutRegionSets.find(
    ({ layoutRegions }) => layoutRegions[0]?.layoutRegionId === layoutRegionId,
  );
  return (set?.layoutRegions ?? []).map((layoutRegionPosition) => ({
    layoutRegionPosition,
    contentAreaIndex,
    designRegionId: designRegion.id,
    layoutRegionSetId: set?.layoutId ?? '',
  }));
}
