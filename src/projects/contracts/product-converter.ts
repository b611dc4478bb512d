import { InjectionToken } from '@angular/core';
import type { AddOnDialogResult } from '@/products/add-ons/add-on-product-converter-service';
import type { ProductData } from '@/products/catalogue/product-data';
import type { ProjectPriceDetails } from '@/products/project-price/project-price-details-service';
import type { LazyEntry } from './lazy-entry';

/** Moves the open project to another format of its product. */
export interface ProductFormatConverter {
  /** Asks the customer about whatever the new format would lose. */
  showWarnings(target: ProductData): Promise<AddOnDialogResult>;
  /** What the project would cost with the pages that it would have; nothing where the shop has no price. */
  priceIn(target: ProductData): Promise<ProjectPriceDetails | undefined>;
  convertProjectTo(target: ProductData): Promise<void>;
}

/** The first entry that supports the new product converts to it. */
export const ProductConverter = new InjectionToken<
  readonly LazyEntry<ProductData, ProductFormatConverter>[]
>('ProductConverter');
