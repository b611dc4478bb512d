import { inject } from '@angular/core';
import type { Store } from '@/core/state/store';
import { WorkHistory } from '@/core/state/work-history';
import { LibraryStore } from '@/photos/library/library-store';
import { SectionStore } from '@/photos/library/section-store';
import { SelectedProductStore } from '@/products/selection/selected-product-store';
import { type PagedProjectStore, pagedProjectToSnapshot } from './paged-project-store';

interface HistoryKeys {
  readonly project: string;
  readonly structureEditor: string;
}

export abstract class PagedProjectHistory {
  /** What the overview can undo. */
  readonly project: WorkHistory;
  /** What can be undone during a visit to the photos in their sections. */
  readonly sections: WorkHistory;

  constructor(keys: HistoryKeys, designStore: Store<object>, projectStore: PagedProjectStore) {
    const { owner } = projectStore;
    const content = [designStore, inject(LibraryStore), inject(SectionStore)].map(
      ({ storeName: name }) => ({ name }),
    );
    this.sections = new WorkHistory(keys.structureEditor, owner, content);
    this.project = new WorkHistory(keys.project, owner, [
      { name: inject(SelectedProductStore).storeName },
      ...content,
      pagedProjectToSnapshot(projectStore),
    ]);
  }

  reset(): void {
    this.project.reset();
    this.sections.reset();
  }
}
