import { inject, Injectable } from '@angular/core';
import { omit } from 'es-toolkit';
import * as v from 'valibot';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { TenantApi, type TenantAndStage } from '@/core/platform-services/tenant-api';
import { parseJson } from '@/core/values';
import { DeviceFiles, FileSyncMode } from '../files/device-files';
import { MobileSettingsApi } from './mobile-settings-api';

const tenantsFile = v.object({
  tenants: v.array(v.looseObject({ tenant: v.string(), stage: v.string(), basePath: v.string() })),
});

@Injectable({ providedIn: 'root' })
@NamedLogger('MobileTenantApi')
export class MobileTenantApi extends TenantApi {
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly settingsApi = inject(MobileSettingsApi);
  private readonly logger = inject(Logger);
  private tenant: TenantAndStage | undefined;

  override async getTenant(): Promise<TenantAndStage | undefined> {
    this.tenant ??= (await this.settingsApi.getSettings()).tenantAndStage;
    return this.tenant;
  }

  override async setTenant(tenant: TenantAndStage): Promise<TenantAndStage> {
    this.logger.info(this, 'setting tenant', tenant.tenant);
    const settings = await this.settingsApi.getSettings();
    await this.settingsApi.setSettings({ ...settings, tenantAndStage: tenant });
    this.tenant = tenant;
    return tenant;
  }

  /** The running application keeps its tenant; the next start finds none. */
  override async clearTenant(): Promise<void> {
    this.logger.info(this, 'clearing tenant');
    const settings = await this.settingsApi.getSettings();
    await this.settingsApi.setSettings(omit(settings, ['tenantAndStage']));
  }

  override async getAvailableTenants(): Promise<TenantAndStage[]> {
    const mode = FileSyncMode.NO_CLOUD_SYNC;
    const text = await this.deviceFiles.readDeviceFile('tenants.json', mode, true);
    return v.parse(tenantsFile, parseJson(text)).tenants;
  }
}
