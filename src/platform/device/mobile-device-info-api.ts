import { inject, Injectable } from '@angular/core';
import { AppVersion } from '@/core/app-version';
import { DEVICE_INFO_PLUGIN } from './device-info-plugin';

@Injectable({ providedIn: 'root' })
export class MobileDeviceInfoApi {
  private readonly deviceInfo = inject(DEVICE_INFO_PLUGIN);

  async getVersion(): Promise<AppVersion> {
    const { versionString } = await this.deviceInfo.getVersionString();
    return new AppVersion(versionString);
  }

  async getOsVersionString(): Promise<string> {
    const { osVersionString } = await this.deviceInfo.getOSVersionString();
    return osVersionString;
  }

  async isTablet(): Promise<boolean> {
    const { isTablet } = await this.deviceInfo.isTablet();
    return isTablet;
  }

  async getCoreCount(): Promise<number> {
    const { coreCount } = await this.deviceInfo.getCoreCount();
    return coreCount;
  }
}
