import { InjectionToken } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

/**
 * The token of a plug-in that the shell offers under this name. The plug-in must never be awaited
 * or answered by an async function: it would take the look for its `then` for a call. Network and
 * orientation need no shell: their packages also know how to ask a browser.
 */
export function nativePlugin<Plugin extends object>(name: string): InjectionToken<Plugin> {
  return new InjectionToken<Plugin>(name, {
    providedIn: 'root',
    factory: () => registerPlugin<Plugin>(name),
  });
}

/** What the shell calls its platform: "android" or "ios". */
export const SHELL_PLATFORM = new InjectionToken<string>('SHELL_PLATFORM', {
  providedIn: 'root',
  factory: () => Capacitor.getPlatform(),
});
