import { inject, Injectable } from '@angular/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ENVIRONMENT } from '../environment';

/** Where the newest version of the application is to be had. */
@Injectable({ providedIn: 'root' })
export class AppStoreService {
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly store = inject(ENVIRONMENT).appStore;

  getStoreUrlForCurrentPlatform(): string {
    // A page is always the newest version once it is loaded again.
    if (!this.store) return '/';
    return this.platformInformationService.isAndroidMobile()
      ? `market://details?id=${this.store.androidPackageId}`
      : `${this.store.iosAppPage}/id${this.store.iosAppId}`;
  }
}
