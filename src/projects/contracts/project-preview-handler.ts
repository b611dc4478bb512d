import { InjectionToken } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { LazyEntry } from './lazy-entry';
import type { SavedProjectProductInfo } from './saved-project-preview';

/** Says how a project of its type is shown in a list. */
export interface ProjectPreviewHandler {
  getProjectPreviewImage(project: ProjectModel): Promise<StoredPhoto | undefined>;
  getProjectProductInfo(project: ProjectModel): SavedProjectProductInfo;
}

/** The first entry that supports a project describes it. */
export const PROJECT_PREVIEW_HANDLER = new InjectionToken<
  readonly LazyEntry<ProjectModel, ProjectPreviewHandler>[]
>('PROJECT_PREVIEW_HANDLER');
