import { inject, Injectable, InjectionToken, type Type } from '@angular/core';
import { CacheDomain, SettingsKey } from '@/core/cache-domains';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SentryService } from '@/core/platform-services/sentry-service';
import type { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';

/** The dialog that asks what may be reported. */
export const ASK_TRACKING_PERMISSION_OVERLAY_TOKEN = new InjectionToken<Type<PortalOverlay>>(
  'ASK_TRACKING_PERMISSION_OVERLAY_TOKEN',
);

const THIRTY_DAYS = 30 * 24 * 60 * 60 * 1000;

@Injectable({ providedIn: 'root' })
export class NativeAnalyticsPermissionService {
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly sentryService = inject(SentryService);
  private readonly cacheApi = inject(CacheApi);
  private readonly portalService = inject(PortalService);
  private readonly overlay = inject(ASK_TRACKING_PERMISSION_OVERLAY_TOKEN);

  async showPermissionDialogIfNeeded(): Promise<void> {
    // The system asks there.
    if (this.platformInformationService.isIosNative()) return;
    const isAnalyticsEnabled = await this.analyticsService.isAnalyticsEnabled();
    const isSentryEnabled = await this.sentryService.isSentryEnabled();
    if (!isAnalyticsEnabled || !isSentryEnabled) {
      if (await this.wasAskedLately()) return;
      await this.portalService.openDialog(this.overlay);
      // What an old release was told must not come back over this answer.
      await this.cacheApi.clearValue(CacheDomain.SETTINGS, SettingsKey.CRASHLYTICS_ENABLED);
    }
    await this.cacheApi.setValue(
      CacheDomain.SETTINGS,
      SettingsKey.LAST_TRACKING_PERMISSION_ASKED,
      new Date().toISOString(),
    );
  }

  private async wasAskedLately(): Promise<boolean> {
    const lastAsked = await this.cacheApi.getValue(
      CacheDomain.SETTINGS,
      SettingsKey.LAST_TRACKING_PERMISSION_ASKED,
    );
    return lastAsked !== undefined && Date.now() - Date.parse(lastAsked) <= THIRTY_DAYS;
  }
}
