import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { appLocale } from '@/core/tenant';
import { isAbsoluteUrl } from '@/core/util/texts';
import { basePath } from '@/core/base-path';

enum PlatformType {
  DESKTOP = 'desktop',
  MOBILE = 'mobile',
  WEB = 'web',
}

/** The application's id in the phones' stores. */
const NATIVE_APP_ID = 'com.lumavo.velmora';

/** Tells everyone which application asks, and the shop on what it runs and what it speaks. */
export const clientInfoHeadersInterceptor: HttpInterceptorFn = (request, next) => {
  const identified = request.clone({
    setHeaders: { 'X-Requested-With': `${NATIVE_APP_ID}.native` },
  });
  const isForShop = !isAbsoluteUrl(request.url) || request.url.startsWith(inject(basePath));
  return next(isForShop ? identified.clone({ setHeaders: shopHeaders() }) : identified);
};

function shopHeaders(): Record<string, string> {
  const platform = inject(PlatformInformationService);
  return {
    'X-Platform-OS': platform.getPlatformType(),
    'X-Platform-OS-Version': platform.getOsVersion() ?? '',
    'X-Platform-Type': PlatformType.MOBILE,
    'X-Client-Version': inject(VersionApi).appVersion.toString(),
    'X-Locale': inject(appLocale)(),
  };
}
