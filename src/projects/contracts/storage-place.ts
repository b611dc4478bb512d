import { InjectionToken } from '@angular/core';
import type { Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';
import type { Load } from './lazy-entry';
import type { OpenProjectResult } from './open-project-result';

// A place where projects are stored, the device or the cloud, registers two services: one saves the
// open project there, the other takes care of the projects that are there already.

export enum ProjectSaveStatus {
  Saved,
  /** The customer stepped back, or a check refused; nobody has to be told again. */
  Cancelled,
}

export type ProjectSaveOutcome =
  | {
      readonly status: ProjectSaveStatus.Saved;
      /** With the id, name, version and date that it has from now on. */
      readonly savedProject: ProjectModel;
    }
  | { readonly status: ProjectSaveStatus.Cancelled };

export type ProjectSaveResult = Result<ProjectSaveOutcome>;

export interface ProjectSaveHandler {
  /** The highest is asked first. */
  readonly priority: number;
  canSave(project: ProjectModel): Promise<boolean>;
  saveProject(project: ProjectModel): Promise<ProjectSaveResult>;
  /** `toLocal` asks for a copy on the device. */
  canSaveAsProject(project: ProjectModel, toLocal: boolean): boolean;
  /** Stores the project under a new id. */
  saveAsProject(project: ProjectModel): Promise<ProjectSaveResult>;
}

export const PROJECT_SAVE_HANDLER = new InjectionToken<readonly Load<ProjectSaveHandler>[]>(
  'PROJECT_SAVE_HANDLER',
);

/** The saved list of the place follows by itself. */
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
