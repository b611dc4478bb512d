import { provideHttpClient, withInterceptors, withXhr } from '@angular/common/http';
import type { EnvironmentProviders, Provider } from '@angular/core';
import { AuthApi } from '@/core/platform-services/auth-api';
import { BrowserWindowApi } from '@/core/platform-services/browser-window-api';
import { ShopCheck } from '@/platform/builds/shop-check';
import { provideOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { clientInfoHeadersInterceptor } from './http/client-headers';
import { clientTooOldInterceptor } from './http/client-too-old';
import { connectionRetryInterceptor } from './http/connection-retry';
import { continuedDownloadInterceptor } from './http/continued-download';
import { silentLineInterceptor } from './http/silent-line';
import { NativeNavigationService } from './navigation/native-navigation-service';
import { NavigationService } from './navigation/navigation-service';
import { VersionShopCheck } from './rest/version-shop-check';
import { AuthService } from './session/auth-service';
import { authenticationInterceptor } from './session/authentication-header';
import { CurrentUserLoader } from './session/current-user-loader';
import { NativeAuthService } from './session/native-auth-service';
import { unauthorizedRetryInterceptor } from './session/unauthorized-retry';
import { MobileAuthApi } from './shop-pages/mobile-auth-api';
import { MobileBrowserWindowApi } from './shop-pages/mobile-browser-window-api';

/** The shop's side of the application: its requests, the customer's session and the shop's pages. */
export function provideBackend(): (Provider | EnvironmentProviders)[] {
  return [
    provideHttpClient(
      // The only one that tells how far an upload is.
      withXhr(),
      // A request passes them in this order, its answer in the opposite one.
      withInterceptors([
        clientInfoHeadersInterceptor,
        clientTooOldInterceptor,
        connectionRetryInterceptor,
        unauthorizedRetryInterceptor,
        authenticationInterceptor,
        silentLineInterceptor,
        continuedDownloadInterceptor,
      ]),
    ),
    { provide: AuthService, useExisting: NativeAuthService },
    { provide: AuthApi, useExisting: MobileAuthApi },
    { provide: ShopCheck, useExisting: VersionShopCheck },
    { provide: BrowserWindowApi, useExisting: MobileBrowserWindowApi },
    { provide: NavigationService, useExisting: NativeNavigationService },
    provideOnPostResourceDownload(CurrentUserLoader),
  ];
}
