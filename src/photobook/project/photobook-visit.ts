import { inject, Injectable } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import type { StoreSnapshot } from '@/core/state/store-snapshot';
import { transaction } from '@/core/state/transaction';
import {
  type UndoRedoHistory,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from '@/core/state/undo-redo-history';
import { commitOnLeaving } from '@/projects/open-project/commit-on-leaving';
import { PHOTOBOOK_HISTORY_KEY, PhotobookHistory } from './photobook-history';
import { ApplyPhotobookProjectLayoutActions } from './photobook-layout';
import { PhotobookProjectQuery } from './photobook-project-store';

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
    // The customer may stay, asked about unsaved changes. What was committed is not given up then.
    this.begin();
  }

  discard(): void {
    if (!this.before || this.projectQuery.isLaidOut()) return;
    this.historyPersistor.returnTo(PHOTOBOOK_HISTORY_KEY, this.before.snapshot);
  }
}

/** These two stand on the route of such a screen. */
export const beginPhotobookVisit: CanActivateFn = () => {
  inject(PhotobookVisit).begin();
  return true;
};

export const commitPhotobookVisit = commitOnLeaving(() => inject(PhotobookVisit).commit());
