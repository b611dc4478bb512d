import { version } from '../../package.json';
import { registerDevicePlugin } from '../register';

/** In GB; browsers tell it in coarse steps and never more than 8. */
const SMALL_MEMORY = 4;
const TABLET_SIDE = 600;

/** The application reads it like the number of a phone's system: 29 and less are old ones. */
function browserVersion(userAgent: string): string {
  const major = /Chrom(?:e|ium)\/(\d+)/.exec(userAgent)?.[1];
  return major ?? '100';
}

const isTouchDevice = () => !matchMedia('(pointer: fine) and (hover: hover)').matches;

function coreCount(): number {
  const cores = Math.max(1, navigator.hardwareConcurrency);
  const { deviceMemory } = navigator as Navigator & { readonly deviceMemory?: number };
  return deviceMemory !== undefined && deviceMemory < SMALL_MEMORY ? Math.min(cores, 4) : cores;
}

const deviceInfoPlugin = {
  getVersionString: async () => ({ versionString: version }),
  getOSVersionString: async () => ({ osVersionString: browserVersion(navigator.userAgent) }),
  isTablet: async () => ({
    isTablet: isTouchDevice() && Math.min(screen.width, screen.height) >= TABLET_SIDE,
  }),
  getCoreCount: async () => ({ coreCount: coreCount() }),
};

registerDevicePlugin('DeviceInfo', deviceInfoPlugin);
