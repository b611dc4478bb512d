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
import { partition } from '@/core/util/arrays';
import { toAsyncIterable } from '@/core/util/streams';
import type { AvailableResourceMetadata as Metadata } from '../available-resources';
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

type ReadContent = (metadata: Metadata) => Promise<Uint8Array<ArrayBuffer>>;

/** New content for files that the device has, waiting until all of it is there. */
type Replacement = ReadonlyMap<Metadata, Blob>;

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
      // Until its first download is complete a device has nothing to rely on.
      if (this.repository.getAll().length === 0) await this.setForceResourceUpdate();
      const replacements = await this.downloadAll(changes, run);
      run.token.throwIfCancelled();
      await this.exchange(changes, replacements, run.countFile);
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

  /** Whoever is cut off meanwhile goes on with what the device had. */
  private async downloadAll(changes: readonly ResourceChange[], run: Run): Promise<Replacement[]> {
    const replacements: Replacement[] = [];
    const upserts = changes.filter((change) => change.type === 'upsert');
    await forEachAtOnce(upserts, async (change) => {
      const contentOf = await this.download(change, run.token);
      const [present, added] = partition(change.files, ({ id }) => this.repository.isAvailable(id));
      await this.add(added, contentOf, run.countFile);
      if (present.length === 0) return;
      replacements.push(await this.prepareReplacement(present, contentOf, run.countFile));
    });
    return replacements;
  }

  private async download(change: ResourceUpsert, token: CancellationToken): Promise<ReadContent> {
    const { type, fileContent } = await this.downloads.download(change, token);
    if (type === 'zip') return ({ id }) => fileContent(id);
    if (change.files.length <= 1) return async () => fileContent;
    throw new Error(`Got FilePackage but expected ${change.files.length} files`);
  }

  /** Nothing relies on new files yet, so they need not wait and are there if the rest breaks off. */
  private async add(files: readonly Metadata[], contentOf: ReadContent, countFile: () => void) {
    const saveFile = async (metadata: Metadata) => {
      await this.storage.save(metadata, await contentOf(metadata));
      countFile();
    };
    await this.repository.replaceResources(files, () => forEachAtOnce(files, saveFile));
  }

  /** As blobs, which the browser moves to the disk when they are many. */
  private async prepareReplacement(
    files: readonly Metadata[],
    contentOf: ReadContent,
    countFile: () => void,
  ): Promise<Replacement> {
    const replacement = new Map<Metadata, Blob>();
    for (const metadata of files) {
      const content = await contentOf(metadata);
      this.storage.check(metadata, content);
      replacement.set(metadata, new Blob([content]));
      countFile();
    }
    return replacement;
  }

  /** A moment that cannot be cancelled: old and new resources lie side by side and do not fit. */
  private async exchange(
    changes: readonly ResourceChange[],
    replacements: readonly Replacement[],
    countFile: () => void,
  ): Promise<void> {
    const [deletions, updates] = partition(changes, (change) => change.type === 'deleted');
    const records = updates.flatMap(({ metadataOnly }) => metadataOnly);
    if (deletions.length + replacements.length + records.length === 0) return;
    await this.setForceResourceUpdate();
    for (const deletion of deletions) await this.delete(deletion, countFile);
    await forEachAtOnce(replacements, (replacement) => this.replace(replacement));
    await this.repository.upsertResources(records);
  }

  private async replace(replacement: Replacement): Promise<void> {
    const saveFile = async ([metadata, content]: [Metadata, Blob]) => {
      const previous = this.repository.getMetadataOptional(metadata.id);
      if (previous && previous.mimeType !== metadata.mimeType) await this.storage.remove(previous);
      await this.storage.save(metadata, new Uint8Array(await content.arrayBuffer()));
    };
    const files = [...replacement];
    await this.repository.replaceResources([...replacement.keys()], () =>
      forEachAtOnce(files, saveFile),
    );
  }

  /** Records go first: none may promise content that an interruption has already deleted. */
  private async delete(
    { files, metadataOnly }: ResourceDeletion,
    countFile: () => void,
  ): Promise<void> {
    for (const metadata of files) {
      await this.repository.removeResource(metadata.id);
      await this.storage.remove(metadata);
      countFile();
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

function fileCountOf(change: ResourceChange): number {
  if (change.type === 'metadata-update') return 0;
  return change.files.filter(({ downloadUrl }) => downloadUrl !== undefined).length;
}
