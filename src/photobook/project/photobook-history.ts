import { inject, Injectable } from '@angular/core';
import { UndoRedoHistoryPersistor } from '@/core/state/undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from '@/core/state/undo-redo-history-keys';
import { LibraryStore } from '@/photos/library/library-store';
import { SectionStore } from '@/photos/library/section-store';
import { SelectedProductStore } from '@/products/selection/selected-product-store';
import { pagedProjectToSnapshot } from '@/projects/paged-projects/paged-project-store';
import { PhotobookPersistedDesignSettingsStore } from '../design-settings/persisted-design-settings';
import { PhotobookProjectStore } from './photobook-project-store';

export const PHOTOBOOK_HISTORY_KEY = 'photobook';
export const PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY = 'photobook-structure-editor';

/** Must exist before the first step is recorded. */
@Injectable({ providedIn: 'root' })
export class PhotobookHistory {
  private readonly historyPersistor = inject(UndoRedoHistoryPersistor);

  constructor() {
    const keyPersistor = inject(UndoRedoHistoryKeyPersistor);
    const content = [
      inject(PhotobookPersistedDesignSettingsStore),
      inject(LibraryStore),
      inject(SectionStore),
    ].map(({ storeName: name }) => ({ name }));
    keyPersistor.setStoresToSnapshotFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY, content);
    keyPersistor.setStoresToSnapshotFor(PHOTOBOOK_HISTORY_KEY, [
      { name: inject(SelectedProductStore).storeName },
      ...content,
      pagedProjectToSnapshot(inject(PhotobookProjectStore)),
    ]);
  }

  reset(): void {
    this.historyPersistor.resetFor(PHOTOBOOK_HISTORY_KEY);
    this.historyPersistor.resetFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY);
  }
}
