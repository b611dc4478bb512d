import { inject, Injectable } from '@angular/core';
import { partition } from 'es-toolkit';
import { ReplaySubject } from 'rxjs';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { runWithWorkers } from '@/core/async/concurrency-pool';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { CacheDomain, CacheKey, isFlagSet } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import type { Progress } from '@/core/progress';
import { toAsyncIterable } from '@/core/util/streams';
import type { AvailableResourceMetadata as Metadata } from '../available-resources';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { StaticResourceStorageService } from '../storage/static-resource-storage-service';
import type { ResourceChange, ResourceDeletion, ResourceUpsert } from './resource-change';
import { StaticResourceDownloadService } from './static-resource-download-service';
import { UpdateProgress } from './update-progress';

const WORKER_COUNT = 16;
const FORCE_UPDATE = [CacheDomain.APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE] as const;

/** What the steps of one update share. */
interface Run {
  readonly token: CancellationToken;
  readonly progress: UpdateProgress;
}

/** Files and their content, which is unpacked when it is asked for. */
interface Delivery {
  readonly files: readonly Metadata[];
  readonly contentOf: (metadata: Metadata) => Promise<Uint8Array<ArrayBuffer>>;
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
    const progress = new UpdateProgress(changes, (current) => progress$.next(current));
    this.updates
      .run(() => this.updateAsync(changes, { token, progress }))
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
      // Until its first download is complete a device has nothing to rely on.
      if (this.repository.getAll().length === 0) await this.setForceResourceUpdate();
      const replacements = await this.downloadAll(changes, run);
      run.token.throwIfCancelled();
      await this.exchange(changes, replacements, run);
      await this.cacheApi.clearValue(...FORCE_UPDATE);
    } catch (error) {
      run.token.throwIfCancelled();
      throw error;
    } finally {
      await this.powerManagementApi.releaseWakelock();
    }
  }

  private setForceResourceUpdate(): Promise<void> {
    return this.cacheApi.setValue(...FORCE_UPDATE, 'true');
  }

  /**
   * Answers what replaces older files: whoever is cut off meanwhile goes on with those. New files
   * need not wait, since nothing relies on them yet, and are there if the rest breaks off.
   */
  private async downloadAll(changes: readonly ResourceChange[], run: Run): Promise<Delivery[]> {
    const replacements: Delivery[] = [];
    const upserts = changes.filter((change) => change.type === 'upsert');
    await forEachAtOnce(upserts, async (change) => {
      const { files, contentOf } = await this.download(change, run);
      const [present, added] = partition(files, ({ id }) => this.repository.isAvailable(id));
      await this.store({ files: added, contentOf });
      if (present.length > 0) replacements.push(await this.keepForLater(present, contentOf));
    });
    return replacements;
  }

  private async download(change: ResourceUpsert, { token, progress }: Run): Promise<Delivery> {
    const { files, downloadSize } = change;
    const onReceived = (bytes: number) => progress.countBytes(change, bytes);
    const { type, fileContent } = await this.downloads.download(change, token, onReceived);
    onReceived(downloadSize);
    if (type === 'file' && files.length > 1) {
      throw new Error(`Got FilePackage but expected ${files.length} files`);
    }
    const contentOf = async ({ id }: Metadata) => {
      const content = type === 'zip' ? await fileContent(id) : fileContent;
      progress.countFile();
      return content;
    };
    return { files, contentOf };
  }

  /** In blobs, which the browser moves to the disk when they are many. */
  private async keepForLater(
    files: readonly Metadata[],
    contentOf: Delivery['contentOf'],
  ): Promise<Delivery> {
    const kept = new Map<Metadata, Blob>();
    for (const metadata of files) {
      const content = await contentOf(metadata);
      this.storage.check(metadata, content);
      kept.set(metadata, new Blob([content]));
    }
    return {
      files,
      contentOf: async (metadata) =>
        new Uint8Array((await kept.get(metadata)?.arrayBuffer()) ?? []),
    };
  }

  /** A moment that cannot be cancelled: old and new resources lie side by side and do not fit. */
  private async exchange(
    changes: readonly ResourceChange[],
    replacements: readonly Delivery[],
    run: Run,
  ): Promise<void> {
    const [deletions, updates] = partition(changes, (change) => change.type === 'deleted');
    const records = updates.flatMap(({ metadataOnly }) => metadataOnly);
    if (deletions.length + replacements.length + records.length === 0) return;
    await this.setForceResourceUpdate();
    for (const deletion of deletions) await this.delete(deletion, run);
    await forEachAtOnce(replacements, (replacement) => this.store(replacement));
    await this.repository.upsertResources(records);
  }

  private async store({ files, contentOf }: Delivery): Promise<void> {
    const saveAll = async () => {
      const records: Metadata[] = [];
      await forEachAtOnce(files, async (metadata) => {
        const content = await contentOf(metadata);
        await this.save(metadata, content);
        records.push({ ...metadata, size: content.length });
      });
      return records;
    };
    const ids = files.map(({ id }) => id);
    await this.repository.replaceResources(ids, saveAll);
  }

  private async save(metadata: Metadata, content: Uint8Array<ArrayBuffer>): Promise<void> {
    const previous = this.repository.getMetadataOptional(metadata.id);
    if (previous && previous.mimeType !== metadata.mimeType) await this.storage.remove(previous);
    await this.storage.save(metadata, content);
  }

  /** Records go first: none may promise content that an interruption has already deleted. */
  private async delete(
    { files, metadataOnly }: ResourceDeletion,
    { progress }: Run,
  ): Promise<void> {
    for (const metadata of files) {
      await this.repository.removeResource(metadata.id);
      await this.storage.remove(metadata);
      progress.countFile();
    }
    for (const { id } of metadataOnly) await this.repository.removeResource(id);
  }
}

function forEachAtOnce<Item>(
  items: readonly Item[],
  work: (item: Item) => Promise<void>,
): Promise<void> {
  return runWithWorkers(WORKER_COUNT, work)(items);
}
