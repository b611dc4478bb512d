import { InjectionToken } from '@angular/core';
import type { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import type { ProjectModel } from '@/model/project/stored-project';
import type { LazyEntry } from './lazy-entry';

/** Goes on with an upload whose project is open again. */
export interface ProjectReentryHandler {
  resume(project: ProjectModel): Promise<void>;
}

/** One entry for each purpose of an upload. */
export const PROJECT_REENTRY_HANDLER = new InjectionToken<
  readonly LazyEntry<SavePurpose, ProjectReentryHandler>[]
>('PROJECT_REENTRY_HANDLER');
