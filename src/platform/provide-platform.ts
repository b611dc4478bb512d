import { LocationStrategy } from '@angular/common';
import type { Provider } from '@angular/core';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { CustomDesignApi } from '@/core/platform-services/custom-design-api';
import { FileApi } from '@/core/platform-services/file-api';
import { ImageAnalysisApi } from '@/core/platform-services/image-analysis-api';
import { InitializationApi } from '@/core/platform-services/initialization-api';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { OrientationService } from '@/core/platform-services/orientation-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { ProjectApi } from '@/core/platform-services/project-api';
import { RedirectToScreenApi } from '@/core/platform-services/redirect-to-screen-api';
import { TenantApi } from '@/core/platform-services/tenant-api';
import { TranslationSyncApi } from '@/core/platform-services/translation-sync-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { ManualModeSidebarSettingsActions } from '@/ui/gallery-bar/sidebar-settings';
import { provideAppStore } from './app-store/provide-app-store';
import { MobileCacheApi } from './cache/mobile-cache-api';
import { provideConsent } from './consent/provide-consent';
import { customDesignsOfDesktops } from './custom-designs/device-custom-designs';
import { BrowserPlatformInformationService } from './device/browser-platform-information-service';
import { MobileAppInfoApi } from './device/mobile-app-info-api';
import { MobileNetworkConnectionApi } from './device/mobile-network-connection-api';
import { MobileOrientationService } from './device/mobile-orientation-service';
import { MobilePowerManagementApi } from './device/mobile-power-management-api';
import { MobileFileApi } from './files/mobile-file-api';
import { MobileImageAnalysisApi } from './image-analysis/mobile-image-analysis-api';
import { provideMigrations } from './migrations/provide-migrations';
import { InMemoryLocationStrategy } from './navigation/in-memory-location-strategy';
import { MobileProjectApi } from './projects/mobile-project-api';
import { MobileTenantApi } from './settings/mobile-tenant-api';
import { MobileVersionApi } from './settings/mobile-version-api';
import { NativeSidebarSettingsActions } from './settings/native-sidebar-settings-actions';
import { CanvasPixelRatioInitializer } from './startup-hooks/canvas-pixel-ratio-initializer';
import { HotkeyFilterInitService } from './startup-hooks/hotkey-filter-init-service';
import { CtrlWheelZoomBlocker, IosPinchZoomBlocker } from './startup-hooks/page-zoom-blockers';
import { provideOnAppInit } from './startup/designer-on-app-init';
import { MobileInitializationApi } from './startup/mobile-initialization-api';
import { MobileTranslationSyncApi } from './translations/mobile-translation-sync-api';
import { TranslationSyncService } from './translations/translation-sync-service';
import { MobileRedirectToScreenApi } from './upload/mobile-redirect-to-screen-api';

/** What the shell of a phone offers, under the names by which all areas know it. */
export function providePlatform(): Provider[] {
  return [
    { provide: InitializationApi, useClass: MobileInitializationApi },
    { provide: CacheApi, useExisting: MobileCacheApi },
    { provide: PlatformInformationService, useExisting: BrowserPlatformInformationService },
    { provide: FileApi, useExisting: MobileFileApi },
    { provide: CustomDesignApi, useFactory: customDesignsOfDesktops },
    { provide: ProjectApi, useExisting: MobileProjectApi },
    { provide: TenantApi, useExisting: MobileTenantApi },
    { provide: VersionApi, useExisting: MobileVersionApi },
    { provide: AppInfoApi, useExisting: MobileAppInfoApi },
    { provide: ImageAnalysisApi, useExisting: MobileImageAnalysisApi },
    { provide: PowerManagementApi, useExisting: MobilePowerManagementApi },
    { provide: NetworkConnectionApi, useExisting: MobileNetworkConnectionApi },
    { provide: OrientationService, useExisting: MobileOrientationService },
    { provide: TranslationSyncApi, useExisting: MobileTranslationSyncApi },
    { provide: LocationStrategy, useClass: InMemoryLocationStrategy },
    { provide: RedirectToScreenApi, useExisting: MobileRedirectToScreenApi },
    { provide: ManualModeSidebarSettingsActions, useExisting: NativeSidebarSettingsActions },
    provideOnAppInit(
      MobileCacheApi,
      BrowserPlatformInformationService,
      MobileVersionApi,
      MobileNetworkConnectionApi,
      MobileProjectApi,
      NativeSidebarSettingsActions,
      TranslationSyncService,
      HotkeyFilterInitService,
      CanvasPixelRatioInitializer,
      CtrlWheelZoomBlocker,
      IosPinchZoomBlocker,
    ),
    provideAppStore(),
    provideConsent(),
    provideMigrations(),
  ];
}
