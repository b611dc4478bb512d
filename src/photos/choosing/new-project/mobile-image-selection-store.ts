import { inject, Injectable } from '@angular/core';
import type { PhotoGroup } from '@/analysis/groups/photo-group';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { valueOf$ } from '@/core/state/value-observable';
import type { AlbumPhotosSelection } from '../albums/album-photos-selection';
import { noteTickedPhotos } from '../note-ticked-photos';

/** The ways to choose photos for a new project. */
export enum ImageSelectionTab {
  AUTO,
  MANUAL,
}

interface MobileImageSelectionState {
  /** As they were when the customer ticked them. */
  readonly selectedHighlights: readonly PhotoGroup[];
  /** What was taken from albums, in the order in which it was added. */
  readonly imageGroups: readonly AlbumPhotosSelection[];
  readonly selectedTab: ImageSelectionTab;
}

@Injectable({ providedIn: 'root' })
class MobileImageSelectionStore extends Store<MobileImageSelectionState> {
  constructor() {
    super('mobile-image-selection-store', 'coming-project', {
      selectedHighlights: [],
      imageGroups: [],
      selectedTab: ImageSelectionTab.AUTO,
    });
    noteTickedPhotos(() => {
      const { selectedHighlights, imageGroups } = this.state();
      return (
        selectedHighlights.length > 0 || imageGroups.some(({ groupSelected }) => groupSelected)
      );
    });
  }
}

@Injectable({ providedIn: 'root' })
export class MobileImageSelectionPersistor {
  private readonly store = inject(MobileImageSelectionStore);

  setSelectedHighlights(selectedHighlights: readonly PhotoGroup[]): void {
    this.store.update({ selectedHighlights });
  }

  setSelectedImageGroups(imageGroups: readonly AlbumPhotosSelection[]): void {
    this.store.update({ imageGroups });
  }

  setSelectedTab(selectedTab: ImageSelectionTab): void {
    this.store.update({ selectedTab });
  }

  resetSelectedTab(): void {
    this.setSelectedTab(ImageSelectionTab.AUTO);
  }
}

@Injectable({ providedIn: 'root' })
export class MobileImageSelectionQuery extends Query<MobileImageSelectionState> {
  constructor() {
    super(inject(MobileImageSelectionStore));
  }

  readonly selectedImageGroups$ = valueOf$(this, 'imageGroups');
  readonly selectedTab$ = valueOf$(this, 'selectedTab');
}
