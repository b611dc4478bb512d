import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { isFileNotFoundException, isNoDiskSpaceException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { TenantAndStage } from '@/core/platform-services/tenant-api';
import { toJson } from '@/core/values';
import { DeviceFiles, FileSyncMode } from '../files/device-files';

/** What belongs to this device whoever uses it. */
export interface DeviceSettings {
  /** The folder of the project files, inside the library directory. */
  readonly projectSaveDir: string;
  readonly photoDirectories: readonly string[];
  readonly tenantAndStage?: TenantAndStage;
}

const FILE = 'preferences.json';
const DAMAGED_FILE = 'preferences.damaged.json';
const MODE = FileSyncMode.CLOUD_SYNC;

const defaults: DeviceSettings = { projectSaveDir: 'projects/', photoDirectories: [] };

const storedSettings = v.pipe(
  v.string(),
  v.parseJson(),
  v.looseObject({
    projectSaveDir: v.optional(v.string(), defaults.projectSaveDir),
    photoDirectories: v.optional(v.array(v.string()), []),
    tenantAndStage: v.optional(
      v.looseObject({ tenant: v.string(), stage: v.string(), basePath: v.string() }),
    ),
  }),
);

@Injectable({ providedIn: 'root' })
@NamedLogger('MobileSettingsApi')
export class MobileSettingsApi {
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly logger = inject(Logger);
  private wereSettingsLost = false;

  /** Whether this start found the settings damaged, so that the customer has to choose again. */
  get hasLostSettings(): boolean {
    return this.wereSettingsLost;
  }

  /** Only a missing or damaged file makes room for the defaults; a failure must not overwrite it. */
  async getSettings(): Promise<DeviceSettings> {
    const stored = await this.readFile();
    const { success, output } = v.safeParse(storedSettings, stored);
    if (success) return output;
    const settings = this.getDefaultUserSettings();
    try {
      if (stored !== undefined) await this.putAside(stored);
      await this.setSettings(settings);
    } catch (error) {
      // Whoever stores a choice is told of the full disk.
      if (!isNoDiskSpaceException(error)) throw error;
    }
    return settings;
  }

  async setSettings(settings: DeviceSettings): Promise<void> {
    await this.deviceFiles.writeDeviceFile(FILE, toJson(settings), MODE, true);
  }

  getDefaultUserSettings(): DeviceSettings {
    return defaults;
  }

  private async readFile(): Promise<string | undefined> {
    try {
      return await this.deviceFiles.readDeviceFile(FILE, MODE, true);
    } catch (error) {
      if (isFileNotFoundException(error)) return undefined;
      throw error;
    }
  }

  private async putAside(damaged: string): Promise<void> {
    this.logger.error(this, 'settings are damaged, going on with the defaults');
    this.wereSettingsLost = true;
    await this.deviceFiles.writeDeviceFile(DAMAGED_FILE, damaged, MODE, true);
  }
}
