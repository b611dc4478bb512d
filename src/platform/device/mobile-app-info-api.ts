import { DOCUMENT, inject, Injectable } from '@angular/core';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { APP_PLUGIN } from './app-plugin';
import { MobileDeviceInfoApi } from './mobile-device-info-api';

@Injectable({ providedIn: 'root' })
export class MobileAppInfoApi extends AppInfoApi {
  private readonly app = inject(APP_PLUGIN);
  private readonly deviceInfoApi = inject(MobileDeviceInfoApi);
  private readonly document = inject(DOCUMENT);

  override async isInForeground(): Promise<boolean> {
    const { isActive } = await this.app.getState();
    return isActive;
  }

  override refreshApp(): void {
    this.document.location.assign('/');
  }

  override getCoreCount(): Promise<number> {
    return this.deviceInfoApi.getCoreCount();
  }
}
