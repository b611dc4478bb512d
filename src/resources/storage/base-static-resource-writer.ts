import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { isFileNotFoundException, ResourceNotFoundException } from '@/core/errors';
import type { CacheApi, CacheChange } from '@/core/platform-services/cache-api';
import type { AvailableResourceMetadata } from '../available-resources';
import type { StaticResourceProvider } from '../static-resource-service';

/** Stores, reads and deletes the content of some kinds of resources. */
export abstract class BaseStaticResourceWriter implements StaticResourceProvider {
  constructor(protected readonly cacheApi: CacheApi) {}

  abstract supportsResource(metadata: AvailableResourceMetadata): boolean;
  protected abstract saveResourceFile(id: string, content: Uint8Array<ArrayBuffer>): Promise<void>;
  protected abstract prepareResourceFile(
    id: string,
    content: Uint8Array<ArrayBuffer>,
  ): Promise<readonly CacheChange[]>;
  protected abstract deleteResourceFile(id: string): Promise<void>;
  protected abstract getResourceContentInternal(id: string): Promise<string>;
  protected abstract getResourceUrlInternal(id: string): Promise<string>;

  async save(metadata: AvailableResourceMetadata, content: Uint8Array<ArrayBuffer>): Promise<void> {
    this.requireSupport(metadata);
    await this.saveResourceFile(metadata.id, content);
  }

  /** Keeps content beside the one it replaces. Answers what must change together with its record. */
  async prepare(
    metadata: AvailableResourceMetadata,
    content: Uint8Array<ArrayBuffer>,
  ): Promise<readonly CacheChange[]> {
    this.requireSupport(metadata);
    return this.prepareResourceFile(metadata.id, content);
  }

  /** Those of the records whose content is not what was stored. */
  async findDamaged(
    _records: readonly AvailableResourceMetadata[],
  ): Promise<AvailableResourceMetadata[]> {
    return [];
  }

  async remove(metadata: AvailableResourceMetadata): Promise<void> {
    this.requireSupport(metadata);
    await this.deleteResourceFile(metadata.id);
  }

  async getResourceContent(metadata: AvailableResourceMetadata): Promise<string> {
    this.requireSupport(metadata);
    return this.noticingLoss(this.getResourceContentInternal(metadata.id));
  }

  async getResourceUrl(metadata: AvailableResourceMetadata): Promise<string> {
    this.requireSupport(metadata);
    return this.noticingLoss(this.getResourceUrlInternal(metadata.id));
  }

  private requireSupport(metadata: AvailableResourceMetadata): void {
    if (this.supportsResource(metadata)) return;
    throw new Error(`Cannot save resource with mime type ${metadata.mimeType}.`);
  }

  /** The next start then resets the state, so that lost content is downloaded again. */
  private async noticingLoss<T>(reading: Promise<T>): Promise<T> {
    try {
      return await reading;
    } catch (error) {
      if (isFileNotFoundException(error) || error instanceof ResourceNotFoundException) {
        await this.markResourceStateAsCorrupted();
      }
      throw error;
    }
  }

  private markResourceStateAsCorrupted(): Promise<void> {
    const key = CacheKey.IS_RESOURCES_STATE_CORRUPTED;
    return this.cacheApi.setValue(CacheDomain.APP_CACHE, key, 'true');
  }
}
