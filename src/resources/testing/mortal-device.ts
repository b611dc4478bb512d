/*
 * Simulates a device on which an update can be cut off at a chosen step, to test what the next
 * start makes of the remains. Files and cache belong to the device and survive; the services are
 * built anew by each start(). Storage, network and wakelock calls all go through the step of the
 * current life, which is where death can strike. start() has to come before update(), which takes
 * its services from the test module.
 */
import { HttpClient, HttpResponse } from '@angular/common/http';
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer } from 'rxjs';
import { CancellationToken } from '@/core/async/cancellation-token';
import { CacheApi } from '@/core/platform-services/cache-api';
import { FileApi } from '@/core/platform-services/file-api';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { FILESYSTEM_PLUGIN } from '@/platform/files/filesystem-plugin';
import { MobileFileApi } from '@/platform/files/mobile-file-api';
import { SHELL_PLATFORM } from '@/platform/native/native-plugin';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { MemoryFilesystem } from '@/platform/testing/memory-filesystem';
import { MortalLife, type Step, withSteps } from '@/platform/testing/mortal-life';
import { provideResources } from '../provide-resources';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { StaticResourceStorageService } from '../storage/static-resource-storage-service';
import { WaitingFiles } from '../storage/waiting-files';
import { StaticResourceUpdateService } from '../update/static-resource-update-service';
import { VersionedResourceChangeService } from '../update/versioned-resource-change-service';
import type { ChangingShop } from './changing-shop';

/** A file is half-written for one step, as on a device without a journal. */
class SlowFilesystem extends MemoryFilesystem {
  constructor(
    override readonly files: Map<string, string>,
    private readonly step: Step,
  ) {
    super();
  }

  override async writeFile(file: { path: string; data: string; encoding?: 'utf8' }) {
    // Without an encoding the data is base64. It is decoded first, so that half of the text is
    // half of the content.
    const text = file.encoding ? file.data : atob(file.data);
    // If the application dies in the step below, this half is what the next start finds: of 7
    // characters 3 remain, since slice drops the fraction.
    this.files.set(file.path, text.slice(0, text.length / 2));
    await this.step();
    return super.writeFile({ path: file.path, data: text });
  }
}

/** What is stored outlives the application, which can be killed at any step it takes. */
export class MortalDevice {
  private life = new MortalLife();
  readonly files = new Map<string, string>();
  readonly cache = new MemoryCacheApi();
  /**
   * Reads life and files, so it has to be declared after them.
   */
  filesystem = new SlowFilesystem(this.files, this.life.step);

  constructor(private readonly shop: ChangingShop) {}

  /** Starts the application anew from what is stored. */
  async start(...providers: readonly Provider[]): Promise<void> {
    // The new life comes first, because the step handed to everything below belongs to it.
    this.life = new MortalLife();
    const { step } = this.life;
    this.filesystem = new SlowFilesystem(this.files, step);
    // The reset drops all service instances, so nothing held in memory leaks from one life into
    // the next.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideResources(),
        { provide: CacheApi, useValue: withSteps(this.cache, step) },
        { provide: FILESYSTEM_PLUGIN, useValue: withSteps(this.filesystem, step) },
        { provide: FileApi, useExisting: MobileFileApi },
        { provide: SHELL_PLATFORM, useValue: 'android' },
        {
          provide: HttpClient,
          useValue: { get: (url: string) => defer(() => this.fetch(url, step)) },
        },
        {
          provide: PowerManagementApi,
          useValue: { acquireWakelock: step, releaseWakelock: step },
        },
        ...providers,
      ],
    });
    // Awaited in turn, so the repository starts up only when WaitingFiles has finished with what
    // the last life left.
    await TestBed.inject(WaitingFiles).onAppInit();
    await TestBed.inject(NativeAvailableVersionedResourceMetadataRepository).onAppInit();
  }

  /** Brings all resources up to date unless the application dies before. */
  async update(stepsToLive = Infinity, token = new CancellationToken()): Promise<void> {
    const repository = TestBed.inject(NativeAvailableVersionedResourceMetadataRepository);
    const changes = await TestBed.inject(
      VersionedResourceChangeService,
    ).calculateChangesForInitialDownload(
      await TestBed.inject(StaticResourceStorageService).keepWhole(repository.getAll()),
      [],
      { bundles: [], files: [], categories: [] },
      this.shop.tree(),
    );
    // Set only after the changes are known, so that the steps spent on finding them do not count
    // and stepsToLive is measured from the start of the update.
    this.life.remainingSteps = stepsToLive;
    const updates = TestBed.inject(StaticResourceUpdateService).update(changes, token);
    // A killed update may never finish, so the end of the life is enough to return. A failure of
    // the update is passed on.
    await Promise.race([this.life.end, lastOf(updates)]);
  }

  private async fetch(url: string, step: Step): Promise<HttpResponse<ArrayBuffer>> {
    // The step precedes the download, so a request that dies here never appears among the requests
    // of the shop.
    await step();
    return new HttpResponse({ body: this.shop.download(url) });
  }
}

export async function lastOf<T>(values: AsyncIterable<T>): Promise<T | undefined> {
  let last: T | undefined;
  // Reads to the end and rethrows a failure of the source. Without any value the answer is
  // undefined.
  for await (const value of values) last = value;
  return last;
}
