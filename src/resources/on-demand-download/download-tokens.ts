import { inject, InjectionToken, type Signal } from '@angular/core';
import type { OnDemandBundleType } from '@/backend/rest/models';
import type { DialogOutcome } from '@/ui/dialogs/dialog-result';
import type { OnDemandDownloadInformation } from '../on-demand/on-demand-bundles-additional-download-query';
import {
  type AdditionalDownloadRequest,
  NativeAdditionalOnDemandResourceDownloadAction,
} from './additional-resource-download-action';
import { NativeOnDemandResourceDownloadAction } from './on-demand-resource-download-action';

export interface OnDemandResourceDownloadAction {
  /** False until the shop has named its designs. */
  readonly canExecute: Signal<boolean>;
  openDownloadDialog(
    type: OnDemandBundleType,
    bundleIds: ReadonlySet<string>,
    information: OnDemandDownloadInformation,
  ): Promise<DialogOutcome>;
}

export interface AdditionalOnDemandResourceDownload {
  readonly canExecute: Signal<boolean>;
  startAdditionalResourceDownload(request: AdditionalDownloadRequest): Promise<void>;
}

/** Downloads chosen designs. */
export const ON_DEMAND_RESOURCE_DOWNLOAD_ACTION =
  new InjectionToken<OnDemandResourceDownloadAction>('ON_DEMAND_RESOURCE_DOWNLOAD_ACTION', {
    providedIn: 'root',
    factory: () => inject(NativeOnDemandResourceDownloadAction),
  });

/** Lets the customer choose designs first. */
export const ADDITIONAL_ON_DEMAND_RESOURCE_DOWNLOAD =
  new InjectionToken<AdditionalOnDemandResourceDownload>('ADDITIONAL_ON_DEMAND_RESOURCE_DOWNLOAD', {
    providedIn: 'root',
    factory: () => inject(NativeAdditionalOnDemandResourceDownloadAction),
  });
