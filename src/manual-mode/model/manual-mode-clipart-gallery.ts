import { computed, inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { GallerySelection, type SelectionDirection } from './gallery-selection';

interface ClipartGalleryState {
  /** By their ids, in the order in which they were selected. */
  readonly selectedClipartBundles: readonly string[];
}

@Injectable({ providedIn: 'root' })
class ManualModeClipartGalleryStore extends Store<ClipartGalleryState> {
  constructor() {
    super('manual-mode-clipart-gallery', { selectedClipartBundles: [] });
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeClipartGalleryQuery extends Query<ClipartGalleryState> {
  constructor() {
    super(inject(ManualModeClipartGalleryStore));
  }

  readonly selectedClipartBundleIds = computed(() => this.state().selectedClipartBundles);
}

@Injectable({ providedIn: 'root' })
export class ManualModeClipartGalleryActions {
  private readonly store = inject(ManualModeClipartGalleryStore);
  private readonly selection = new GallerySelection({
    selectedIds: () => this.store.getValue().selectedClipartBundles,
    setSelectedIds: (selectedClipartBundles) => this.store.update({ selectedClipartBundles }),
    limitMessage: {
      key: 'MANUAL_MODE.TOAST.CLIPART_GALLERY_SELECTED_LIMIT',
      countName: 'nof_cliparts',
    },
  });

  setSelectedCliparts(ids: readonly string[], direction?: SelectionDirection): void {
    this.selection.set(ids, direction);
  }

  addSelectedCliparts(ids: readonly string[]): void {
    this.selection.add(ids);
  }

  removeSelectedCliparts(ids: readonly string[]): void {
    this.selection.remove(ids);
  }

  clearSelectedCliparts(): void {
    this.selection.set([]);
  }
}
