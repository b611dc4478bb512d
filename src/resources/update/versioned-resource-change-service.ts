import { Injectable } from '@angular/core';
import { partition, sumBy } from 'es-toolkit';
import type {
  OnDemandBundle,
  OnDemandFile,
  OnDemandPackage,
  OnDemandResourceInfo,
  ResourceVersionInfo,
} from '@/backend/rest/models';
import { UnusableAnswerException } from '@/core/errors';
import { uniqueBy, uniqueByToMap } from '@/core/util/arrays';
import type { AvailableResourceMetadata } from '../available-resources';
import {
  DownloadType,
  isChanged,
  isWorthWhole,
  metadataOfFile,
  type ResourceChange,
  type ResourceUpsert,
  splitByContent,
} from './resource-change';
import { changesOfTree } from './static-resource-changes';

const idOf = ({ id }: { readonly id: string }) => id;

/** Compares what the device has with what the shop offers. */
@Injectable({ providedIn: 'root' })
export class VersionedResourceChangeService {
  async calculateChangesForInitialDownload(
    existing: readonly AvailableResourceMetadata[],
    downloadedBundles: readonly OnDemandBundle[],
    info: OnDemandResourceInfo,
    root: ResourceVersionInfo,
  ): Promise<ResourceChange[]> {
    const onDemandIds = new Set(info.files.map(idOf));
    const staticIds = new Set(idsOfTree(root));
    const [onDemand, others] = partition(existing, ({ id }) => onDemandIds.has(id));
    const [existingStatic, gone] = partition(others, ({ id }) => staticIds.has(id));
    return [
      ...this.calculateItemsToDelete(gone),
      ...this.calculateExistingOnDemandResourceChanges(onDemand, downloadedBundles, info),
      ...this.calculateExistingStaticResourceChanges(existingStatic, root),
    ];
  }

  /** For a project or a design that needs more, or newer, bundles than the device has. */
  calculateChangesForMissingOnDemandResources(
    existing: readonly AvailableResourceMetadata[],
    info: OnDemandResourceInfo,
    downloadedBundles: readonly OnDemandBundle[],
    additionalBundleIds: readonly string[],
  ): ResourceChange[] {
    const available = uniqueByToMap(info.bundles, idOf);
    const mandatory = info.bundles.filter((bundle) => bundle.mandatory);
    const ids = [...downloadedBundles.map(idOf), ...additionalBundleIds, ...mandatory.map(idOf)];
    const bundles = [...new Set(ids)]
      .map((id) => available.get(id))
      .filter((bundle) => bundle !== undefined);
    const fileIds = new Set(info.files.map(idOf));
    const existingFiles = existing.filter(({ id }) => fileIds.has(id));
    return this.calculateExistingOnDemandResourceChanges(existingFiles, bundles, info);
  }

  /** Bundles may share files; each is downloaded once. */
  calculateChangesForAdditionalOnDemandDownload(
    existing: readonly AvailableResourceMetadata[],
    requested: readonly OnDemandFile[],
  ): ResourceChange[] {
    const existingById = uniqueByToMap(existing, idOf);
    const outdated = requested.filter(
      ({ id, version }) => existingById.get(id)?.version !== version,
    );
    return this.createUpsertsForOnDemandFiles(uniqueBy(outdated, idOf));
  }

  calculateItemsToDelete(records: readonly AvailableResourceMetadata[]): ResourceChange[] {
    return records.length > 0 ? [{ type: 'deleted', ...splitByContent(records) }] : [];
  }

  calculateExistingStaticResourceChanges(
    existing: readonly AvailableResourceMetadata[],
    root: ResourceVersionInfo,
  ): ResourceChange[] {
    return changesOfTree(existing, root);
  }

  calculateExistingOnDemandResourceChanges(
    existing: readonly AvailableResourceMetadata[],
    bundles: readonly OnDemandBundle[],
    info: OnDemandResourceInfo,
  ): ResourceChange[] {
    const existingById = uniqueByToMap(existing, idOf);
    const available = uniqueByToMap(info.bundles, idOf);
    const files = uniqueByToMap(info.files, idOf);
    const candidates = new Set([
      ...existing.map(idOf),
      ...bundles.flatMap(({ id }) => available.get(id)?.filesIds ?? []),
      ...info.bundles.flatMap(({ mandatory, filesIds }) => (mandatory ? filesIds : [])),
    ]);
    const outdated = [...candidates]
      .map((id) => requireFile(files, id))
      .filter((file) => isChanged(existingById.get(file.id), metadataOfFile(file)));
    const packages = (info.packages ?? [])
      .map((each) => downloadPackage(each, outdated))
      .filter((upsert) => upsert !== undefined);
    const packed = new Set(packages.flatMap((upsert) => upsert.files.map(idOf)));
    const single = outdated.filter(({ id }) => !packed.has(id));
    return [...packages, ...this.createUpsertsForOnDemandFiles(single)];
  }

  createUpsertsForOnDemandFiles(files: readonly OnDemandFile[]): ResourceChange[] {
    return files.map((file) => ({
      type: 'upsert',
      files: [metadataOfFile(file)],
      metadataOnly: [],
      downloadType: DownloadType.File,
      downloadUrl: file.url,
      downloadSize: file.size,
    }));
  }
}

export function idsOfTree({ resourceId, children }: ResourceVersionInfo): string[] {
  return [resourceId, ...children.flatMap(idsOfTree)];
}

function downloadPackage(
  { url, size, filesIds }: OnDemandPackage,
  outdated: readonly OnDemandFile[],
): ResourceUpsert | undefined {
  const ids = new Set(filesIds);
  const files = outdated.filter(({ id }) => ids.has(id));
  const changedSize = sumBy(files, (file) => file.size);
  if (!isWorthWhole(size, changedSize)) return undefined;
  return {
    type: 'upsert',
    files: files.map(metadataOfFile),
    metadataOnly: [],
    downloadType: DownloadType.Zip,
    downloadUrl: url,
    downloadSize: size,
  };
}

function requireFile(files: ReadonlyMap<string, OnDemandFile>, id: string): OnDemandFile {
  const file = files.get(id);
  if (file) return file;
  throw new UnusableAnswerException(
    `Deleted files are not supposed to end up here, but got ${id} which does not exist`,
  );
}
