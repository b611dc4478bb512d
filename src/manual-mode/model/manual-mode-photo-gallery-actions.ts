import { inject, Injectable } from '@angular/core';
import type { StoredPhoto } from '@/core/project-model/stored-resources';
import { transaction } from '@/core/state/transaction';
import { GallerySelection, type SelectionDirection } from './gallery-selection';
import { ManualModePhotoGalleryStore } from './manual-mode-photo-gallery';

/** Changes which photos the project has, and which of them are selected. */
@Injectable({ providedIn: 'root' })
export class ManualModePhotoGalleryActions {
  private readonly store = inject(ManualModePhotoGalleryStore);
  private readonly selection = new GallerySelection({
    selectedIds: () => this.store.getValue().selectedIds,
    setSelectedIds: (selectedIds) => this.store.update({ selectedIds }),
    limitMessage: {
      key: 'MANUAL_MODE.TOAST.PHOTO_GALLERY_SELECTED_LIMIT',
      countName: 'nof_photos',
    },
  });

  setResources(photos: readonly StoredPhoto[]): void {
    transaction(() => {
      this.store.set(photos);
      const { entities, selectedIds } = this.store.getValue();
      this.store.update({ selectedIds: selectedIds.filter((id) => entities.has(id)) });
    });
  }

  /** The latest comes first. Photos that are there already stay where they are. */
  addResources(photos: readonly StoredPhoto[]): void {
    const { entities } = this.store.getValue();
    const added = photos.filter(({ id }) => !entities.has(id));
    if (added.length > 0) this.store.set([...added.toReversed(), ...entities.values()]);
  }

  setSelectedResources(ids: readonly string[], direction?: SelectionDirection): void {
    this.selection.set(ids, direction);
  }

  addSelectedResources(ids: readonly string[]): void {
    this.selection.add(ids);
  }

  removeSelectedResources(ids: readonly string[]): void {
    this.selection.remove(ids);
  }

  clearSelectedResources(): void {
    this.selection.set([]);
  }

  reset(): void {
    this.store.reset();
  }
}
