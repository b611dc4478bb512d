import { inject, Injectable } from '@angular/core';
import { CacheDomain, CacheKey, isFlagSet } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi, type CacheChange, type CacheEntry } from '@/core/platform-services/cache-api';
import { parseJson, toJson } from '@/core/values';
import type { DesignerOnAppInit } from '@/platform/startup/designer-on-app-init';
import {
  type AvailableResourceMetadata,
  AvailableVersionedResourceMetadataRepository,
} from '../available-resources';

const { APP_CACHE, AVAILABLE_VERSIONED_RESOURCE_METADATA: METADATA } = CacheDomain;

/** Keeps one record for each resource in the device's cache, and all of them in memory. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NativeAvailableVersionedResourceMetadataRepository')
export class NativeAvailableVersionedResourceMetadataRepository
  extends AvailableVersionedResourceMetadataRepository
  implements DesignerOnAppInit
{
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);
  protected override readonly availableResources = new Map<string, AvailableResourceMetadata>();

  async onAppInit(): Promise<void> {
    if (isFlagSet(await this.cacheApi.getValue(APP_CACHE, CacheKey.IS_RESOURCES_STATE_CORRUPTED))) {
      await this.resetCorruptedState();
      return;
    }
    for (const entry of await this.cacheApi.getDomain(METADATA)) {
      this.availableResources.set(entry.key, metadataOf(entry));
    }
  }

  getAll(): AvailableResourceMetadata[] {
    return [...this.availableResources.values()];
  }

  async upsertResources(records: readonly AvailableResourceMetadata[]): Promise<void> {
    if (records.length === 0) return;
    await this.cacheApi.setValues(METADATA, records.map(entryOf));
    for (const metadata of records) this.availableResources.set(metadata.id, metadata);
  }

  /** Old and new resources do not fit together: all change at once, with their contents, or none. */
  async exchangeResources(
    records: readonly AvailableResourceMetadata[],
    goneIds: readonly string[],
    contents: readonly CacheChange[],
  ): Promise<void> {
    await this.cacheApi.applyChanges([
      ...contents,
      ...records.map((metadata) => ({ domain: METADATA, ...entryOf(metadata) })),
      ...goneIds.map((key) => ({ domain: METADATA, key })),
    ]);
    for (const metadata of records) this.availableResources.set(metadata.id, metadata);
    for (const id of goneIds) this.availableResources.delete(id);
  }

  /** With the records gone, the next update downloads everything again. */
  private async resetCorruptedState(): Promise<void> {
    await this.cacheApi.clearDomain(METADATA);
    await this.cacheApi.clearValue(APP_CACHE, CacheKey.IS_RESOURCES_STATE_CORRUPTED);
    this.logger.error(this, new Error('Cleared resource state after corruption was detected'));
  }
}

function entryOf(metadata: AvailableResourceMetadata): CacheEntry {
  const { id, version, mimeType, downloadUrl, checksum, size } = metadata;
  return { key: id, value: toJson({ version, mimeType, downloadUrl, checksum, size }) };
}

function metadataOf({ key, value }: CacheEntry): AvailableResourceMetadata {
  return { ...(parseJson(value) as Omit<AvailableResourceMetadata, 'id'>), id: key };
}
