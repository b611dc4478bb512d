import { DOCUMENT, Injector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { NoInternetDialog } from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { ENVIRONMENT } from '../environment';
import { APPLICATION_BUILDS_PLUGIN } from '../builds/application-builds-plugin';
import { AppStoreService } from './app-store-service';
import { ClientVersionTooOld } from './client-version-too-old';
import { MobileAppUpdateService } from './mobile-app-update-service';
import { NewerBuild, NewerBuildDownload, NewerBuildMissing } from './newer-build-dialogs';

function start(isAndroid: boolean, answer?: DialogResult) {
  const appStore = { androidPackageId: 'com.example', iosAppId: '7', iosAppPage: '#store' };
  TestBed.configureTestingModule({
    providers: [
      { provide: ENVIRONMENT, useValue: { appStore } },
      { provide: PlatformInformationService, useValue: { isAndroidMobile: () => isAndroid } },
      { provide: PortalService, useValue: { openDialog: async () => answer } },
    ],
  });
  return TestBed.inject(MobileAppUpdateService);
}

it.each([
  [true, 'market://details?id=com.example'],
  [false, '#store/id7'],
])('knows the store of the device, Android: %s', (isAndroid, address) => {
  start(isAndroid);
  expect(TestBed.inject(AppStoreService).getStoreUrlForCurrentPlatform()).toBe(address);
});

it.each([
  { update: 'showOptionalAppUpdateNeeded', answer: DialogResult.Cancel, address: '' },
  { update: 'showOptionalAppUpdateNeeded', answer: DialogResult.Confirm, address: '#store/id7' },
  { update: 'showAppUpdateNeeded', answer: undefined, address: '#store/id7' },
] as const)('$update leads to "$address" after $answer', async ({ update, answer, address }) => {
  location.hash = '';
  await start(false, answer)[update]();
  expect(location.hash).toBe(address);
});

const lineFailure = Object.assign(new Error('line'), { code: 'CONNECTION_ERROR' });

it.each([
  { downloads: [NewerBuild.IsReady], dialogs: [NewerBuildDownload], starts: 1 },
  { downloads: [NewerBuild.IsNotWanted], dialogs: [NewerBuildDownload], starts: 0 },
  {
    downloads: [NewerBuild.IsMissing],
    dialogs: [NewerBuildDownload, NewerBuildMissing],
    starts: 0,
  },
  {
    downloads: [lineFailure, NewerBuild.IsReady],
    dialogs: [NewerBuildDownload, NoInternetDialog, NewerBuildDownload],
    starts: 1,
  },
])('starts anew only with a newer build, and asks once: $downloads', async (road) => {
  const assign = vi.fn();
  const opened: unknown[] = [];
  const downloads = [...road.downloads];
  const openDialog = async (type: unknown) => {
    opened.push(type);
    if (type !== NewerBuildDownload) return DialogResult.Confirm;
    const outcome = downloads.shift();
    if (outcome instanceof Error) throw outcome;
    return outcome;
  };
  const document = { location: { assign } };
  const service = runInInjectionContext(
    Injector.create({
      providers: [
        { provide: DOCUMENT, useValue: document },
        { provide: PortalService, useValue: { openDialog } },
        { provide: APPLICATION_BUILDS_PLUGIN, useValue: {} },
        { provide: AppStoreService, useValue: { getStoreUrlForCurrentPlatform: () => '/' } },
      ],
    }),
    () => new MobileAppUpdateService(),
  );

  await Promise.all([service.showAppUpdateNeeded(), service.showAppUpdateNeeded()]);
  await service.showAppUpdateNeeded();

  expect(opened).toEqual([ClientVersionTooOld, ...road.dialogs]);
  expect(assign).toHaveBeenCalledTimes(road.starts);
});
