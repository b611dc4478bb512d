import type { MissingResourceDto, UploadSettings } from '@/backend/rest/models';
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
