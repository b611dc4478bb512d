import { inject, Injectable } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { GallerySelection, type SelectionDirection } from '../offered-designs/gallery-selection';
import { ProjectPhotosQuery, ProjectPhotosStore } from './project-photos';

/** Changes which photos the project has, and which of them are selected. */
@Injectable({ providedIn: 'root' })
export class ProjectPhotosActions {
  private readonly store = inject(ProjectPhotosStore);
  private readonly photos = inject(ProjectPhotosQuery).allResourcesMap;
  private readonly selection = new GallerySelection({
    selectedIds: () => this.store.getValue().selectedIds,
    setSelectedIds: (selectedIds) => this.store.update({ selectedIds }),
    limitMessage: {
      key: 'MANUAL_MODE.TOAST.PHOTO_GALLERY_SELECTED_LIMIT',
      countName: 'nof_photos',
    },
  });

  /** Replaces the photos of the project. What was removed from it can still be brought back. */
  setResources(photos: readonly StoredPhoto[]): void {
    const ids = new Set(photos.map(({ id }) => id));
    const { entities, removedIds } = this.store.getValue();
    const stillRemoved = removedIds.filter((id) => !ids.has(id));
    transaction(() => {
      this.store.set([...photos, ...stillRemoved.flatMap((id) => entities.get(id) ?? [])]);
      this.store.update({ removedIds: stillRemoved });
    });
  }

  /** The latest comes first. Photos that are there already stay where they are. */
  addResources(photos: readonly StoredPhoto[]): void {
    const present = this.photos();
    const added = photos.filter(({ id }) => !present.has(id));
    if (added.length > 0) this.setResources([...added.toReversed(), ...present.values()]);
  }

  removeResources(ids: readonly string[]): void {
    this.store.update(({ removedIds }) => {
      removedIds.push(...ids);
    });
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
}
