import type { ChosenPhotos } from '../post-image-selection-finalizer';

/** What a customer who wanted to add photos has decided. */
export type ImageSelectorResult =
  | { readonly type: 'photos-selected'; readonly photos: ChosenPhotos }
  /** Rather than to upload too much. */
  | { readonly type: 'save-project-to-cloud' };

export type TakeImages = (result: ImageSelectorResult) => Promise<void> | void;
