import { InjectionToken } from '@angular/core';
import type { Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';
import type { Load } from './lazy-entry';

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

/** A place where projects are stored: the device or the cloud. */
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
