import { inject, type Provider } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { AppRatingService } from '@/core/platform-services/app-rating-service';
import { AppUpdateService } from '@/core/platform-services/app-update-service';
import { APP_RATE } from './mobile-app-rating-api';
import { MobileAppRatingService } from './mobile-app-rating-service';
import { MobileAppUpdateService } from './mobile-app-update-service';

export function provideAppStore(): Provider[] {
  return [
    { provide: AppUpdateService, useExisting: MobileAppUpdateService },
    {
      provide: AppRatingService,
      // A browser knows no store to rate in; those who would ask for it then leave it out.
      useFactory: () =>
        Capacitor.isPluginAvailable(APP_RATE) ? inject(MobileAppRatingService) : null,
    },
  ];
}
