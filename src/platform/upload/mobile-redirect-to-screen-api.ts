import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import {
  type EntryPoint,
  RedirectToScreenApi,
} from '@/core/platform-services/redirect-to-screen-api';
import { FILE_UPLOAD_PLUGIN } from './file-upload-plugin';

type Callback = (entryPoint: EntryPoint) => void;

/** Tells of taps on the device's notifications while the application runs. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileRedirectToScreenApi')
export class MobileRedirectToScreenApi extends RedirectToScreenApi {
  private readonly plugin = inject(FILE_UPLOAD_PLUGIN);
  private readonly logger = inject(Logger);
  private readonly callbacks = new Set<Callback>();
  private isInitialized = false;

  override onRedirectTriggered(callback: Callback): () => void {
    this.callbacks.add(callback);
    if (!this.isInitialized) this.init();
    return () => {
      this.logger.debug(this, 'removing callback');
      this.callbacks.delete(callback);
    };
  }

  private init(): void {
    this.isInitialized = true;
    const listen = this.plugin.onRedirectTriggered((entryPoint) => {
      this.logger.info(this, 'got callback for on notification clicked');
      for (const callback of this.callbacks) callback(entryPoint);
    });
    listen.catch((error: unknown) => this.logger.error(this, 'no taps will be reported', error));
  }
}
