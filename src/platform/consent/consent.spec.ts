import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { CacheDomain, SettingsKey } from '@/core/cache-domains';
import { DeviceBackService } from '@/core/dom/device-back';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SentryService } from '@/core/platform-services/sentry-service';
import { Portal } from '@/ui/portal/portal';
import { PortalService } from '@/ui/portal/portal-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { MemoryCacheApi } from '../testing/memory-cache-api';
import { AskTrackingPermissionComponent } from './ask-tracking-permission';
import {
  ASK_TRACKING_PERMISSION_OVERLAY_TOKEN,
  NativeAnalyticsPermissionService,
} from './native-analytics-permission-service';

const { SETTINGS } = CacheDomain;
const { LAST_TRACKING_PERMISSION_ASKED, CRASHLYTICS_ENABLED } = SettingsKey;
const DAY = 24 * 60 * 60 * 1000;

/** A device with the portal open and the answers given so far. */
async function setUp(given: { analytics: boolean; crashReports: boolean }, isIos = false) {
  const consent = { ...given };
  TestBed.configureTestingModule({
    providers: [
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: PlatformInformationService, useValue: { isIosNative: () => isIos } },
      {
        provide: ASK_TRACKING_PERMISSION_OVERLAY_TOKEN,
        useValue: AskTrackingPermissionComponent,
      },
      {
        provide: AnalyticsService,
        useValue: {
          isAnalyticsEnabled: async () => consent.analytics,
          setAnalyticsEnabled: async (enabled: boolean) => void (consent.analytics = enabled),
        },
      },
      {
        provide: SentryService,
        useValue: {
          isSentryEnabled: async () => consent.crashReports,
          setSentryEnabled: async (enabled: boolean) => void (consent.crashReports = enabled),
        },
      },
    ],
  });
  await TestBed.createComponent(Portal).whenStable();
  const cacheApi = TestBed.inject(CacheApi);
  const service = TestBed.inject(NativeAnalyticsPermissionService);
  const lastAsked = () => cacheApi.getValue(SETTINGS, LAST_TRACKING_PERMISSION_ASKED);
  return { consent, cacheApi, service, lastAsked };
}

const isOpen = (): boolean => TestBed.inject(PortalService).isAnyDialogOpen();

describe('the question what may be reported', () => {
  it('stays until it is answered, and is kept with its time', async () => {
    const { consent, cacheApi, service, lastAsked } = await setUp({
      analytics: false,
      crashReports: false,
    });
    await cacheApi.setValue(SETTINGS, CRASHLYTICS_ENABLED, 'true');
    const answered = service.showPermissionDialogIfNeeded();
    const acceptAll = page.getByRole('button', { name: 'Alles erlauben' });
    await expect.element(acceptAll).toBeVisible();
    TestBed.inject(DeviceBackService).send();
    expect(isOpen()).toBe(true);
    expect(await accessibilityFaultsIn(document.body)).toEqual([]);

    await acceptAll.click();
    await answered;

    expect(consent).toEqual({ analytics: true, crashReports: true });
    expect(Date.parse((await lastAsked()) ?? '')).toBeGreaterThan(Date.now() - DAY);
    expect(await cacheApi.getValue(SETTINGS, CRASHLYTICS_ENABLED)).toBeUndefined();
  });

  it('takes each answer by itself', async () => {
    const { consent, service } = await setUp({ analytics: true, crashReports: false });
    const answered = service.showPermissionDialogIfNeeded();
    await page.getByRole('button', { name: 'Selbst auswählen' }).click();
    await expect.element(page.getByRole('switch', { name: 'Absturzberichte' })).toBeChecked();
    await userEvent.keyboard('{Tab}{Tab} ');
    await TestBed.inject(ApplicationRef).whenStable();
    await page.getByRole('button', { name: 'OK' }).click();
    await answered;

    expect(consent).toEqual({ analytics: false, crashReports: false });
  });

  it.each([
    { days: 29, isAskedAgain: false },
    { days: 31, isAskedAgain: true },
  ])('comes again after $days days: $isAskedAgain', async ({ days, isAskedAgain }) => {
    const { cacheApi, service, lastAsked } = await setUp({ analytics: false, crashReports: true });
    const before = new Date(Date.now() - days * DAY).toISOString();
    await cacheApi.setValue(SETTINGS, LAST_TRACKING_PERMISSION_ASKED, before);

    const answered = service.showPermissionDialogIfNeeded();
    if (isAskedAgain) await page.getByRole('button', { name: 'Alles erlauben' }).click();
    await answered;

    expect((await lastAsked()) === before).toBe(!isAskedAgain);
  });

  it('is not asked on systems that ask by themselves', async () => {
    const { service, lastAsked } = await setUp({ analytics: false, crashReports: false }, true);
    await service.showPermissionDialogIfNeeded();
    expect(await lastAsked()).toBeUndefined();
  });
});
