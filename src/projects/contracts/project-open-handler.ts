import { InjectionToken } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import type { DialogOutcome } from '@/ui/dialogs/dialog-result';
import type { LazyEntry } from './lazy-entry';

/** Fills a designer's stores with a stored project. */
export interface ProjectOpenHandler {
  /** What was only autosaved counts as changed since the last save. */
  openProject(project: ProjectModel, fromAutosave: boolean): Promise<DialogOutcome>;
}

export const PROJECT_OPEN_HANDLER = new InjectionToken<
  readonly LazyEntry<ProjectModel, ProjectOpenHandler>[]
>('PROJECT_OPEN_HANDLER');
