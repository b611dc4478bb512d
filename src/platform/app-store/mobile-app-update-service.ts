import { DOCUMENT, inject, Injectable } from '@angular/core';
import { AppUpdateService } from '@/core/platform-services/app-update-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { UpdateNeededDialogComponent } from '@/ui/dialogs/question-dialogs';
import { openDialogOnce } from '@/ui/portal/open-dialog-once';
import { PortalService } from '@/ui/portal/portal-service';
import { AppStoreService } from './app-store-service';
import { ClientVersionTooOld } from './client-version-too-old';

@Injectable({ providedIn: 'root' })
export class MobileAppUpdateService extends AppUpdateService {
  private readonly portalService = inject(PortalService);
  private readonly appStoreService = inject(AppStoreService);
  private readonly document = inject(DOCUMENT);
  /** Several requests at once may be refused for the same reason. */
  private readonly openTooOldDialog = openDialogOnce(this.portalService);

  override async showAppUpdateNeeded(): Promise<void> {
    await this.openTooOldDialog(ClientVersionTooOld);
    this.openStore();
  }

  override async showOptionalAppUpdateNeeded(): Promise<void> {
    const answer = await this.portalService.openDialog(UpdateNeededDialogComponent);
    if (answer === DialogResult.Confirm) this.openStore();
  }

  private openStore(): void {
    this.document.location.assign(this.appStoreService.getStoreUrlForCurrentPlatform());
  }
}
