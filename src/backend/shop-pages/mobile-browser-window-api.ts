import { inject, Injectable } from '@angular/core';
import type { PluginListenerHandle } from '@capacitor/core';
import { BrowserWindowApi } from '@/core/platform-services/browser-window-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { APP_PLUGIN } from '@/platform/device/app-plugin';
import { APP_REDIRECT_URL, InAppBrowser, withParameters } from './in-app-browser';

@Injectable({ providedIn: 'root' })
export class MobileBrowserWindowApi extends BrowserWindowApi {
  private readonly inAppBrowser = inject(InAppBrowser);
  private readonly app = inject(APP_PLUGIN);
  private readonly redirectUrl = inject(APP_REDIRECT_URL);
  private readonly platformInformationService = inject(PlatformInformationService);
  private isBrowserInFront = false;

  override async openBrowserWindow(
    url: string,
    token?: string,
    onClose?: () => void,
  ): Promise<boolean> {
    // A second window on top would hide the first for good.
    if (this.isBrowserInFront && this.platformInformationService.isAndroidNative()) return false;
    const page = withParameters(url, {
      ...(token && { access_token: token }),
      embedProceedUrl: this.redirectUrl,
    });
    const stopListening = await this.listen(onClose);
    try {
      return await this.inAppBrowser.open(page);
    } catch (error) {
      stopListening();
      throw error;
    }
  }

  override openBlockingBrowserWindow(
    url: string,
    token?: string,
    onClose?: () => void,
  ): Promise<boolean> {
    return this.openBrowserWindow(url, token, onClose);
  }

  /** Answers how to stop. The second listener ends by itself when the application is in front again. */
  private async listen(onClose?: () => void): Promise<() => void> {
    const returned = this.app.addListener('appUrlOpen', () => {
      remove(returned);
      void this.inAppBrowser.closeAfterReturn();
      onClose?.();
    });
    const stateChanged = this.app.addListener('appStateChange', ({ isActive }) => {
      this.isBrowserInFront = !isActive;
      if (isActive) stopListening();
    });
    const stopListening = () => {
      remove(returned);
      remove(stateChanged);
    };
    await Promise.all([returned, stateChanged]);
    return stopListening;
  }
}

function remove(listener: Promise<PluginListenerHandle>): void {
  void listener.then((handle) => handle.remove());
}
