import type { Signal, Type } from '@angular/core';
import type { PlaceablePhoto } from '@/model/project/library';
import type { CoverSide } from '../cover/cover-candidates';

/** With this a screen opens the image detail on one of its photos. */
export class ImageDetailNavigationState {
  readonly id: string;
  readonly hideUnUsedImages: boolean;

  constructor(fields: { readonly id: string; readonly hideUnUsedImages: boolean }) {
    this.id = fields.id;
    this.hideUnUsedImages = fields.hideUnUsedImages;
  }
}

/** What the image detail shows. Each product provides its own. */
export abstract class ImageDetailQuery {
  abstract readonly selectedPhoto: Signal<PlaceablePhoto | undefined>;
  /** Whether the pages show it. */
  abstract readonly isUsed: Signal<boolean>;
  abstract readonly previousPhoto: Signal<PlaceablePhoto | undefined>;
  abstract readonly nextPhoto: Signal<PlaceablePhoto | undefined>;
  /** The selected photo among them. */
  abstract readonly similarPhotos: Signal<readonly PlaceablePhoto[]>;
  /** The highest in the library. */
  abstract readonly maxGroupId: Signal<number>;
  /** Present when a cover's own copy of a photo is on screen. */
  abstract readonly coverSide: Signal<CoverSide | undefined>;
}

/** What can be done with the photo on screen. */
export abstract class ImageDetailActions {
  abstract open(state: ImageDetailNavigationState): void;
  abstract gotoNextImage(): void;
  abstract gotoPreviousImage(): void;
  abstract toggleImageSelection(): void | Promise<void>;
  abstract updateImages(photos: readonly PlaceablePhoto[]): void;
  /** Called when the screen is left. */
  abstract saveChanges(): void | Promise<void>;
}

/** An entry of the bar. Without a component it opens the photo editor. */
export interface ImageDetailMenu {
  readonly iconClass: string;
  /** Translation keys of the button and of the choices that it opens. */
  readonly label: string;
  readonly title?: string;
  readonly component?: Type<unknown>;
}

export const EDIT_IMAGE: ImageDetailMenu = {
  iconClass: 'designer-icon-pen',
  label: 'IMAGE.EDIT.NAME',
};

/** What the product's bar offers, from left to right. */
export abstract class ImageDetailMenus {
  abstract readonly menus: readonly ImageDetailMenu[];
}
