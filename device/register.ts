import { registerPlugin } from '@capacitor/core';
import { toDeviceError } from './errors';

/**
 * Puts a plug-in of the phone behind the native bridge. The first registration of a name wins,
 * so this runs while the device's modules load, before the application asks for the name.
 */
export function registerDevicePlugin<Plugin extends object>(name: string, plugin: Plugin): void {
  registerPlugin(name, { web: () => Promise.resolve(withDeviceErrors(plugin)) });
}

/** Every failure leaves the device with a code, a message and data. */
function withDeviceErrors<Plugin extends object>(plugin: Plugin): Plugin {
  return new Proxy(plugin, {
    get(target, property, receiver) {
      const member: unknown = Reflect.get(target, property, receiver);
      if (typeof member !== 'function') return member;
      return async (...values: unknown[]) => {
        try {
          return await (member.apply(target, values) as unknown);
        } catch (error) {
          throw hasCode(error) ? error : toDeviceError(error);
        }
      };
    },
  });
}

const hasCode = (error: unknown): boolean =>
  error instanceof Error && 'code' in error && typeof error.code === 'string';
