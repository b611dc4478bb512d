import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { rethrowTyped } from '../native/native-errors';
import { SHELL_PLATFORM } from '../native/native-plugin';
import { FILESYSTEM_PLUGIN } from './filesystem-plugin';

/** Whether a file may take part in the device's cloud synchronisation. */
export enum FileSyncMode {
  NO_CLOUD_SYNC = 0,
  CLOUD_SYNC = 1,
}

const IOS_FOLDERS = {
  [FileSyncMode.NO_CLOUD_SYNC]: 'NoCloud',
  [FileSyncMode.CLOUD_SYNC]: 'Cloud',
};

const TEXT = { encoding: 'utf8' } as const;

/** The files in the application's library directory; every path is relative to it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('DeviceFiles')
export class DeviceFiles {
  private readonly filesystem = inject(FILESYSTEM_PLUGIN);
  private readonly platform = inject(SHELL_PLATFORM);
  private readonly logger = inject(Logger);

  /** Answers Base64 text unless the file is read as text. */
  async readDeviceFile(path: string, mode: FileSyncMode, asText: boolean): Promise<string> {
    const options = { ...this.locate(path, mode), ...(asText && TEXT) };
    const { data } = await this.filesystem.readFile(options).catch(failWith(path));
    return data;
  }

  /** Takes Base64 text unless the file is written as text. Answers the address of the file. */
  async writeDeviceFile(
    path: string,
    data: string,
    mode: FileSyncMode,
    asText: boolean,
  ): Promise<string> {
    const options = { ...this.locate(path, mode), data, recursive: true, ...(asText && TEXT) };
    const { uri } = await this.filesystem.writeFile(options).catch(failWith(path));
    return uri;
  }

  async deleteDeviceFile(path: string, mode: FileSyncMode): Promise<void> {
    await this.filesystem.deleteFile(this.locate(path, mode)).catch(failWith(path));
  }

  async moveDeviceFile(from: string, to: string, mode: FileSyncMode): Promise<void> {
    const { path, directory } = this.locate(from, mode);
    const move = { from: path, to: this.locate(to, mode).path, directory };
    await this.filesystem.rename(move).catch(failWith(from));
  }

  deviceFileExists(path: string, mode: FileSyncMode): Promise<boolean> {
    return this.filesystem.stat(this.locate(path, mode)).then(
      () => true,
      () => false,
    );
  }

  /** The bytes of each file in a folder, by its name. */
  async getDeviceFileSizes(folder: string, mode: FileSyncMode): Promise<Map<string, number>> {
    const { files } = await this.filesystem
      .readdir(this.locate(folder, mode))
      .catch(failWith(folder));
    return new Map(files.map(({ name, size }) => [name, size]));
  }

  async getDeviceFileUri(path: string, mode: FileSyncMode): Promise<string> {
    const { uri } = await this.filesystem.getUri(this.locate(path, mode)).catch(failWith(path));
    return uri;
  }

  /** A folder that is there already is no failure. */
  async createDeviceDirectory(path: string, mode: FileSyncMode): Promise<void> {
    try {
      await this.filesystem.mkdir(this.locate(path, mode));
    } catch (error) {
      this.logger.warn(this, `Failed when creating dir ${path}`, error);
    }
  }

  private locate(path: string, mode: FileSyncMode) {
    const isIos = this.platform === 'ios';
    return { path: isIos ? `${IOS_FOLDERS[mode]}/${path}` : path, directory: 'LIBRARY' } as const;
  }
}

export function stripFileScheme(uri: string): string {
  return uri.startsWith('file://') ? uri.slice('file://'.length) : uri.replace('file:', '');
}

const failWith = (path: string) => (failure: unknown) => rethrowTyped(failure, path);
