import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { AppVersion } from '@/core/app-version';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { PortalService } from '@/ui/portal/portal-service';
import { basePath } from '@/core/base-path';
import { provideBackend } from '../provide-backend';

export const SHOP = 'https://shop.example';

/** The backend area as the application has it, with dialogs that wait for the test's answer. */
export function startBackend(origin = SHOP) {
  const openDialog = vi.fn();
  const openDialogOrWait = (dialog: unknown, input?: { waitFor?: () => unknown }) =>
    input?.waitFor ? input.waitFor() : openDialog(dialog, input);
  const hasInternetConnection = vi.fn(() => true);
  TestBed.configureTestingModule({
    providers: [
      provideBackend(),
      provideHttpClientTesting(),
      { provide: basePath, useValue: origin },
      { provide: PortalService, useValue: { openDialog: openDialogOrWait } },
      { provide: NetworkConnectionApi, useValue: { hasInternetConnection } },
      { provide: VersionApi, useValue: { appVersion: new AppVersion('2.14.0(345)') } },
      {
        provide: PlatformInformationService,
        useValue: { getPlatformType: () => 'iosTablet', getOsVersion: () => '19.1' },
      },
    ],
  });
  return { openDialog, hasInternetConnection, http: TestBed.inject(HttpTestingController) };
}
