import { inject } from '@angular/core';
import { CacheDomain, SettingsKey } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SentryService } from '@/core/platform-services/sentry-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { parseBoolean } from '@/core/util/texts';
import { FIRST_VERSION } from '../settings/mobile-version-api';

/** Once crash reports were on unless refused. Whoever was asked, or is new, keeps their answer. */
export function turnCrashReportsOn() {
  const platformInformationService = inject(PlatformInformationService);
  const versionApi = inject(VersionApi);
  const cacheApi = inject(CacheApi);
  const sentryService = inject(SentryService);
  return async (): Promise<void> => {
    if (platformInformationService.isIosNative()) return;
    if (versionApi.appDataVersion.toString() === FIRST_VERSION) return;
    const { SETTINGS } = CacheDomain;
    const asked = await cacheApi.getValue(SETTINGS, SettingsKey.LAST_TRACKING_PERMISSION_ASKED);
    if (asked === undefined) await sentryService.setSentryEnabled(true);
  };
}

/** The device itself keeps the answer now. */
export function moveCrashReportAnswer() {
  const platformInformationService = inject(PlatformInformationService);
  const cacheApi = inject(CacheApi);
  const sentryService = inject(SentryService);
  return async (): Promise<void> => {
    if (!platformInformationService.isAndroidNative()) return;
    const [domain, key] = [CacheDomain.SETTINGS, SettingsKey.CRASHLYTICS_ENABLED];
    const answer = await cacheApi.getValue(domain, key);
    if (answer === undefined) return;
    await sentryService.setSentryEnabled(parseBoolean(answer));
    await cacheApi.clearValue(domain, key);
  };
}
