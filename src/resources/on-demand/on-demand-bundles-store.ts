import { Injectable } from '@angular/core';
import type { OnDemandBundle, OnDemandCategoryConfig, OnDemandFile } from '@/backend/rest/models';
import { EntityStore } from '@/core/state/store';

export type OnDemandBundleFile = Pick<OnDemandFile, 'id' | 'type'>;

export interface OnDemandBundleState {
  readonly id: string;
  /** All files of the bundle are on the device. */
  readonly downloaded: boolean;
  /** As last received. */
  readonly originalBundle: OnDemandBundle;
  readonly files: readonly OnDemandBundleFile[];
}

export interface OnDemandBundlesRoot {
  /** Missing until the shop has named its bundles, at this start or an earlier one. */
  readonly categoryConfigs?: readonly OnDemandCategoryConfig[];
}

/** All that the store holds. */
export interface OnDemandBundlesContent {
  readonly bundles: readonly OnDemandBundleState[];
  readonly categoryConfigs: readonly OnDemandCategoryConfig[];
}

/** Remembers every bundle of design elements that the shop has named. */
@Injectable({ providedIn: 'root' })
export class OnDemandBundlesStore extends EntityStore<OnDemandBundleState, OnDemandBundlesRoot> {
  constructor() {
    super('on-demand-bundles', 'country', { categoryConfigs: undefined }, ({ id }) => id);
  }
}
