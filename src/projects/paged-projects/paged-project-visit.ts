import { computed, inject, signal, type Type } from '@angular/core';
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
  /** Can be undone to the snapshot. */
  readonly historyWithStep: UndoRedoHistory;
}

/**
 * A screen that changes the photos, sections or covers of the project while it is open. All that
 * happens there is one step for the overview, and nothing at all if nothing was changed.
 */
export abstract class PagedProjectVisit {
  private readonly historyQuery = inject(UndoRedoHistoryQuery);
  private readonly historyPersistor = inject(UndoRedoHistoryPersistor);
  private before: ProjectBefore | undefined;
  /** The customer may stay after that, asked about unsaved changes. */
  private readonly isCommitted = signal(false);

  /** Whether there is something to discard. */
  readonly hasChanges = computed(() => this.isCommitted() || !this.projectQuery.isLaidOut());

  constructor(
    private readonly historyKey: string,
    private readonly projectQuery: PagedProjectQuery<FrontendProject>,
    private readonly layoutActions: { updateLayout(): void },
  ) {}

  begin(): void {
    this.before = {
      snapshot: this.historyQuery.getSnapshotFor(this.historyKey).unwrap(),
      history: this.historyQuery.historyFor(this.historyKey),
      historyWithStep: this.historyQuery.newSnapshotHistoryFor(this.historyKey).unwrap(),
    };
    this.isCommitted.set(false);
  }

  /** Gives the project its new pages. */
  commit(): void {
    const { before } = this;
    if (!before || this.projectQuery.isLaidOut()) return;
    transaction(() => {
      this.historyPersistor.updateHistory(this.historyKey, before.historyWithStep);
      this.layoutActions.updateLayout();
    });
    this.isCommitted.set(true);
  }

  /** Takes back all that has happened since the screen was opened. */
  discard(): void {
    if (!this.before || !this.hasChanges()) return;
    this.historyPersistor.updateHistory(this.historyKey, this.before.history);
    this.historyPersistor.returnTo(this.historyKey, this.before.snapshot);
    this.isCommitted.set(false);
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
