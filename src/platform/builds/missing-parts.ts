import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { OfflineResourceTranslateService } from '@/ui/offline-texts/offline-resource-translate-service';
import { ToastService } from '@/ui/toast/toast-service';
import { APPLICATION_BUILDS_PLUGIN } from './application-builds-plugin';

/** Much of the code comes when it is needed first. Where the line is gone by then, nothing would happen. */
@Injectable({ providedIn: 'root' })
export class MissingParts {
  private readonly builds = inject(APPLICATION_BUILDS_PLUGIN);
  private readonly router = inject(Router);
  private readonly offlineTexts = inject(OfflineResourceTranslateService);
  private readonly toastService = inject(ToastService);

  async tell({ message }: Error): Promise<void> {
    // In place of the first screen stands what has happened.
    if (!this.router.navigated) return;
    const answer = await this.builds?.notePartMissing({ failure: message });
    if (answer?.isAsking) return;
    this.toastService.displayMessage(this.offlineTexts.getTranslation('NO_INTERNET.DESCRIPTION'));
  }
}
