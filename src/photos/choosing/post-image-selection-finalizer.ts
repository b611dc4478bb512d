import { InjectionToken } from '@angular/core';
import type { Result } from '@/core/result';
import type { ResourceWarning } from '@/model/project-warnings';
import type { LoadedPhoto } from '@/model/project/photo';
import type { ProductData } from '@/products/catalogue/product-data';

/** Photos that the customer has brought in, and what was found wrong with them. */
export interface ChosenPhotos {
  readonly photos: readonly LoadedPhoto[];
  readonly errors: readonly ResourceWarning[];
}

export type PostImageSelectionOutcome =
  | { readonly type: 'continue'; readonly value: ChosenPhotos }
  /** The customer stays with the selection. */
  | { readonly type: 'cancel' };

/** What a type of product still asks once the photos are chosen, like which month gets which. */
export interface PostImageSelectionFinalizer {
  supportsProduct(product: ProductData): boolean;
  /** Asks nobody who has gone back meanwhile, which the signal tells. */
  postImageSelection(
    photos: ChosenPhotos,
    withAi: boolean,
    signal?: AbortSignal,
  ): Promise<Result<PostImageSelectionOutcome, unknown>>;
}

/** All entries that support the product run one after the other, each with the last one's photos. */
export const PostImageSelectionConfigurationFinalizers = new InjectionToken<
  readonly PostImageSelectionFinalizer[]
>('PostImageSelectionConfigurationFinalizers');
