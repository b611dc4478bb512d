import { InjectionToken } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import type { LazyEntry } from './lazy-entry';

export enum AutosaveOpenPermission {
  Granted,
  /** Nobody could tell, as without a connection or a sign-in: the autosave waits. */
  Unknown,
  /** The storage place has answered, and the project is not there. */
  Refused,
}

/** Asked before an autosave is opened; tells the customer itself why not. */
export interface PreAutosaveOpenHandler {
  canOpen(autosave: ProjectModel): Promise<AutosaveOpenPermission>;
}

export const PRE_AUTOSAVE_OPEN_HANDLER = new InjectionToken<
  readonly LazyEntry<ProjectModel, PreAutosaveOpenHandler>[]
>('PRE_AUTOSAVE_OPEN_HANDLER');
