import { inject, Injectable } from '@angular/core';
import { isFileNotFoundException } from '@/core/errors';
import type { TenantAndStage } from '@/core/platform-services/tenant-api';
import { parseJson, toJson } from '@/core/values';
import { DeviceFiles, FileSyncMode } from '../files/device-files';

/** What belongs to this device whoever uses it. */
export interface DeviceSettings {
  /** The folder of the project files, inside the library directory. */
  readonly projectSaveDir: string;
  readonly photoDirectories: readonly string[];
  readonly tenantAndStage?: TenantAndStage;
}

const FILE = 'preferences.json';
const MODE = FileSyncMode.CLOUD_SYNC;

@Injectable({ providedIn: 'root' })
export class MobileSettingsApi {
  private readonly deviceFiles = inject(DeviceFiles);

  /** Only a missing file makes room for the defaults; any other failure must not overwrite it. */
  async getSettings(): Promise<DeviceSettings> {
    try {
      return parseJson(await this.deviceFiles.readDeviceFile(FILE, MODE, true)) as DeviceSettings;
    } catch (error) {
      if (!isFileNotFoundException(error)) throw error;
    }
    const settings = this.getDefaultUserSettings();
    await this.setSettings(settings);
    return settings;
  }

  async setSettings(settings: DeviceSettings): Promise<void> {
    await this.deviceFiles.writeDeviceFile(FILE, toJson(settings), MODE, true);
  }

  getDefaultUserSettings(): DeviceSettings {
    return { projectSaveDir: 'projects/', photoDirectories: [] };
  }
}
