import { inject, Injectable, InjectionToken, type Provider, type Type } from '@angular/core';
import { isConnectionFailure } from '@/backend/http/backend-failure';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { UnknownErrorRetryDialog } from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';

/** Loads what a feature needs of the downloaded resources. All run side by side. */
export interface PostResourceDownloadListener {
  onPostResourceDownload(): Promise<void>;
}

export const DesignerOnPostResourceDownload = new InjectionToken<
  readonly PostResourceDownloadListener[]
>('DesignerOnPostResourceDownload');

/** Registers services that exist anyway. */
export function provideOnPostResourceDownload(
  ...listeners: readonly Type<PostResourceDownloadListener>[]
): Provider[] {
  return listeners.map((useExisting) => ({
    provide: DesignerOnPostResourceDownload,
    useExisting,
    multi: true,
  }));
}

/** Fills the features once the resources are on the device; no other screen opens before. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PostResourceDownloadService')
export class PostResourceDownloadService {
  private readonly postResourceDownloadListeners =
    inject(DesignerOnPostResourceDownload, { optional: true }) ?? [];
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);
  private initialized = false;

  async init(): Promise<void> {
    while (!this.initialized) {
      this.logger.info(this, 'Initializing resources');
      try {
        await Promise.all(this.postResourceDownloadListeners.map((each) => this.run(each)));
        this.initialized = true;
      } catch (error) {
        this.logger.error(this, 'Failed to initialize resources', error);
        await this.portalService.openDialog(UnknownErrorRetryDialog, { showCancel: false });
      }
    }
  }

  isInitialized(): boolean {
    return this.initialized;
  }

  /** Without a connection a feature does without its data for this run. */
  private async run(listener: PostResourceDownloadListener): Promise<void> {
    try {
      await listener.onPostResourceDownload();
    } catch (error) {
      if (!isConnectionFailure(error)) throw error;
      this.logger.warn(this, 'No internet connection', error);
    }
  }
}
