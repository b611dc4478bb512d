import { inject, Injectable } from '@angular/core';
import { isConnectionFailure } from '@/backend/http/backend-failure';
import { Logger, NamedLogger } from '@/core/logger/logger';
import {
  DesignerOnPostResourceDownload,
  type PostResourceDownloadListener,
} from '@/platform/startup/designer-on-post-resource-download';
import { UnknownErrorRetryDialog } from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';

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
