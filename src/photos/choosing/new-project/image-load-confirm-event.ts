import type { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';
import type { ChosenPhotos } from '../post-image-selection-finalizer';

/** How the customer ends the choice of photos for a new project. */
export type ImageLoadConfirmEvent = NewPhotosEvent | LoadedPhotosEvent;

/** These photos, whatever was chosen before. */
interface NewPhotosEvent {
  readonly type: 'new';
  readonly resources: ChosenPhotos;
  /** Whether they are analysed before the project begins. */
  readonly withAi: boolean;
  readonly sortBy?: ResourceSortBy | undefined;
  readonly sortOrder?: SortOrder | undefined;
}

/** Some of the photos that are already in the store. */
interface LoadedPhotosEvent {
  readonly type: 'loaded';
  readonly ids: readonly string[];
  readonly withAi: boolean;
}
