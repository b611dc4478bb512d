import { InjectionToken } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import type { LazyEntry } from './lazy-entry';

/** A product's own check before its projects go to the cloud. */
export interface PreCloudUploadHandler {
  /** Before it answers false it has told the customer why. */
  canUpload(project: ProjectModel): Promise<boolean>;
}

export const PRE_CLOUD_UPLOAD = new InjectionToken<
  readonly LazyEntry<ProjectModel, PreCloudUploadHandler>[]
>('PRE_CLOUD_UPLOAD');
