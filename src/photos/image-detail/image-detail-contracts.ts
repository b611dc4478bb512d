import { inject } from '@angular/core';
import type { ImagePlacement } from '@/core/image-placement';
import type { ImageFilter } from '@/core/project-model/image-filter';
import type { PlaceablePhoto } from '@/core/project-model/library';
import {
  combineValues$,
  distinctValue,
  mapValue,
  type ValueObservable,
} from '@/core/state/value-observable';
import { SimilarPhotosService } from '../similar/similar-photos-service';

/** With this a screen opens the image detail on one of its photos. */
export class ImageDetailNavigationState {
  readonly id: string;
  readonly hideUnUsedImages: boolean;

  constructor(fields: { readonly id: string; readonly hideUnUsedImages: boolean }) {
    this.id = fields.id;
    this.hideUnUsedImages = fields.hideUnUsedImages;
  }
}

/** What the image detail shows; each product has its own. */
export abstract class ImageDetailQuery {
  protected readonly similarPhotosService = inject(SimilarPhotosService);

  abstract readonly selectedPhoto$: ValueObservable<PlaceablePhoto | undefined>;
  abstract readonly previousImageId$: ValueObservable<string | undefined>;
  abstract readonly nextImageId$: ValueObservable<string | undefined>;
  /** The selected photo among them. */
  abstract readonly similarPhotos$: ValueObservable<readonly PlaceablePhoto[]>;
  abstract readonly isCoverPhoto$: ValueObservable<boolean>;
  /** The highest in the library. */
  abstract readonly maxGroupId$: ValueObservable<number>;

  /** A photo that is used although another one stands for its group becomes a group of its own. */
  protected shouldUpdateImageGroupOnSelectFrom$(
    similarPhotos$: ValueObservable<readonly PlaceablePhoto[]>,
    isCoverPhoto$: ValueObservable<boolean>,
    selectedId$: ValueObservable<string | undefined>,
  ): ValueObservable<boolean> {
    return combineValues$([similarPhotos$, isCoverPhoto$, selectedId$]).pipe(
      mapValue(([photos, isCoverPhoto, selectedId]) => {
        const [group] = this.similarPhotosService.similarPhotosDataOf(photos).groups.values();
        return group !== undefined && !isCoverPhoto && group.imageToDisplay.id !== selectedId;
      }),
      distinctValue(),
    );
  }
}

/** What can be done with the photo on screen. */
export abstract class ImageDetailActions {
  abstract setCurrentImageId(id: string): void;
  abstract setHideUnusedImages(hide: boolean): void;
  /** Answers false where there is none. */
  abstract gotoNextImage(): boolean;
  abstract gotoPreviousImage(): boolean;
  abstract toggleImageSelection(): void | Promise<void>;
  abstract changeImagePlacementById(id: string, placement: ImagePlacement): void;
  abstract updateFilters(filters: readonly ImageFilter[]): void;
  abstract updateImages(photos: readonly PlaceablePhoto[]): void;
  /** Called when the screen is left. */
  abstract saveChanges(): void | Promise<void>;
}

/** Translation keys of what the selection says. */
export interface ImageSelectionLabels {
  readonly imageSelectedLabel: string;
  readonly imageDeselectedLabel: string;
}

export abstract class ImageDetailUIQuery {
  /** A translation key, or a text such as a date. */
  abstract readonly navbarTitle$: ValueObservable<string>;
  abstract readonly imageSelectionLabels$: ValueObservable<ImageSelectionLabels>;
}
