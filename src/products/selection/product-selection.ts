import type { ProductAvailability } from '@/core/project-model/product';
import type { ProductGroup, ProductMetadata } from '../catalogue/catalogue-model';

/** The product on show in the catalogue. */
export interface ProductSelection {
  readonly productGroup: ProductGroup;
  readonly product: ProductMetadata;
  readonly productAvailability: ProductAvailability;
}
