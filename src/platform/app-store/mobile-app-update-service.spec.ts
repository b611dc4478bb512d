import { TestBed } from '@angular/core/testing';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { ENVIRONMENT } from '../environment';
import { AppStoreService } from './app-store-service';
import { MobileAppUpdateService } from './mobile-app-update-service';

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
