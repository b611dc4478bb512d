import { inject, Injectable } from '@angular/core';
import { partition } from 'es-toolkit';
import { ReplaySubject } from 'rxjs';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { runWithWorkers } from '@/core/async/concurrency-pool';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { CacheDomain, CacheKey, isFlagSet } from '@/core/cache-domains';
import { isNoDiskSpaceException } from '@/core/errors';
import { CacheApi, type CacheChange } from '@/core/platform-services/cache-api';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import type { Progress } from '@/core/progress';
import { toAsyncIterable } from '@/core/util/streams';
import type { AvailableResourceMetadata as Metadata } from '../available-resources';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { StaticResourceStorageService } from '../storage/static-resource-storage-service';
import { WaitingFiles } from '../storage/waiting-files';
import type { ResourceChange, ResourceUpsert } from './resource-change';
import { StaticResourceDownloadService } from './static-resource-download-service';
import { UpdateProgress } from './update-progress';

const WORKER_COUNT = 16;
const FORCE_UPDATE = [CacheDomain.APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE] as const;

/** What the steps of one update share. */
interface Run {
  readonly token: CancellationToken;
  readonly progress: UpdateProgress;
  /** What the device did not have before; empty again once it belongs to a whole catalogue. */
  readonly added: Metadata[];
}

/** Files and their content, which is unpacked when it is asked for. */
interface Delivery {
  readonly files: readonly Metadata[];
  readonly contentOf: (metadata: Metadata) => Promise<Uint8Array<ArrayBuffer>>;
}

/** New versions of what is on the device, with what must change together with their records. */
interface Replacements {
  readonly records: Metadata[];
  readonly contents: CacheChange[];
}

/** Downloads, stores and deletes what has changed. */
@Injectable({ providedIn: 'root' })
export class StaticResourceUpdateService {
  private readonly storage = inject(StaticResourceStorageService);
  private readonly downloads = inject(StaticResourceDownloadService);
  private readonly waitingFiles = inject(WaitingFiles);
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
      .run(() => this.updateAsync(changes, { token, progress, added: [] }))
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
      if (this.repository.getAll().length === 0) {
        await this.cacheApi.setValue(...FORCE_UPDATE, 'true');
      }
      const replacements = await this.downloadAll(changes, run);
      run.token.throwIfCancelled();
      await this.exchange(changes, replacements, run);
      await this.cacheApi.clearValue(...FORCE_UPDATE);
    } catch (error) {
      await this.tidyUpAfter(error, run).catch(() => undefined);
      run.token.throwIfCancelled();
      throw error;
    } finally {
      await this.powerManagementApi.releaseWakelock();
    }
  }

  /** What only takes up room does not stay. */
  private async tidyUpAfter(error: unknown, { added }: Run): Promise<void> {
    await this.waitingFiles.settle();
    if (!isNoDiskSpaceException(error)) return;
    await this.repository.exchangeResources([], added.map(idOf), []);
    await forEachAtOnce(added, (metadata) => this.storage.remove(metadata));
  }

  /**
   * New files are there at once, since nothing relies on them yet. Those that replace older ones
   * wait, and whoever is cut off meanwhile goes on with what was there.
   */
  private async downloadAll(changes: readonly ResourceChange[], run: Run): Promise<Replacements> {
    const replacements: Replacements = { records: [], contents: [] };
    const upserts = changes.filter((change) => change.type === 'upsert');
    // On a full disk the note that all files are there may have outlived them.
    if (upserts.length > 0) await this.waitingFiles.settle();
    await forEachAtOnce(upserts, async (change) => {
      const { files, contentOf } = await this.download(change, run);
      const [present, added] = partition(files, ({ id }) => this.repository.isAvailable(id));
      await this.store({ files: added, contentOf }, run);
      await this.prepare({ files: present, contentOf }, replacements);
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
      token.throwIfCancelled();
      const content = type === 'zip' ? await fileContent(id) : fileContent;
      progress.countFile();
      return content;
    };
    return { files, contentOf };
  }

  private async store({ files, contentOf }: Delivery, { added }: Run): Promise<void> {
    const records: Metadata[] = [];
    try {
      await forEachAtOnce(files, async (metadata) => {
        const content = await contentOf(metadata);
        added.push(metadata);
        await this.storage.save(metadata, content);
        records.push({ ...metadata, size: content.length });
      });
    } finally {
      // Without a record nobody would find what is there already, nor ever remove it.
      await this.repository.upsertResources(records);
    }
  }

  private prepare(
    { files, contentOf }: Delivery,
    { records, contents }: Replacements,
  ): Promise<void> {
    return forEachAtOnce(files, async (metadata) => {
      const content = await contentOf(metadata);
      contents.push(...(await this.storage.prepare(metadata, content)));
      records.push({ ...metadata, size: content.length });
    });
  }

  /** Cannot be cancelled. What a kill leaves of it is done by the next start. */
  private async exchange(
    changes: readonly ResourceChange[],
    { records, contents }: Replacements,
    { progress, added }: Run,
  ): Promise<void> {
    const [deletions, updates] = partition(changes, (change) => change.type === 'deleted');
    const withoutContent = updates.flatMap(({ metadataOnly }) => metadataOnly);
    const gone = deletions.flatMap(({ files }) => files);
    const goneIds = [...gone, ...deletions.flatMap(({ metadataOnly }) => metadataOnly)].map(idOf);
    if (records.length + withoutContent.length + goneIds.length === 0) return;
    const movedAway = records.flatMap((metadata) => this.findInOtherPlace(metadata));
    await this.repository.exchangeResources([...records, ...withoutContent], goneIds, [
      ...contents,
      this.waitingFiles.release,
    ]);
    added.length = 0;
    for (const metadata of movedAway) await this.storage.remove(metadata);
    await this.waitingFiles.settle();
    for (const metadata of gone) {
      await this.storage.remove(metadata);
      progress.countFile();
    }
  }

  /** Another kind of content has another place. */
  private findInOtherPlace({ id, mimeType }: Metadata): Metadata[] {
    const previous = this.repository.getMetadataOptional(id);
    return previous && previous.mimeType !== mimeType ? [previous] : [];
  }
}

const idOf = ({ id }: Metadata): string => id;

function forEachAtOnce<Item>(
  items: readonly Item[],
  work: (item: Item) => Promise<void>,
): Promise<void> {
  return runWithWorkers(WORKER_COUNT, work)(items);
}
