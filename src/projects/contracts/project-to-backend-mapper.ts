import { InjectionToken } from '@angular/core';
import type { FrontendProject } from '@/core/project-model/project';
import type { ProjectModel } from '@/core/project-model/stored-project';
import type { LazyEntry } from './lazy-entry';

/** Turns the project of an automatic designer into its stored form. */
export interface ProjectToBackendMapper {
  mapFrontendToBackendModel(project: FrontendProject): Promise<ProjectModel>;
}

/** The first entry that supports a project maps it. */
export const PROJECT_TO_BACKEND_MAPPER = new InjectionToken<
  readonly LazyEntry<FrontendProject, ProjectToBackendMapper>[]
>('PROJECT_TO_BACKEND_MAPPER');
