import type { FtusStep } from '@/ui/user-support/ftus-step';
import type { ProductAttributeValue, ProductDisplayInfo, ProductMetadata } from './catalogue-model';
import type {
  CalendariumModel,
  ContentArea,
  ContentLayout,
  LayoutRegion,
  PrintArea,
} from './page-geometry';

/** A format of a product: a number of pages, or the format of a print. */
export interface ProductVariant {
  readonly key: string;
  readonly attributeValues: readonly ProductAttributeValue[];
  readonly displayInfo: ProductDisplayInfo;
  /** Replaces the product's own. */
  readonly contentAreas?: readonly ContentArea[];
  /** Only prints have one. */
  readonly contentArea?: PrintArea;
}

/** The full description of a product. */
export interface ProductData extends ProductMetadata {
  readonly productVariants: readonly ProductVariant[];
  readonly contentAreas: readonly ContentArea[];
  readonly contentArea?: PrintArea;
  readonly contentLayouts: readonly ContentLayout[];
  readonly layoutRegions: readonly LayoutRegion[];
  readonly calendariums: readonly CalendariumModel[];
  readonly ftusSteps?: readonly FtusStep[];
}
