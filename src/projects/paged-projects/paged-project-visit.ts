import { computed, inject, signal, type Type } from '@angular/core';
import type { CanActivateFn, Route } from '@angular/router';
import type { UndoRedoHistory } from '@/core/state/undo-redo-history';
import type { WorkHistory } from '@/core/state/work-history';
import type { FrontendProject } from '@/model/project/project';
import { commitOnLeaving } from '../current-project/commit-on-leaving';
import type { PagedProjectQuery } from './paged-project-query';

interface Beginning {
  readonly work: UndoRedoHistory;
  readonly goBack: () => void;
}

/**
 * A screen that changes the photos, sections or covers of the project while it is open. All that
 * happens there is one step for the overview, and nothing at all if nothing was changed.
 */
export abstract class PagedProjectVisit {
  private beginning: Beginning | undefined;
  /** The customer may stay after that, asked about unsaved changes. */
  private readonly isCommitted = signal(false);

  /** Whether there is something to discard. */
  readonly hasChanges = computed(() => this.isCommitted() || !this.projectQuery.isLaidOut());

  constructor(
    private readonly history: WorkHistory,
    private readonly projectQuery: PagedProjectQuery<FrontendProject>,
    private readonly layoutActions: { updateLayout(): void },
  ) {}

  begin(): void {
    this.beginning = { work: this.history.snapshot(), goBack: this.history.wayBack() };
    this.isCommitted.set(false);
  }

  /** Gives the project its new pages. */
  commit(): void {
    const { beginning } = this;
    if (!beginning || this.projectQuery.isLaidOut()) return;
    this.history.step(() => this.layoutActions.updateLayout(), beginning.work);
    this.isCommitted.set(true);
  }

  /** Takes back all that has happened since the screen was opened. */
  discard(): void {
    if (!this.beginning || !this.hasChanges()) return;
    this.beginning.goBack();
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
