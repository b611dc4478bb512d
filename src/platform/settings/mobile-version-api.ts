import { inject, Injectable } from '@angular/core';
import { AppVersion } from '@/core/app-version';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { MobileDeviceInfoApi } from '../device/mobile-device-info-api';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

/** The data of a new installation counts as that of the first release. */
export const FIRST_VERSION = '1.0.0';

@Injectable({ providedIn: 'root' })
export class MobileVersionApi extends VersionApi implements DesignerOnAppInit {
  private readonly deviceInfoApi = inject(MobileDeviceInfoApi);
  private readonly cacheApi = inject(CacheApi);

  appVersion!: AppVersion;
  appDataVersion!: AppVersion;

  async onAppInit(): Promise<void> {
    this.appVersion = await this.deviceInfoApi.getVersion();
    const stored = await this.cacheApi.getValue(CacheDomain.APP_INFO, VersionApi.APP_DATA_VERSION);
    this.appDataVersion = new AppVersion(stored ?? FIRST_VERSION);
  }

  async updateAppDataVersion(version: AppVersion): Promise<void> {
    this.appDataVersion = version;
    await this.cacheApi.setValue(
      CacheDomain.APP_INFO,
      VersionApi.APP_DATA_VERSION,
      version.toString(),
    );
  }
}
