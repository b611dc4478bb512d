import { TestBed } from '@angular/core/testing';
import { SHELL_PLATFORM } from '../native/native-plugin';
import { DEVICE_INFO_PLUGIN, type DeviceInfoPlugin } from './device-info-plugin';
import { MobileNetworkConnectionApi, NETWORK_PLUGIN } from './mobile-network-connection-api';
import { MobilePlatformInformationService } from './mobile-platform-information-service';

function startOn(platform: string, deviceInfo: Partial<DeviceInfoPlugin> = {}) {
  TestBed.configureTestingModule({
    providers: [
      MobilePlatformInformationService,
      { provide: SHELL_PLATFORM, useValue: platform },
      { provide: DEVICE_INFO_PLUGIN, useValue: deviceInfo },
    ],
  });
  return TestBed.inject(MobilePlatformInformationService);
}

it.each([
  ['android', true, { type: 'androidTablet', isAndroid: true, isIos: false }],
  ['ios', false, { type: 'ios', isAndroid: false, isIos: true }],
])('knows the device: %s, a tablet: %s', async (platform, isTablet, expected) => {
  const service = startOn(platform, {
    getOSVersionString: async () => ({ osVersionString: '14' }),
    isTablet: async () => ({ isTablet }),
  });
  await service.onAppInit();
  expect(service.getOsVersion()).toBe('14');
  expect({
    type: service.getPlatformType(),
    isAndroid: service.isAndroidNative(),
    isIos: service.isIosNative(),
  }).toEqual(expected);
});

it.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15', 5, true],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15', 5, true],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15', 0, false],
  ['Mozilla/5.0 (Linux; Android 10; K) AppleWebKit/537.36', 5, false],
])('%s with %i touch points is a mobile Safari: %s', (userAgent, maxTouchPoints, expected) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
  vi.spyOn(navigator, 'maxTouchPoints', 'get').mockReturnValue(maxTouchPoints);
  expect(startOn('android').isSafariMobile()).toBe(expected);
  vi.restoreAllMocks();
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
