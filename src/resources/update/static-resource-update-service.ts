import { inject, Injectable } from '@angular/core';
import { sumBy } from 'es-toolkit';
import { ReplaySubject } from 'rxjs';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { runWithWorkers } from '@/core/async/concurrency-pool';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { CacheDomain, CacheKey, isFlagSet } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { type Progress, progressOf } from '@/core/progress';
import { toAsyncIterable } from '@/core/util/streams';
import type { AvailableResourceMetadata } from '../available-resources';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { StaticResourceStorageService } from '../storage/static-resource-storage-service';
import type { ResourceChange, ResourceDeletion, ResourceUpsert } from './resource-change';
import { StaticResourceDownloadService } from './static-resource-download-service';

const WORKER_COUNT = 16;
const FORCE_UPDATE = [CacheDomain.APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE] as const;

/** What the steps of one update share. */
interface Run {
  readonly token: CancellationToken;
  readonly countFile: () => void;
}

/** Downloads, stores and deletes what has changed. */
@Injectable({ providedIn: 'root' })
export class StaticResourceUpdateService {
  private readonly storage = inject(StaticResourceStorageService);
  private readonly downloads = inject(StaticResourceDownloadService);
  private readonly repository = inject(NativeAvailableVersionedResourceMetadataRepository);
  private readonly powerManagementApi = inject(PowerManagementApi);
  private readonly cacheApi = inject(CacheApi);
  /** Two updates may change the same resource. */
  private readonly updates = new OneAtATime();

  /** Starts at once. A reader gets the latest progress, then all that follows. */
  update(changes: readonly ResourceChange[], token: CancellationToken): AsyncIterable<Progress> {
    const progress$ = new ReplaySubject<Progress>(1);
    const total = sumBy(changes, fileCountOf);
    let finished = 0;
    progress$.next(progressOf(finished, total));
    const countFile = () => progress$.next(progressOf(++finished, total));
    this.updates
      .run(() => this.updateAsync(changes, { token, countFile }))
      .then(
        () => progress$.complete(),
        (reason: unknown) => progress$.error(reason),
      );
    return { [Symbol.asyncIterator]: () => toAsyncIterable(progress$) };
  }

  /** Whether the device's resources are incomplete and must not be relied on without an update. */
  async isForceResourceUpdateSet(): Promise<boolean> {
    return isFlagSet(await this.cacheApi.getValue(...FORCE_UPDATE));
  }

  private async updateAsync(changes: readonly ResourceChange[], run: Run): Promise<void> {
    try {
      await this.powerManagementApi.acquireWakelock();
      await this.cacheApi.setValue(...FORCE_UPDATE, 'true');
      await forEachAtOnce(changes, (change) => this.carryOut(change, run));
      await this.cacheApi.clearValue(...FORCE_UPDATE);
    } catch (error) {
      if (run.token.cancelled) await this.cacheApi.clearValue(...FORCE_UPDATE);
      run.token.throwIfCancelled();
      throw error;
    } finally {
      await this.powerManagementApi.releaseWakelock();
    }
  }

  private async carryOut(change: ResourceChange, run: Run): Promise<void> {
    if (change.type === 'upsert') await this.downloadFiles(change, run);
    if (change.type === 'deleted') return this.delete(change, run);
    await this.repository.upsertResources(change.metadataOnly);
    run.token.throwIfCancelled();
  }

  /** What has arrived is stored to its end: its old version is already given up. */
  private async downloadFiles(change: ResourceUpsert, { token, countFile }: Run): Promise<void> {
    const { files } = change;
    const download = await this.downloads.download(change, token);
    if (download.type === 'file' && files.length > 1) {
      throw new Error(`Got FilePackage but expected ${files.length} files`);
    }
    const { type, fileContent } = download;
    const storeFile = async (metadata: AvailableResourceMetadata) => {
      await this.store(metadata, type === 'zip' ? await fileContent(metadata.id) : fileContent);
      countFile();
    };
    await this.repository.replaceResources(files, () => forEachAtOnce(files, storeFile));
  }

  private async store(
    metadata: AvailableResourceMetadata,
    content: Uint8Array<ArrayBuffer>,
  ): Promise<void> {
    const previous = this.repository.getMetadataOptional(metadata.id);
    if (previous && previous.mimeType !== metadata.mimeType) await this.storage.remove(previous);
    await this.storage.save(metadata, content);
  }

  /** Records go first: none may promise content that an interruption has already deleted. */
  private async delete({ files, metadataOnly }: ResourceDeletion, run: Run): Promise<void> {
    for (const metadata of files) {
      await this.repository.removeResource(metadata.id);
      await this.storage.remove(metadata);
      run.countFile();
      run.token.throwIfCancelled();
    }
    for (const { id } of metadataOnly) {
      await this.repository.removeResource(id);
      run.token.throwIfCancelled();
    }
  }
}

function forEachAtOnce<Item>(
  items: readonly Item[],
  work: (item: Item) => Promise<void>,
): Promise<void> {
  return runWithWorkers(WORKER_COUNT, work)(items);
}

function fileCountOf(change: ResourceChange): number {
  if (change.type === 'metadata-update') return 0;
  return change.files.filter(({ downloadUrl }) => downloadUrl !== undefined).length;
}
