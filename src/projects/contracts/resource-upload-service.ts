import type { Observable } from 'rxjs';
import type { MissingResourceDto, UploadSettings } from '@/backend/rest/models';
import type { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import type { UploadState } from '@/core/upload-state';
import type { ProjectResource } from '@/model/project/resources';

/** A resource that the shop lacks, and what it wants of it. */
export interface ResourceUploadMetadata {
  readonly missingResourceDto: MissingResourceDto;
  readonly resource: ProjectResource;
  readonly settings: UploadSettings;
}

export interface UploadStatus {
  readonly finished: number;
  readonly total: number;
  /** From 0 to 1; it moves between whole pictures, too. */
  readonly fraction: number;
  readonly state: UploadState;
  readonly needsForeground: boolean;
}

/** Sends a project's pictures to the shop, also while the application is in the background. */
export abstract class ResourceUploadService {
  abstract getMissingResources(
    projectId: string,
    resources: readonly ProjectResource[],
  ): Promise<readonly ResourceUploadMetadata[]>;
  /** Completes with the upload; fails with an `UploadCancelledException` once `cancel$` is true. */
  abstract uploadMissingResources$(
    uploadForProjectId: string,
    /** The device's own project, to which a notification leads back. */
    resumeToProjectId: string,
    images: readonly ResourceUploadMetadata[],
    cancel$: Observable<boolean>,
    purpose: SavePurpose,
  ): Observable<UploadStatus>;
}
