import { InjectionToken } from '@angular/core';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import type { LazyEntry } from './lazy-entry';

/** Turns the project of an automatic designer into its stored form. */
export interface ProjectToBackendMapper {
  mapFrontendToBackendModel(project: FrontendProject): Promise<ProjectModel>;
}

/** The first entry that supports a project maps it. */
export const PROJECT_TO_BACKEND_MAPPER = new InjectionToken<
  readonly LazyEntry<FrontendProject, ProjectToBackendMapper>[]
>('PROJECT_TO_BACKEND_MAPPER');
