import { nativePlugin } from '../native/native-plugin';

interface FileOptions {
  readonly path: string;
  readonly directory: 'LIBRARY';
}

interface ContentOptions extends FileOptions {
  /** Without it the data is Base64 text of the file's bytes. */
  readonly encoding?: 'utf8';
}

interface MoveOptions {
  readonly from: string;
  readonly to: string;
  readonly directory: 'LIBRARY';
}

interface FileEntry {
  readonly name: string;
  /** In bytes. */
  readonly size: number;
}

export interface FilesystemPlugin {
  readFile(options: ContentOptions): Promise<{ readonly data: string }>;
  writeFile(
    options: ContentOptions & { readonly data: string; readonly recursive: boolean },
  ): Promise<{ readonly uri: string }>;
  deleteFile(options: FileOptions): Promise<void>;
  rename(options: MoveOptions): Promise<void>;
  stat(options: FileOptions): Promise<unknown>;
  readdir(options: FileOptions): Promise<{ readonly files: readonly FileEntry[] }>;
  getUri(options: FileOptions): Promise<{ readonly uri: string }>;
  mkdir(options: FileOptions): Promise<void>;
}

export const FILESYSTEM_PLUGIN = nativePlugin<FilesystemPlugin>('Filesystem');
