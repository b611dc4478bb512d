import { inject, Injectable, InjectionToken } from '@angular/core';
import type { PluginListenerHandle } from '@capacitor/core';
import { CompletablePromise } from '@/core/async/promises';
import { GenericNativeException } from '@/core/errors';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { APP_PLUGIN } from '@/platform/device/app-plugin';
import { nativePlugin } from '@/platform/native/native-plugin';

export interface BrowserPlugin {
  /** Answers false when the page has not opened, and nothing on a phone, where it always does. */
  open(options: { readonly url: string }): Promise<boolean | undefined>;
  close(): Promise<void>;
  /** The customer has closed the browser. */
  addListener(eventName: 'browserFinished', listener: () => void): Promise<PluginListenerHandle>;
}

export const BROWSER_PLUGIN = nativePlugin<BrowserPlugin>('Browser');

/** The application's own scheme. The shop's pages end a visit by opening an address of it. */
export const APP_REDIRECT_URL = new InjectionToken<string>('APP_REDIRECT_URL', {
  providedIn: 'root',
  factory: () => 'designer-mobile-client://',
});

/** Shows pages of the shop over the application. */
@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  private readonly browser = inject(BROWSER_PLUGIN);
  private readonly app = inject(APP_PLUGIN);
  private readonly platformInformationService = inject(PlatformInformationService);

  /** Answers whether the page has opened. */
  async open(url: string): Promise<boolean> {
    try {
      return (await this.browser.open({ url })) !== false;
    } catch (error) {
      throw new GenericNativeException(error instanceof Error ? error.message : error);
    }
  }

  /** Android puts the application in front of its browser by itself. */
  async closeAfterReturn(): Promise<void> {
    if (!this.platformInformationService.isAndroidNative()) await this.browser.close();
  }

  /** Answers the address that led back, or nothing when the customer closed the browser. */
  async visit(url: string): Promise<string | undefined> {
    return (await this.beginVisit(url)).end;
  }

  /** For those who wait only until the page is open. */
  async beginVisit(url: string): Promise<{ readonly end: Promise<string | undefined> }> {
    const returned = new CompletablePromise<string | undefined>();
    const listeners = await Promise.all([
      this.app.addListener('appUrlOpen', (event) => returned.resolve(event.url)),
      this.browser.addListener('browserFinished', () => returned.resolve(undefined)),
    ]);
    const finish = async () => {
      const returnAddress = await returned;
      await Promise.all(listeners.map((listener) => listener.remove()));
      if (returnAddress !== undefined) await this.closeAfterReturn();
      return returnAddress;
    };
    const end = finish();
    try {
      await this.open(url);
    } catch (error) {
      returned.resolve(undefined);
      await end;
      throw error;
    }
    return { end };
  }
}

export function withParameters(
  address: string,
  parameters: Readonly<Record<string, string>>,
): string {
  const url = new URL(address);
  for (const [name, value] of Object.entries(parameters)) url.searchParams.append(name, value);
  return url.href;
}

/** How the shop's pages are told whether they may count visits. */
export function consentFlag(isAnalyticsEnabled: boolean): '0' | '1' {
  return isAnalyticsEnabled ? '1' : '0';
}
