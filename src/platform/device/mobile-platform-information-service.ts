import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SHELL_PLATFORM } from '../native/native-plugin';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';
import { MobileDeviceInfoApi } from './mobile-device-info-api';

/** The answers of a phone or tablet. */
@Injectable()
export class MobilePlatformInformationService
  extends PlatformInformationService
  implements DesignerOnAppInit
{
  private readonly deviceInfoApi = inject(MobileDeviceInfoApi);
  private readonly platform = inject(SHELL_PLATFORM);
  private readonly navigator = inject(DOCUMENT).defaultView?.navigator;
  private osVersion: string | undefined;
  private isTablet = false;
  readonly priority = 10_000;

  async onAppInit(): Promise<void> {
    this.osVersion = await this.deviceInfoApi.getOsVersionString();
    this.isTablet = await this.deviceInfoApi.isTablet();
  }

  override isWeb(): boolean {
    return false;
  }

  override isMobile(): boolean {
    return true;
  }

  override isDesktop(): boolean {
    return false;
  }

  override isMobileNative(): boolean {
    return true;
  }

  override isDesktopNative(): boolean {
    return false;
  }

  override isAndroidNative(): boolean {
    return this.getPlatformType().includes('android');
  }

  override isIosNative(): boolean {
    return this.getPlatformType().includes('ios');
  }

  override isAndroidMobile(): boolean {
    return /android/i.test(this.navigator?.userAgent ?? '');
  }

  /** Also true in the web view, which behaves alike. An iPad calls itself a Macintosh. */
  override isSafariMobile(): boolean {
    const { userAgent = '', maxTouchPoints = 0 } = this.navigator ?? {};
    return /iphone|ipad/i.test(userAgent) || (/macintosh/i.test(userAgent) && maxTouchPoints > 1);
  }

  override isWebOnIos(): boolean {
    return false;
  }

  override getOsVersion(): string | undefined {
    return this.osVersion;
  }

  override getPlatformType(): string {
    return this.isTablet ? `${this.platform}Tablet` : this.platform;
  }
}
