import { inject, Injectable } from '@angular/core';
import { runWithWorkers } from '@/core/async/concurrency-pool';
import { CacheDomain, CacheKey, isFlagSet } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi, type CacheChange } from '@/core/platform-services/cache-api';
import { FileApi } from '@/core/platform-services/file-api';
import type { DesignerOnAppInit } from '@/platform/startup/designer-on-app-init';

const FOLDER = 'waiting';
const WORKER_COUNT = 16;
const ARE_WHOLE = { domain: CacheDomain.APP_CACHE, key: CacheKey.WAITING_FILES_ARE_WHOLE } as const;

/**
 * Files that will replace others wait beside them until all are there. Their names tell where they
 * belong: each kind has a folder named after its extension.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('WaitingFiles')
export class WaitingFiles implements DesignerOnAppInit {
  private readonly fileApi = inject(FileApi);
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);

  /** Belongs to the change of the records: from then on the files take their places for certain. */
  readonly release: CacheChange = { ...ARE_WHOLE, value: 'true' };

  async onAppInit(): Promise<void> {
    await this.settle().catch((error: unknown) => {
      this.logger.error(this, 'waiting files could not be settled', error);
    });
  }

  add(name: string, content: Uint8Array<ArrayBuffer>): Promise<void> {
    return this.fileApi.writeBinaryFile(`${FOLDER}/${name}`, content);
  }

  /** What has come whole takes its place, what broke off goes; one that was cut off begins anew. */
  async settle(): Promise<void> {
    const areWhole = isFlagSet(await this.cacheApi.getValue(ARE_WHOLE.domain, ARE_WHOLE.key));
    const settleFile = (name: string) =>
      areWhole
        ? this.fileApi.moveFile(`${FOLDER}/${name}`, placeOf(name))
        : this.fileApi.deleteFile(`${FOLDER}/${name}`);
    await runWithWorkers(WORKER_COUNT, settleFile)(await this.findNames());
    if (areWhole) await this.cacheApi.clearValue(ARE_WHOLE.domain, ARE_WHOLE.key);
  }

  /** The folder comes with the first file. */
  private async findNames(): Promise<string[]> {
    const sizes = await this.fileApi.getFileSizes(FOLDER).catch(() => new Map<string, number>());
    return [...sizes.keys()];
  }
}

const placeOf = (name: string): string => `${name.slice(name.lastIndexOf('.') + 1)}/${name}`;
