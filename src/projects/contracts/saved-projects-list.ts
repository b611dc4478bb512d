import { InjectionToken } from '@angular/core';
import type { ValueObservable } from '@/core/state/value-observable';
import type { SavedProjectPreview } from './saved-project-preview';

/** The fragments of the saved projects' address. */
export const LOCAL_PROJECT_KIND = 'local';
export const CLOUD_PROJECT_KIND = 'cloud';

export interface SavedProjectsListQuery {
  /** The latest first. */
  readonly savedProjects$: ValueObservable<readonly SavedProjectPreview[]>;
  readonly isLoading$: ValueObservable<boolean>;
  /** Whether more projects are stored than the list shows. */
  readonly hasExceededMaxProjectCount$: ValueObservable<boolean>;
  owns(projectId: string): boolean;
}

export interface SavedProjectsListActions {
  loadProjectList(): Promise<readonly SavedProjectPreview[]>;
  upsertProject(preview: SavedProjectPreview): void;
  removeProject(projectId: string): void;
}

export const CLOUD_SAVED_PROJECTS_LIST_QUERY = new InjectionToken<SavedProjectsListQuery>(
  'CLOUD_SAVED_PROJECTS_LIST_QUERY',
);
export const CLOUD_SAVED_PROJECTS_LIST_ACTIONS = new InjectionToken<SavedProjectsListActions>(
  'CLOUD_SAVED_PROJECTS_LIST_ACTIONS',
);
