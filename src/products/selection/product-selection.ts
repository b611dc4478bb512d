import type { ProductAvailability } from '@/model/project/product';
import type { ProductGroup, ProductMetadata } from '../catalogue/catalogue-model';

/** The product on show in the catalogue. */
export interface ProductSelection {
  readonly productGroup: ProductGroup;
  readonly product: ProductMetadata;
  readonly productAvailability: ProductAvailability;
}
