import { nativePlugin } from '../native/native-plugin';

export interface DeviceInfoPlugin {
  getVersionString(): Promise<{ readonly versionString: string }>;
  getOSVersionString(): Promise<{ readonly osVersionString: string }>;
  isTablet(): Promise<{ readonly isTablet: boolean }>;
  getCoreCount(): Promise<{ readonly coreCount: number }>;
}

export const DEVICE_INFO_PLUGIN = nativePlugin<DeviceInfoPlugin>('DeviceInfo');
