import { inject, Injectable } from '@angular/core';
import { hasStatus } from '@/backend/http/backend-failure';
import type { OnDemandResourceInfo, ResourceVersionInfo } from '@/backend/rest/models';
import { VersionedResourcesService } from '@/backend/rest/versioned-resources-service';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { UnusableAnswerException } from '@/core/errors';
import { VersionApi } from '@/core/platform-services/version-api';
import { productSelectionResourceId, translationsResourceId } from '@/core/resource-kinds';
import { appLocale } from '@/core/tenant';
import { preparePatterns } from '../on-demand/on-demand-bundle-filter';
import { OnDemandBundlesPersistor } from '../on-demand/on-demand-bundles-persistor';
import { OnDemandBundlesQuery } from '../on-demand/on-demand-bundles-query';
import { NativeOnDemandBundlesStateStorageService } from '../on-demand/on-demand-bundles-state-storage';
import { OnDemandResourceInfoService } from '../on-demand/on-demand-resource-info-service';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { StaticResourceStorageService } from '../storage/static-resource-storage-service';
import type { ResourceChange } from '../update/resource-change';
import { StaticResourceUpdateService } from '../update/static-resource-update-service';
import {
  idsOfTree,
  VersionedResourceChangeService,
} from '../update/versioned-resource-change-service';

/** What the device lacks, and the list of design bundles it was compared with. */
export interface PendingDownload {
  readonly changes: readonly ResourceChange[];
  readonly info: OnDemandResourceInfo;
}

type ShowPercent = (percent: number) => void;

/** The first percent is for finding out what has changed. */
const PERCENT_OF_COMPARISON = 1;

/** Brings everything the shop requires onto the device. */
@Injectable({ providedIn: 'root' })
export class InitialResourceDownload {
  private readonly versionedResourcesService = inject(VersionedResourcesService);
  private readonly onDemandResourcesService = inject(OnDemandResourceInfoService);
  private readonly changeService = inject(VersionedResourceChangeService);
  private readonly repository = inject(NativeAvailableVersionedResourceMetadataRepository);
  private readonly storage = inject(StaticResourceStorageService);
  private readonly updateService = inject(StaticResourceUpdateService);
  private readonly bundlesPersistor = inject(OnDemandBundlesPersistor);
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly bundlesStorage = inject(NativeOnDemandBundlesStateStorageService);
  private readonly versionApi = inject(VersionApi);
  private readonly locale = inject(appLocale);

  async findChanges(showPercent: ShowPercent): Promise<PendingDownload> {
    // Later would be too late: whoever has all files counts as complete.
    await preparePatterns();
    const wholeResources = this.storage.keepWhole(this.repository.getAll());
    const tree = await this.versionedResourcesService.getAllLatestResourceVersionInfo();
    this.requireShop(tree);
    showPercent(0.5);
    const info = await this.onDemandResourcesService.getAllOnDemandResources();
    showPercent(0.8);
    const changes = await this.changeService.calculateChangesForInitialDownload(
      await wholeResources,
      this.bundlesQuery.allDownloaded().map(({ originalBundle }) => originalBundle),
      info,
      tree,
    );
    showPercent(PERCENT_OF_COMPARISON);
    return { changes, info };
  }

  /**
   * The list is out of date when the shop renews its catalogue meanwhile. Then a new one tells what
   * is still missing. Answers the list that counts.
   */
  async downloadLatest(
    pending: PendingDownload,
    token: CancellationToken,
    showPercent: ShowPercent,
  ): Promise<PendingDownload> {
    let reached = 0;
    const showFirst = (percent: number) => {
      reached = percent;
      showPercent(percent);
    };
    try {
      await this.downloadFiles(pending, token, showFirst);
      return pending;
    } catch (error) {
      if (!hasStatus(error, 404)) throw error;
    }
    const latest = await this.findChanges(() => undefined);
    const showRest = (percent: number) => showPercent(reached + ((100 - reached) * percent) / 100);
    await this.downloadFiles(latest, token, showRest);
    return latest;
  }

  private async downloadFiles(
    { changes }: PendingDownload,
    token: CancellationToken,
    showPercent: ShowPercent,
  ): Promise<void> {
    const share = (100 - PERCENT_OF_COMPARISON) / 100;
    for await (const { percent } of this.updateService.update(changes, token)) {
      showPercent(PERCENT_OF_COMPARISON + share * percent);
    }
  }

  /** Only for bundles whose files are there. */
  async rememberBundles({ info }: PendingDownload): Promise<void> {
    this.bundlesPersistor.updateStateForInitialResourceDownload(info);
    await this.bundlesStorage.persistCurrentState();
  }

  /** The device deletes what the tree leaves out, and no screen opens without texts and products. */
  private requireShop(tree: ResourceVersionInfo): void {
    const locale = this.locale();
    const offered = new Set(idsOfTree(tree));
    const needed = [
      translationsResourceId(locale),
      productSelectionResourceId(this.versionApi.appVersion, locale),
    ];
    const missing = needed.filter((id) => !offered.has(id));
    if (missing.length > 0) throw new UnusableAnswerException(`The shop lacks ${missing.join()}`);
  }
}
