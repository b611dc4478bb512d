import { inject, Injectable } from '@angular/core';
import type { OnDemandBundleType } from '@/backend/rest/models';
import { singleFlight } from '@/core/async/concurrency-pool';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import {
  OnDemandBundlesAdditionalDownloadQuery,
  type OnDemandDownloadInformation,
} from '../on-demand/on-demand-bundles-additional-download-query';
import { OnDemandResourceChooserDialogComponent } from './chooser-dialog';
import { OnDemandResourceDownloadDownloadAllDialogComponent } from './download-all-dialog';
import { NativeOnDemandResourceDownloadAction } from './on-demand-resource-download-action';
import { ResourceOffers } from './resource-offers';
import { type ResourceSelection, ResourceSelectionStatus } from './resource-selection';

export interface AdditionalDownloadRequest {
  readonly type: 'DownloadAnyResources' | 'DownloadAllResourcesOfCategory';
  readonly bundleType: OnDemandBundleType;
  /** Leaves out what does not suit this product. */
  readonly product?: { readonly key: string } | undefined;
  /** With "DownloadAllResourcesOfCategory": its id, or "ALL". */
  readonly category?: string;
}

const TEXT_NAMES: Partial<Record<OnDemandBundleType, string>> = {
  Clipart: 'CLIPART',
  Background: 'BACKGROUND',
  ComplexBorder: 'BORDER',
};

/** Lets the customer choose more designs and downloads them. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NativeAdditionalOnDemandResourceDownloadAction')
export class NativeAdditionalOnDemandResourceDownloadAction {
  private readonly downloadQuery = inject(OnDemandBundlesAdditionalDownloadQuery);
  private readonly downloadAction = inject(NativeOnDemandResourceDownloadAction);
  private readonly resourceOffers = inject(ResourceOffers);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  readonly canExecute = this.downloadAction.canExecute;

  readonly startAdditionalResourceDownload = singleFlight(
    async (request: AdditionalDownloadRequest): Promise<void> => {
      this.logger.info(this, 'Starting additional resource download');
      // Whoever chooses single designs comes back to the choice until done with it.
      const isChoice = request.type === 'DownloadAnyResources';
      while ((await this.chooseAndDownload(request)) && isChoice);
    },
  );

  private async chooseAndDownload(request: AdditionalDownloadRequest): Promise<boolean> {
    const { bundleType, product } = request;
    const information = await waitCovered(
      this.portalService,
      () => this.downloadQuery.fetchCurrentDownloadInformation(bundleType, undefined, product?.key),
      { canBeLeft: true },
    );
    const { status, selectedBundleIds } = await this.promptChooserDialogue(request, information);
    if (status === ResourceSelectionStatus.CANCEL) return false;
    if (selectedBundleIds.size > 0) {
      await this.downloadAction.openDownloadDialog(bundleType, selectedBundleIds, information);
    }
    return true;
  }

  private promptChooserDialogue(
    { type, bundleType, category = 'ALL' }: AdditionalDownloadRequest,
    information: OnDemandDownloadInformation,
  ): Promise<ResourceSelection> {
    const name = TEXT_NAMES[bundleType];
    if (!name) throw new Error(`Bundle type not handled ${bundleType}`);
    this.logger.info(this, 'Opening resource chooser dialog');
    const titleKey = `ON_DEMAND_RESOURCES.CHOOSER.TITLE.${name}`;
    return type === 'DownloadAllResourcesOfCategory'
      ? this.portalService.openDialog(OnDemandResourceDownloadDownloadAllDialogComponent, {
          titleKey,
          descriptionKey: `ON_DEMAND_RESOURCES.DOWNLOAD_ALL.DESCRIPTION.${name}`,
          category: this.resourceOffers.listMissing(category, information),
        })
      : this.portalService.openDialog(OnDemandResourceChooserDialogComponent, {
          titleKey,
          confirmLabelKey: `ON_DEMAND_RESOURCES.CHOOSER.CONFIRM.${name}`,
          downloadedTooltipKey: `ON_DEMAND_RESOURCES.DOWNLOADED.${name}`,
          categories: this.resourceOffers.listByCategory(information),
        });
  }
}
