import { InjectionToken } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import type { LazyEntry } from './lazy-entry';

/** Takes the new identity and save date of a saved project over into its designer. */
export interface PostSaveEventHandler {
  postSave(savedProject: ProjectModel): Promise<void>;
}

/** All that support the open project are called, in the order of registration. */
export const POST_SAVE_EVENT_HANDLER = new InjectionToken<
  readonly LazyEntry<ProjectModel, PostSaveEventHandler>[]
>('POST_SAVE_EVENT_HANDLER');
