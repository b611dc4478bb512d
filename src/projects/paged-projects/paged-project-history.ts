import { inject } from '@angular/core';
import type { Store } from '@/core/state/store';
import { UndoRedoHistoryPersistor } from '@/core/state/undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from '@/core/state/undo-redo-history-keys';
import { LibraryStore } from '@/photos/library/library-store';
import { SectionStore } from '@/photos/library/section-store';
import { SelectedProductStore } from '@/products/selection/selected-product-store';
import { type PagedProjectStore, pagedProjectToSnapshot } from './paged-project-store';

interface HistoryKeys {
  /** Of the overview. */
  readonly project: string;
  /** Of a visit to the photos in their sections. */
  readonly structureEditor: string;
}

/** Must exist before the first step is recorded. */
export abstract class PagedProjectHistory {
  private readonly historyPersistor = inject(UndoRedoHistoryPersistor);

  constructor(
    private readonly keys: HistoryKeys,
    designStore: Store<object>,
    projectStore: PagedProjectStore,
  ) {
    const keyPersistor = inject(UndoRedoHistoryKeyPersistor);
    const content = [designStore, inject(LibraryStore), inject(SectionStore)].map(
      ({ storeName: name }) => ({ name }),
    );
    keyPersistor.setStoresToSnapshotFor(keys.structureEditor, content);
    keyPersistor.setStoresToSnapshotFor(keys.project, [
      { name: inject(SelectedProductStore).storeName },
      ...content,
      pagedProjectToSnapshot(projectStore),
    ]);
  }

  reset(): void {
    this.historyPersistor.resetFor(this.keys.project);
    this.historyPersistor.resetFor(this.keys.structureEditor);
  }
}
