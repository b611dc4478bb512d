import { InjectionToken } from '@angular/core';
import type { ProductData } from '../catalogue/product-data';

/** What a type of product still asks once its configuration is done, like a calendar's start. */
export interface ProductConfigurationFinalizer {
  /** Answers false when the customer has stepped back. */
  postProductConfiguration(product: ProductData): Promise<boolean>;
}

export interface ProductConfigurationFinalizerEntry extends ProductConfigurationFinalizer {
  supportsProduct(product: ProductData): boolean;
}

/**
 * The first entry that supports a product finishes its configuration;
 * see `provideProjectCreation`.
 */
export const ProductConfigurationFinalizers = new InjectionToken<
  readonly ProductConfigurationFinalizerEntry[]
>('ProductConfigurationFinalizers');
