import { inject, Injectable } from '@angular/core';
import type { Subscription } from 'rxjs';
import { hasStatus } from '@/backend/http/backend-failure';
import { AuthenticationQuery } from '@/backend/session/authentication-store';
import { ConcurrencyPool, latestCallWins } from '@/core/async/concurrency-pool';
import { injectWhenCalled } from '@/core/inject-when-called';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { EntityQuery } from '@/core/state/query';
import { transaction } from '@/core/state/transaction';
import { constantValue$, valueOf$, valueOfAll$ } from '@/core/state/value-observable';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import type { SavedProjectPreview } from '../../contracts/saved-project-preview';
import type {
  SavedProjectsListActions,
  SavedProjectsListQuery,
} from '../../contracts/saved-projects-list';
import {
  CloudListFailure,
  CloudSavedProjectStore,
  type ListState,
} from './cloud-saved-project-store';

@Injectable({ providedIn: 'root' })
export class CloudSavedProjectsListQuery
  extends EntityQuery<SavedProjectPreview, ListState>
  implements SavedProjectsListQuery
{
  constructor() {
    super(inject(CloudSavedProjectStore));
  }

  readonly savedProjects$ = valueOfAll$(this, {
    sortBy: (a, b) => b.lastModified.getTime() - a.lastModified.getTime(),
  });
  readonly isLoading$ = valueOf$(this, 'isLoading');
  readonly failure$ = valueOf$(this, 'failure');
  readonly hasExceededMaxProjectCount$ = constantValue$(false);

  owns(projectId: string): boolean {
    return this.hasEntity(projectId);
  }

  /** Whether the account is known not to have it. */
  lacks(projectId: string): boolean {
    const { isLoading, failure } = this.getValue();
    return !isLoading && failure === undefined && !this.owns(projectId);
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('CloudSavedProjectsListActions')
export class CloudSavedProjectsListActions
  implements SavedProjectsListActions, PostResourceDownloadListener
{
  private readonly store = inject(CloudSavedProjectStore);
  private readonly authenticationQuery = inject(AuthenticationQuery);
  private readonly logger = inject(Logger);
  private readonly listService = injectWhenCalled(
    async () => (await import('./cloud-saved-projects-list-service')).CloudSavedProjectsListService,
  );
  private session: Subscription | undefined;
  private changeCount = 0;

  /**
   * Nobody waits for the cloud before they can begin. The session is known only later, and the next
   * customer of this device must not see the projects of the one before.
   */
  async onPostResourceDownload(): Promise<void> {
    this.session ??= this.authenticationQuery.sessionId$
      .asObservable()
      .subscribe(() => void this.loadProjectList());
  }

  /** One after the other: an answer from before a sign-in must not come last. */
  readonly loadProjectList = latestCallWins(new ConcurrencyPool(1), () => this.load());

  upsertProject(preview: SavedProjectPreview): void {
    this.changeCount++;
    this.store.upsert([preview]);
  }

  removeProject(projectId: string): void {
    this.changeCount++;
    this.store.remove([projectId]);
  }

  private async load(): Promise<readonly SavedProjectPreview[]> {
    if (!this.authenticationQuery.hasSessionId$.value) {
      return this.show([], CloudListFailure.SignedOut);
    }
    this.store.update({ isLoading: true });
    const { changeCount } = this;
    try {
      const previews = await (await this.listService()).loadProjectsList();
      // The answer may be from before the change.
      return changeCount === this.changeCount ? this.show(previews, undefined) : await this.load();
    } catch (error) {
      this.logger.warn(this, 'failed to load the cloud projects', error);
      const isSignedOut = hasStatus(error, 401);
      return this.show([], isSignedOut ? CloudListFailure.SignedOut : CloudListFailure.Unreachable);
    }
  }

  private show(
    previews: readonly SavedProjectPreview[],
    failure: CloudListFailure | undefined,
  ): readonly SavedProjectPreview[] {
    transaction(() => {
      this.store.set(previews);
      this.store.update({ isLoading: false, failure });
    });
    return previews;
  }
}
