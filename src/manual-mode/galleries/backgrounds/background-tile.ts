import { Component, computed, inject, input, output } from '@angular/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { ImageAndImagePlacementPipe } from '@/photos/images/image-and-image-placement';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { ManualModeQuery } from '../../document/query';
import type { BackgroundSelectionItem } from '../../offered-designs/backgrounds';
import { DesignNames } from '../frame/design-names';
import { DesignPreview } from '../frame/design-preview';
import { GalleryTileDrag } from '../frame/gallery-tile-drag';
import { PageSideChoice } from '../frame/page-side-choice';

const TEXTS: Readonly<Record<PageOrHalf, string>> = {
  Full: 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_FULL',
  Left: 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_LEFT',
  Right: 'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_RIGHT',
};

/** A background to choose, for the whole page or for one of its halves. */
@Component({
  selector: 'lv-manual-mode-background-tile',
  imports: [
    DesignPreview,
    GalleryTileDrag,
    ImageAndImagePlacementPipe,
    ImageLoadingComponent,
    PageSideChoice,
  ],
  templateUrl: './background-tile.html',
  styleUrl: './background-tile.css',
})
export class BackgroundTile {
  private readonly customColors = computed(() => this.query.metadata().customColors);
  private readonly query = inject(ManualModeQuery);
  private readonly names = inject(DesignNames);

  readonly background = input.required<BackgroundSelectionItem>();
  readonly place = input.required<number>();
  /** For which parts of the page it can be chosen. */
  readonly sides = input.required<readonly PageOrHalf[]>();
  /** Which parts have it already. */
  readonly usedSides = input.required<readonly PageOrHalf[]>();
  readonly chosen = output<PageOrHalf>();

  protected readonly texts = TEXTS;
  protected readonly name = computed((): string => {
    const background = this.background();
    switch (background.type) {
      case 'background-color':
        return background.color;
      case 'background-user-photo':
        return background.photo.originalName;
      case 'background-bundle':
        return this.names.nameOf(
          background.bundle.bundleId,
          'MANUAL_MODE.SIDEBAR.BACKGROUNDS.NUMBERED',
          this.place(),
        );
    }
  });
  protected readonly isOwnColor = computed(() => {
    const background = this.background();
    return background.type === 'background-color' && this.customColors().includes(background.color);
  });
}
