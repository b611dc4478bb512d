import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import { UserLoginActions } from './user-login-actions';

/** Finds out at the start who is signed in. Designing works without it, so it stops no start. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CurrentUserLoader')
export class CurrentUserLoader implements PostResourceDownloadListener {
  private readonly userLoginActions = inject(UserLoginActions);
  private readonly logger = inject(Logger);

  async onPostResourceDownload(): Promise<void> {
    try {
      await this.userLoginActions.setCurrentlyLoggedInUser();
    } catch (error) {
      this.logger.warn(this, 'starting without a customer', error);
    }
  }
}
