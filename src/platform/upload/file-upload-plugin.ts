import type { EntryPoint } from '@/core/platform-services/redirect-to-screen-api';
import type { UploadState } from '@/core/upload-state';
import { nativePlugin } from '../native/native-plugin';
import type { UploadRequest } from './upload-request';

export interface UploadProgress {
  /** Both numbers may be missing. */
  readonly count?: number;
  readonly totalNumberOfImages?: number;
  /** From 0 to 1, from devices that follow the bytes and not only whole pictures. */
  readonly fraction?: number;
  readonly state: UploadState;
  readonly needsForeground: boolean;
}

/** Uploads in the background, and shows notifications that lead back into the application. */
export interface FileUploadPlugin {
  /** Answers once the work was taken over; its outcome comes through the callback. */
  upload(
    request: UploadRequest,
    callback: (progress?: UploadProgress, failure?: unknown) => void,
  ): Promise<void>;
  cancel(): Promise<void>;
  /** How this start came about; an empty type means: not through a notification. */
  getEntryPoint(): Promise<EntryPoint>;
  /** From now on calls back for each tap on a notification. */
  onRedirectTriggered(callback: (entryPoint: EntryPoint) => void): Promise<void>;
}

export const FILE_UPLOAD_PLUGIN = nativePlugin<FileUploadPlugin>('FileUploadAPI');
