import { DOCUMENT, inject, Injectable } from '@angular/core';
import { AppUpdateService } from '@/core/platform-services/app-update-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import {
  NoDiskSpaceDialog,
  NoInternetDialog,
  UnknownErrorRetryDialog,
} from '@/ui/dialogs/offline-dialogs';
import { UpdateNeededDialogComponent } from '@/ui/dialogs/question-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { APPLICATION_BUILDS_PLUGIN } from '../builds/application-builds-plugin';
import { isConnectionError, isNoDiskSpaceError } from '../native/native-errors';
import { AppStoreService } from './app-store-service';
import { ClientVersionTooOld } from './client-version-too-old';
import { NewerBuild, NewerBuildDownload, NewerBuildMissing } from './newer-build-dialogs';

@Injectable({ providedIn: 'root' })
export class MobileAppUpdateService extends AppUpdateService {
  private readonly portalService = inject(PortalService);
  private readonly appStoreService = inject(AppStoreService);
  private readonly builds = inject(APPLICATION_BUILDS_PLUGIN);
  private readonly document = inject(DOCUMENT);
  private demand: Promise<void> | undefined;

  /** The shop refuses one request after the other, also while there is nothing newer: once is enough. */
  override showAppUpdateNeeded(): Promise<void> {
    this.demand ??= this.demandUpdate();
    return this.demand;
  }

  override async showOptionalAppUpdateNeeded(): Promise<void> {
    const answer = await this.portalService.openDialog(UpdateNeededDialogComponent);
    if (answer === DialogResult.Confirm) await this.update();
  }

  private async demandUpdate(): Promise<void> {
    await this.portalService.openDialog(ClientVersionTooOld);
    await this.update();
    // Whoever comes back from a store without the update needs it as before.
    if (!this.builds) this.demand = undefined;
  }

  private async update(): Promise<void> {
    if (this.builds && !(await this.fetchNewerBuild())) return;
    this.document.location.assign(this.appStoreService.getStoreUrlForCurrentPlatform());
  }

  /** Answers whether the next start begins with it. */
  private async fetchNewerBuild(): Promise<boolean> {
    try {
      const outcome = await this.portalService.openDialog(NewerBuildDownload);
      if (outcome === NewerBuild.IsMissing) await this.portalService.openDialog(NewerBuildMissing);
      return outcome === NewerBuild.IsReady;
    } catch (error) {
      return (await this.isRetryWanted(error)) && this.fetchNewerBuild();
    }
  }

  private async isRetryWanted(error: unknown): Promise<boolean> {
    const answer = isNoDiskSpaceError(error)
      ? await this.portalService.openDialog(NoDiskSpaceDialog)
      : isConnectionError(error)
        ? await this.portalService.openDialog(NoInternetDialog)
        : await this.portalService.openDialog(UnknownErrorRetryDialog, { showCancel: true });
    return answer === DialogResult.Confirm;
  }
}
