import type { EntryPoint } from '@/core/platform-services/redirect-to-screen-api';
import { nativePlugin } from '../native/native-plugin';

/** Uploads in the background, and shows notifications that lead back into the application. */
export interface FileUploadPlugin {
  /** How this start came about; an empty type means: not through a notification. */
  getEntryPoint(): Promise<EntryPoint>;
  /** From now on calls back for each tap on a notification. */
  onRedirectTriggered(callback: (entryPoint: EntryPoint) => void): Promise<void>;
}

export const FILE_UPLOAD_PLUGIN = nativePlugin<FileUploadPlugin>('FileUploadAPI');
