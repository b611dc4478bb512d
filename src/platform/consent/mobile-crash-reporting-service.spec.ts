import { TestBed } from '@angular/core/testing';
import { AppVersion } from '@/core/app-version';
import { CompletablePromise } from '@/core/async/promises';
import { TenantApi } from '@/core/platform-services/tenant-api';
import { MobileDeviceInfoApi } from '../device/mobile-device-info-api';
import { CrashReportClient } from './crash-report-client';
import { MobileCrashReportingService } from './mobile-crash-reporting-service';
import { USER_TRACKING_PLUGIN } from './user-tracking-plugin';

/** A device that reports crashes from its start, and a client that tells whether it runs. */
function setUp() {
  const client = { isRunning: false };
  const start = vi.fn(async () => void (client.isRunning = true));
  const stop = vi.fn(async () => void (client.isRunning = false));
  const device = { enabled: true };
  const userTracking = {
    isSentryEnabled: async () => device,
    setSentryEnabled: async ({ enabled }: { enabled: boolean }) => void (device.enabled = enabled),
  };
  const version = new CompletablePromise<AppVersion>();
  TestBed.configureTestingModule({
    providers: [
      { provide: USER_TRACKING_PLUGIN, useValue: userTracking },
      { provide: CrashReportClient, useValue: { start, stop } },
      { provide: TenantApi, useValue: { getTenant: async () => ({ tenant: 'SK' }) } },
      { provide: MobileDeviceInfoApi, useValue: { getVersion: () => version } },
    ],
  });
  return { service: TestBed.inject(MobileCrashReportingService), client, start, version, device };
}

describe('MobileCrashReportingService', () => {
  it('lets a refusal win over the set-up that still runs when it is given', async () => {
    const { service, client, version, device } = setUp();
    const setUpAtStart = service.onAppInit();
    const refusal = service.setSentryEnabled(false);
    version.resolve(new AppVersion('1.15.2-beta'));
    await Promise.all([setUpAtStart, refusal]);

    expect(client.isRunning).toBe(false);
    expect(device.enabled).toBe(false);
    expect(service.isSentryEnabledSignal()()).toBe(false);
  });

  it('starts with the version and the country the reports belong to', async () => {
    const { service, start, version } = setUp();
    const appVersion = new AppVersion('1.15.2');
    version.resolve(appVersion);
    await service.onAppInit();

    expect(start).toHaveBeenCalledWith(appVersion, 'SK');
  });

  it('lets the application start when the device does not answer', async () => {
    const { service, version } = setUp();
    version.reject(new Error('no version'));

    await expect(service.onAppInit()).resolves.toBeUndefined();
    await expect(service.setSentryEnabled(false)).resolves.toBeUndefined();
  });
});
