import { TestBed } from '@angular/core/testing';
import { SHELL_PLATFORM } from '../native/native-plugin';
import { DEVICE_INFO_PLUGIN } from './device-info-plugin';
import { MobileNetworkConnectionApi, NETWORK_PLUGIN } from './mobile-network-connection-api';
import { MobilePlatformInformationService } from './mobile-platform-information-service';

it.each([
  ['android', true, { type: 'androidTablet', isAndroid: true, isIos: false }],
  ['ios', false, { type: 'ios', isAndroid: false, isIos: true }],
])('knows the device: %s, a tablet: %s', async (platform, isTablet, expected) => {
  const deviceInfo = {
    getOSVersionString: async () => ({ osVersionString: '14' }),
    isTablet: async () => ({ isTablet }),
  };
  TestBed.configureTestingModule({
    providers: [
      MobilePlatformInformationService,
      { provide: SHELL_PLATFORM, useValue: platform },
      { provide: DEVICE_INFO_PLUGIN, useValue: deviceInfo },
    ],
  });
  const service = TestBed.inject(MobilePlatformInformationService);
  await service.onAppInit();
  expect(service.getOsVersion()).toBe('14');
  expect({
    type: service.getPlatformType(),
    isAndroid: service.isAndroidNative(),
    isIos: service.isIosNative(),
  }).toEqual(expected);
});

it('notices when the connection goes and comes back', async () => {
  let change: (status: { connected: boolean }) => void = () => undefined;
  const network = {
    getStatus: async () => ({ connected: true }),
    addListener: async (_: string, listener: typeof change) => void (change = listener),
  };
  TestBed.configureTestingModule({ providers: [{ provide: NETWORK_PLUGIN, useValue: network }] });
  const networkConnectionApi = TestBed.inject(MobileNetworkConnectionApi);
  await networkConnectionApi.onAppInit();
  const seen = [networkConnectionApi.hasInternetConnection()];
  for (const connected of [false, true]) {
    change({ connected });
    seen.push(networkConnectionApi.hasInternetConnection());
  }
  expect(seen).toEqual([true, false, true]);
});
