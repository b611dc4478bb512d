import { computed, inject, Injectable } from '@angular/core';
import type { OnDemandBundleType } from '@/backend/rest/models';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { type Progress, progressOf } from '@/core/progress';
import { isDefined } from '@/core/values';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import type { OnDemandDownloadInformation } from '../on-demand/on-demand-bundles-additional-download-query';
import { OnDemandBundlesPersistor } from '../on-demand/on-demand-bundles-persistor';
import { OnDemandBundlesQuery } from '../on-demand/on-demand-bundles-query';
import { NativeOnDemandBundlesStateStorageService } from '../on-demand/on-demand-bundles-state-storage';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { StaticResourceUpdateService } from '../update/static-resource-update-service';
import { VersionedResourceChangeService } from '../update/versioned-resource-change-service';
import { NewDesignsNotice } from './new-designs-notice';
import {
  OnDemandResourceDownloadModalComponent,
  ResourceDownloadDialogResult,
  type ResourceDownloadTexts,
} from './resource-download-modal';

const TEXT_NAMES: Partial<Record<OnDemandBundleType, string>> = {
  Clipart: 'CLIPART',
  Background: 'BACKGROUND',
  Template: 'TEMPLATE',
  ComplexBorder: 'BORDER',
};

/** Fetches chosen designs while the customer looks on. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NativeOnDemandResourceDownloadAction')
export class NativeOnDemandResourceDownloadAction {
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly bundlesPersistor = inject(OnDemandBundlesPersistor);
  private readonly bundlesStorage = inject(NativeOnDemandBundlesStateStorageService);
  private readonly repository = inject(NativeAvailableVersionedResourceMetadataRepository);
  private readonly changeService = inject(VersionedResourceChangeService);
  private readonly updateService = inject(StaticResourceUpdateService);
  private readonly portalService = inject(PortalService);
  private readonly notice = inject(NewDesignsNotice);
  private readonly logger = inject(Logger);

  /** Whether the shop has named any design at all. */
  readonly canExecute = computed(() => this.bundlesQuery.allIncludingNotDownloadedMap().size > 0);

  async openDownloadDialog(
    type: OnDemandBundleType,
    bundleIds: ReadonlySet<string>,
    information: OnDemandDownloadInformation,
  ): Promise<DialogOutcome> {
    this.logger.info(this, 'Opening resource download dialog for selection');
    const outcome = await this.portalService.openDialog(OnDemandResourceDownloadModalComponent, {
      ...textsFor(type),
      waitFor: (token) => this.downloadBundles(type, bundleIds, information, token),
    });
    const isFinished = outcome.type === ResourceDownloadDialogResult.FINISHED;
    return isFinished ? DialogOutcome.Success : DialogOutcome.Cancel;
  }

  private async *downloadBundles(
    type: OnDemandBundleType,
    bundleIds: ReadonlySet<string>,
    { availableBundles, onlineFiles }: OnDemandDownloadInformation,
    token: CancellationToken,
  ): AsyncGenerator<Progress, void> {
    const bundles = [...bundleIds].map((id) => availableBundles.get(id)).filter(isDefined);
    const files = bundles.flatMap(({ filesIds }) =>
      filesIds.map((id) => {
        const file = onlineFiles.get(id);
        if (file) return file;
        throw new Error(
          `file ${id} requested but does not exist. is the on-demand resource info corrupted?`,
        );
      }),
    );
    yield progressOf(0, files.length);
    const changes = this.changeService.calculateChangesForAdditionalOnDemandDownload(
      this.repository.getAll(),
      files,
    );
    token.throwIfCancelled();
    this.logger.info(this, `Total changes to download: ${changes.length}`);
    yield* this.updateService.update(changes, token);
    token.throwIfCancelled();
    this.bundlesPersistor.markBundlesAsDownloaded(files, bundles);
    await this.bundlesStorage.persistCurrentState();
    if (changes.length === 0) return;
    this.notice.tellDownloaded(
      type,
      bundles.map(({ id }) => id),
    );
  }
}

function textsFor(type: OnDemandBundleType): ResourceDownloadTexts {
  const name = TEXT_NAMES[type];
  if (!name) return { titleKey: '', descriptionKey: '', downloadProgressKey: '' };
  return {
    titleKey: `ON_DEMAND_RESOURCES.DOWNLOAD.TITLE.${name}`,
    descriptionKey: `ON_DEMAND_RESOURCES.DOWNLOAD.DESCRIPTION.${name}`,
    downloadProgressKey: `ON_DEMAND_RESOURCES.DOWNLOAD.PROGRESS.${name}`,
  };
}
