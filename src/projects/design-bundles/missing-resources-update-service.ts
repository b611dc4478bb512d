import { inject, Injectable } from '@angular/core';
import { isConnectionFailure } from '@/backend/http/backend-failure';
import type { OnDemandResourceInfo } from '@/backend/rest/models';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { transaction } from '@/core/state/transaction';
import { bytesToMegabytes } from '@/core/values';
import {
  OnDemandResourceDownloadModalComponent,
  ResourceDownloadDialogResult,
} from '@/resources/on-demand-download/resource-download-modal';
import { OnDemandBundlesPersistor } from '@/resources/on-demand/on-demand-bundles-persistor';
import {
  OnDemandBundlesQuery,
  OnDemandBundleStatus,
} from '@/resources/on-demand/on-demand-bundles-query';
import { NativeOnDemandBundlesStateStorageService } from '@/resources/on-demand/on-demand-bundles-state-storage';
import { OnDemandResourceInfoService } from '@/resources/on-demand/on-demand-resource-info-service';
import {
  type BundleRelevantParts,
  ProjectOnDemandFileVersionQuery,
  referencedBundleIdsOf,
} from '@/resources/on-demand/project-on-demand-file-version-query';
import { NativeAvailableVersionedResourceMetadataRepository } from '@/resources/storage/native-available-resources';
import { type ResourceChange, totalDownloadSize } from '@/resources/update/resource-change';
import { StaticResourceUpdateService } from '@/resources/update/static-resource-update-service';
import { VersionedResourceChangeService } from '@/resources/update/versioned-resource-change-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { StartMissingResourceDownloadDialogComponent } from './start-missing-resource-download-dialog';

type FileVersions = Readonly<Record<string, number>>;

/** A project or a custom design, as far as it is made of design bundles. */
export interface DesignWithBundles {
  readonly parts: BundleRelevantParts;
  /** The versions of the bundles' files that it was last stored with. */
  readonly recordedVersions: FileVersions;
}

interface UpdateOptions {
  readonly cancelLabelKey: string;
  /** Otherwise the device forgets what the shop has withdrawn. */
  readonly keepsWithdrawnBundles: boolean;
}

/** Fetches the designs that something is made of and that the device lacks, or has in old versions. */
@Injectable({ providedIn: 'root' })
export class NativeMissingOnDemandResourcesUpdateService {
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly bundlesPersistor = inject(OnDemandBundlesPersistor);
  private readonly bundlesStorage = inject(NativeOnDemandBundlesStateStorageService);
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);
  private readonly infoService = inject(OnDemandResourceInfoService);
  private readonly repository = inject(NativeAvailableVersionedResourceMetadataRepository);
  private readonly changeService = inject(VersionedResourceChangeService);
  private readonly updateService = inject(StaticResourceUpdateService);
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly portalService = inject(PortalService);

  /** Answers false when the customer stops the download, or it fails. */
  async bringUpToDate(design: DesignWithBundles, options: UpdateOptions): Promise<boolean> {
    const missingIds = this.findMissingBundles(design.parts);
    const currentVersions =
      missingIds.length === 0 ? this.findCurrentVersions(design.parts) : undefined;
    if (currentVersions && !isOutdated(design.recordedVersions, currentVersions)) return true;
    const info = await this.fetchInfo(currentVersions === undefined);
    if (!info) return true;
    const changes = this.calculateChanges(info, missingIds);
    // The application may have been closed after the last file, before it could note that.
    if (changes.length > 0 && !(await this.download(changes, options))) return false;
    await this.rememberBundles(info, missingIds, options);
    return true;
  }

  private findMissingBundles(parts: BundleRelevantParts): readonly string[] {
    return referencedBundleIdsOf(parts).filter(
      (id) => this.bundlesQuery.bundleStatusOf(id).value !== OnDemandBundleStatus.Downloaded,
    );
  }

  /** Nothing when a file has gone missing. */
  private findCurrentVersions(parts: BundleRelevantParts): FileVersions | undefined {
    try {
      return this.fileVersionQuery.getFileVersions(parts);
    } catch {
      return undefined;
    }
  }

  /** Without a connection, whatever is complete counts as up to date. */
  private async fetchInfo(isNeeded: boolean): Promise<OnDemandResourceInfo | undefined> {
    if (!isNeeded && !this.networkConnectionApi.hasInternetConnection()) return undefined;
    try {
      return await this.infoService.getAllOnDemandResources();
    } catch (error) {
      if (isNeeded || !isConnectionFailure(error)) throw error;
      return undefined;
    }
  }

  private calculateChanges(
    info: OnDemandResourceInfo,
    additionalIds: readonly string[],
  ): ResourceChange[] {
    return this.changeService.calculateChangesForMissingOnDemandResources(
      this.repository.getAll(),
      info,
      this.bundlesQuery.allDownloaded().map(({ originalBundle }) => originalBundle),
      additionalIds,
    );
  }

  private async download(
    changes: readonly ResourceChange[],
    { cancelLabelKey }: UpdateOptions,
  ): Promise<boolean> {
    const resourceDownloadSizeMB = bytesToMegabytes(totalDownloadSize(changes));
    const answer = await this.portalService.openDialog(
      StartMissingResourceDownloadDialogComponent,
      { resourceDownloadSizeMB, translationKeyCancel: cancelLabelKey },
    );
    if (answer === DialogResult.Cancel) return false;
    const { type } = await this.portalService.openDialog(OnDemandResourceDownloadModalComponent, {
      titleKey: 'PROJECTS.DIALOG.DOWNLOAD_MISSING.TITLE',
      descriptionKey: 'PROJECTS.DIALOG.DOWNLOAD_MISSING.DESCRIPTION',
      downloadProgressKey: 'PROJECTS.DIALOG.DOWNLOAD_MISSING.PROGRESS',
      waitFor: (token) => this.updateService.update(changes, token),
    });
    return type === ResourceDownloadDialogResult.FINISHED;
  }

  private async rememberBundles(
    info: OnDemandResourceInfo,
    completedIds: readonly string[],
    { keepsWithdrawnBundles }: UpdateOptions,
  ): Promise<void> {
    const bundles = info.bundles.filter(({ id }) => completedIds.includes(id));
    const fileIds = new Set(bundles.flatMap(({ filesIds }) => filesIds));
    const files = info.files.filter(({ id }) => fileIds.has(id));
    transaction(() => {
      if (keepsWithdrawnBundles) this.bundlesPersistor.updateStateWithoutHardDelete(info);
      else this.bundlesPersistor.updateStateForInitialResourceDownload(info);
      this.bundlesPersistor.markBundlesAsDownloaded(files, bundles);
    });
    await this.bundlesStorage.persistCurrentState();
  }
}

/** Newer files than those that a design was stored with do no harm. */
function isOutdated(recorded: FileVersions, current: FileVersions): boolean {
  const ids = new Set([...Object.keys(recorded), ...Object.keys(current)]);
  return [...ids].some((id) => (recorded[id] ?? Infinity) > (current[id] ?? -Infinity));
}
