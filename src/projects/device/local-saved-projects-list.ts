import { inject, Injectable } from '@angular/core';
import { maxSavedProjectsShown } from '@/core/limits';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';
import { transaction } from '@/core/state/transaction';
import { mapValue, valueOf$, valueOfAll$ } from '@/core/state/value-observable';
import type { SavedProjectPreview } from '../contracts/saved-project-preview';
import type {
  SavedProjectsListActions,
  SavedProjectsListQuery,
} from '../contracts/saved-projects-list';
import { LocalSavedProjectListService } from './local-saved-project-list-service';

interface ListState {
  readonly isLoading: boolean;
}

@Injectable({ providedIn: 'root' })
class LocalSavedProjectStore extends EntityStore<SavedProjectPreview, ListState> {
  constructor() {
    super('local-saved-project', 'device', { isLoading: false }, ({ id }) => id);
  }
}

@Injectable({ providedIn: 'root' })
export class LocalSavedProjectsListQuery
  extends EntityQuery<SavedProjectPreview, ListState>
  implements SavedProjectsListQuery
{
  private readonly limit = inject(maxSavedProjectsShown);

  constructor() {
    super(inject(LocalSavedProjectStore));
  }

  readonly savedProjects$ = valueOfAll$(this, {
    sortBy: (a, b) => b.lastModified.getTime() - a.lastModified.getTime(),
    limitTo: this.limit,
  });
  readonly isLoading$ = valueOf$(this, 'isLoading');
  readonly hasExceededMaxProjectCount$ = valueOfAll$(this).pipe(
    mapValue(({ length }) => length > this.limit),
  );

  owns(projectId: string): boolean {
    return this.hasEntity(projectId);
  }
}

@Injectable({ providedIn: 'root' })
export class LocalSavedProjectsListActions implements SavedProjectsListActions {
  private readonly store = inject(LocalSavedProjectStore);
  private readonly localSavedProjectListService = inject(LocalSavedProjectListService);

  async loadProjectList(): Promise<readonly SavedProjectPreview[]> {
    this.store.update({ isLoading: true });
    try {
      const previews = await this.localSavedProjectListService.loadSavedProjects();
      transaction(() => {
        this.store.set(previews);
        this.store.update({ isLoading: false });
      });
      return previews;
    } finally {
      this.store.update({ isLoading: false });
    }
  }

  upsertProject(preview: SavedProjectPreview): void {
    this.store.upsert([preview]);
  }

  removeProject(projectId: string): void {
    this.store.remove([projectId]);
  }
}
