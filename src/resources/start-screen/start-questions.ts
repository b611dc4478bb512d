import { inject, Injectable } from '@angular/core';
import { isMissingPart, isNoDiskSpaceException } from '@/core/errors';
import { bytesToMegabytes, megabytesToBytes } from '@/core/values';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import {
  NoDiskSpaceDialog,
  NewerVersionDialog,
  NoInternetDialog,
  UnknownErrorRetryDialog,
} from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { NativeConfigService } from '../tenants/native-config-service';
import { ResourceDownloadCancelDialog, ResourceDownloadDialog } from './resource-download-dialogs';

/** Smaller downloads begin without a question. */
const SIZE_TO_ASK_FOR = megabytesToBytes(5);

/** What the start asks the customer, and what follows when it can't go on. */
@Injectable({ providedIn: 'root' })
export class StartQuestions {
  private readonly portalService = inject(PortalService);
  private readonly nativeConfigService = inject(NativeConfigService);

  async isDownloadWanted(size: number, isUpdate: boolean): Promise<boolean> {
    if (size < SIZE_TO_ASK_FOR) return true;
    const resourceDownloadSizeMB = bytesToMegabytes(size);
    const answer = await this.portalService.openDialog(ResourceDownloadDialog, {
      resourceDownloadSizeMB,
      isUpdate,
    });
    return answer !== DialogResult.Cancel;
  }

  async isCancellationWanted(isUpdate: boolean): Promise<boolean> {
    const answer = await this.portalService.openDialog(ResourceDownloadCancelDialog, { isUpdate });
    return answer === DialogResult.Confirm;
  }

  async isRetryWanted(error: unknown): Promise<boolean> {
    if (isMissingPart(error)) return this.isRetryWithInternetWanted();
    const answer = isNoDiskSpaceException(error)
      ? await this.portalService.openDialog(NoDiskSpaceDialog)
      : await this.portalService.openDialog(UnknownErrorRetryDialog, { showCancel: true });
    return answer === DialogResult.Confirm;
  }

  async isRetryWithInternetWanted(): Promise<boolean> {
    return (await this.portalService.openDialog(NoInternetDialog)) === DialogResult.Confirm;
  }

  async isRetryWithNewerVersionWanted(): Promise<boolean> {
    return (await this.portalService.openDialog(NewerVersionDialog)) === DialogResult.Confirm;
  }

  /** The application starts anew, with the choice of a country. */
  giveCountryUp(): Promise<void> {
    return this.nativeConfigService.setTenantAndStage();
  }
}
