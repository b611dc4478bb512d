import { inject, Injectable } from '@angular/core';
import type { StoreSnapshot } from '@/core/state/store-snapshot';
import { transaction } from '@/core/state/transaction';
import {
  type UndoRedoHistory,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from '@/core/state/undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from '@/core/state/undo-redo-history-keys';
import { LibraryStore } from '@/photos/library/library-store';
import { SectionStore } from '@/photos/library/section-store';
import { SelectedProductStore } from '@/products/selection/selected-product-store';
import { pagedProjectToSnapshot } from '@/projects/paged-projects/paged-project-store';
import { PhotobookPersistedDesignSettingsStore } from '../design-settings/persisted-design-settings';
import { ApplyPhotobookProjectLayoutActions } from './photobook-layout';
import { PhotobookProjectQuery, PhotobookProjectStore } from './photobook-project-store';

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

interface BookBefore {
  readonly snapshot: StoreSnapshot;
  readonly history: UndoRedoHistory;
}

/**
 * A screen that changes the photos, chapters or covers of the book while it is open. All that
 * happens there is one step for the overview, and nothing at all if nothing was changed.
 */
@Injectable({ providedIn: 'root' })
export class PhotobookVisit {
  private readonly historyQuery = inject(UndoRedoHistoryQuery);
  private readonly historyPersistor = inject(UndoRedoHistoryPersistor);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  private before: BookBefore | undefined;

  constructor() {
    inject(PhotobookHistory);
  }

  begin(): void {
    this.before = {
      snapshot: this.historyQuery.getSnapshotFor(PHOTOBOOK_HISTORY_KEY).unwrap(),
      history: this.historyQuery.newSnapshotHistoryFor(PHOTOBOOK_HISTORY_KEY).unwrap(),
    };
  }

  /** Gives the book its new pages. */
  commit(): void {
    const { before } = this;
    if (!before || this.projectQuery.isLaidOut()) return;
    transaction(() => {
      this.historyPersistor.updateHistory(PHOTOBOOK_HISTORY_KEY, before.history);
      this.layoutActions.updateLayout();
    });
  }

  discard(): void {
    if (!this.before || this.projectQuery.isLaidOut()) return;
    this.historyPersistor.returnTo(PHOTOBOOK_HISTORY_KEY, this.before.snapshot);
  }
}
