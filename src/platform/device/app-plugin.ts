import type { PluginListenerHandle } from '@capacitor/core';
import { nativePlugin } from '../native/native-plugin';

interface AppEvents {
  readonly appStateChange: { readonly isActive: boolean };
  /** The application was called through its own address scheme. */
  readonly appUrlOpen: { readonly url: string };
}

export interface AppPlugin {
  getState(): Promise<AppEvents['appStateChange']>;
  exitApp(): Promise<void>;
  addListener<Name extends keyof AppEvents>(
    eventName: Name,
    listener: (event: AppEvents[Name]) => void,
  ): Promise<PluginListenerHandle>;
}

export const APP_PLUGIN = nativePlugin<AppPlugin>('App');
