import { partition, sumBy } from 'es-toolkit';
import type { OnDemandFile, ResourceVersionInfo } from '@/backend/rest/models';
import { MimeType } from '@/core/resource-kinds';
import { megabytesToBytes } from '@/core/values';
import type { AvailableResourceMetadata } from '../available-resources';

/** A larger package is never downloaded whole. */
export const MAX_ZIP_SIZE = megabytesToBytes(5);

export enum DownloadType {
  /** A package that holds the files by their ids. */
  Zip,
  /** The content of the single file. */
  File,
}

interface ChangedResources {
  readonly files: readonly AvailableResourceMetadata[];
  /** Their records change, but they have no content of their own. */
  readonly metadataOnly: readonly AvailableResourceMetadata[];
}

export interface ResourceUpsert extends ChangedResources {
  readonly type: 'upsert';
  readonly downloadType: DownloadType;
  readonly downloadUrl: string;
  /** In bytes. */
  readonly downloadSize: number;
}

interface ResourceDeletion extends ChangedResources {
  readonly type: 'deleted';
}

interface ResourceMetadataUpdate extends Pick<ChangedResources, 'metadataOnly'> {
  readonly type: 'metadata-update';
}

/** One piece of work of an update. */
export type ResourceChange = ResourceUpsert | ResourceDeletion | ResourceMetadataUpdate;

export function totalDownloadSize(changes: readonly ResourceChange[]): number {
  return sumBy(changes, (change) => (change.type === 'upsert' ? change.downloadSize : 0));
}

export function metadataOfNode(node: ResourceVersionInfo): AvailableResourceMetadata {
  const { resourceId, version, url, mimeType, checksum } = node;
  return { id: resourceId, version, mimeType, downloadUrl: url, checksum };
}

export function metadataOfFile(file: OnDemandFile): AvailableResourceMetadata {
  const { id, version, url, mimeType } = file;
  return { id, version, mimeType, downloadUrl: url };
}

export function isChanged(
  existing: AvailableResourceMetadata | undefined,
  latest: AvailableResourceMetadata,
): boolean {
  return existing?.version !== latest.version || existing.checksum !== latest.checksum;
}

/** A package is worth its download when at least half of it has changed. */
export function isWorthWhole(packageSize: number, changedSize: number): boolean {
  return packageSize > 0 && packageSize <= MAX_ZIP_SIZE && packageSize / 2 <= changedSize;
}

export function splitByContent(records: readonly AvailableResourceMetadata[]): ChangedResources {
  const [files, metadataOnly] = partition(records, hasContent);
  return { files, metadataOnly };
}

/** A package is only a way to fetch what it holds. */
export function hasContent({ downloadUrl, mimeType }: AvailableResourceMetadata): boolean {
  return downloadUrl !== undefined && mimeType !== MimeType.ZIP.identifier;
}
