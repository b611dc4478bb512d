import { inject, type Type } from '@angular/core';
import type { CanActivateFn, Route } from '@angular/router';
import type { StoreSnapshot } from '@/core/state/store-snapshot';
import { transaction } from '@/core/state/transaction';
import {
  type UndoRedoHistory,
  UndoRedoHistoryPersistor,
  UndoRedoHistoryQuery,
} from '@/core/state/undo-redo-history';
import type { FrontendProject } from '@/core/project-model/project';
import { commitOnLeaving } from '../open-project/commit-on-leaving';
import type { PagedProjectQuery } from './paged-project-query';

interface ProjectBefore {
  readonly snapshot: StoreSnapshot;
  readonly history: UndoRedoHistory;
}

/**
 * A screen that changes the photos, sections or covers of the project while it is open. All that
 * happens there is one step for the overview, and nothing at all if nothing was changed.
 */
export abstract class PagedProjectVisit {
  private readonly historyQuery = inject(UndoRedoHistoryQuery);
  private readonly historyPersistor = inject(UndoRedoHistoryPersistor);
  private before: ProjectBefore | undefined;

  constructor(
    private readonly historyKey: string,
    private readonly projectQuery: PagedProjectQuery<FrontendProject>,
    private readonly layoutActions: { updateLayout(): void },
  ) {}

  begin(): void {
    this.before = {
      snapshot: this.historyQuery.getSnapshotFor(this.historyKey).unwrap(),
      history: this.historyQuery.newSnapshotHistoryFor(this.historyKey).unwrap(),
    };
  }

  /** Gives the project its new pages. */
  commit(): void {
    const { before } = this;
    if (!before || this.projectQuery.isLaidOut()) return;
    transaction(() => {
      this.historyPersistor.updateHistory(this.historyKey, before.history);
      this.layoutActions.updateLayout();
    });
    // The customer may stay, asked about unsaved changes. What was committed is not given up then.
    this.begin();
  }

  discard(): void {
    if (!this.before || this.projectQuery.isLaidOut()) return;
    this.historyPersistor.returnTo(this.historyKey, this.before.snapshot);
  }
}

/** Stand on the route of such a screen. */
export function visitGuards(visit: Type<PagedProjectVisit>) {
  const begin: CanActivateFn = () => {
    inject(visit).begin();
    return true;
  };
  return {
    canActivate: [begin],
    canDeactivate: [commitOnLeaving(() => inject(visit).commit())],
  } satisfies Route;
}
