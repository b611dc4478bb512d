import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { FileApi } from '@/core/platform-services/file-api';
import { bytesToBase64 } from '@/core/util/blobs';
import { DeviceFiles, FileSyncMode } from './device-files';

const MODE = FileSyncMode.NO_CLOUD_SYNC;

@Injectable({ providedIn: 'root' })
export class MobileFileApi extends FileApi {
  private readonly deviceFiles = inject(DeviceFiles);

  override readFile(path: string): Promise<string> {
    return this.deviceFiles.readDeviceFile(path, MODE, true);
  }

  override async writeFile(path: string, text: string): Promise<void> {
    await this.deviceFiles.writeDeviceFile(path, text, MODE, true);
  }

  override async writeBinaryFile(path: string, data: Uint8Array<ArrayBuffer>): Promise<void> {
    await this.deviceFiles.writeDeviceFile(path, bytesToBase64(data), MODE, false);
  }

  override deleteFile(path: string): Promise<void> {
    return this.deviceFiles.deleteDeviceFile(path, MODE);
  }

  override moveFile(from: string, to: string): Promise<void> {
    return this.deviceFiles.moveDeviceFile(from, to, MODE);
  }

  override async getAbsoluteFileURL(path: string): Promise<string> {
    return Capacitor.convertFileSrc(await this.deviceFiles.getDeviceFileUri(path, MODE));
  }

  override fileExists(path: string): Promise<boolean> {
    return this.deviceFiles.deviceFileExists(path, MODE);
  }

  override getFileSizes(folder: string): Promise<Map<string, number>> {
    return this.deviceFiles.getDeviceFileSizes(folder, MODE);
  }

  override createDirectory(path: string): Promise<void> {
    return this.deviceFiles.createDeviceDirectory(path, MODE);
  }
}
