import { InjectionToken } from '@angular/core';
import type { Result } from '@/core/result';
import type { Load } from './lazy-entry';
import type { OpenProjectResult } from './open-project-result';

/** The fragments of the saved projects' address. */
export const LOCAL_PROJECT_KIND = 'local';
export const CLOUD_PROJECT_KIND = 'cloud';

/** What can be done with the projects of one storage place. Its saved list follows by itself. */
export interface ProjectCrudHandler {
  /** The highest is asked first. */
  readonly priority: number;
  /** With `excludeAutosave`, a project that is only autosaved does not count. */
  owns(projectId: string, excludeAutosave: boolean): Promise<boolean>;
  /** Brings the project to the present form and stores it again where that changed it. */
  readProject(projectId: string): Promise<OpenProjectResult>;
  duplicateProject(projectId: string): Promise<Result<void>>;
  renameProject(projectId: string, name: string): Promise<Result<void>>;
  deleteProject(projectId: string): Promise<Result<void>>;
}

export const PROJECT_CRUD_HANDLER = new InjectionToken<readonly Load<ProjectCrudHandler>[]>(
  'PROJECT_CRUD_HANDLER',
);
