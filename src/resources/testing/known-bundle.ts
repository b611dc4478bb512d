import { TestBed } from '@angular/core/testing';
import type { OnDemandBundleType, OnDemandFileType } from '@/backend/rest/models';
import { OnDemandBundlesPersistor } from '../on-demand/on-demand-bundles-persistor';

/** Puts the only bundle of designs on the device; its files have the names of their roles. */
export function setKnownBundle(
  id: string,
  type: OnDemandBundleType,
  fileTypes: readonly OnDemandFileType[],
): void {
  const files = fileTypes.map((fileType) => ({
    id: fileType,
    type: fileType,
    url: '',
    size: 1,
    version: 1,
    mimeType: '',
  }));
  const bundle = {
    id,
    type,
    filesIds: fileTypes,
    status: 'ACTIVE' as const,
    categories: [],
    mandatory: true,
    assetFileName: id,
    productKeyGlobs: [],
  };
  TestBed.inject(OnDemandBundlesPersistor).updateStateForInitialResourceDownload({
    bundles: [bundle],
    files,
    categories: [],
  });
}
