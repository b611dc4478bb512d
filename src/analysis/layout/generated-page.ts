import type { PackedPlacement } from './layout-image';
import type { PageRegion } from './product-lookups';

/** A page before it has found its place in the product. */
export interface GeneratedPage {
  readonly region: PageRegion;
  readonly placements: readonly PackedPlacement[];
  /** Absent on covers and on pages that only fill the book. */
  readonly sectionId?: string | undefined;
}
