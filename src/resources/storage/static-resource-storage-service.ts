import { inject, Injectable, InjectionToken } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi, type CacheChange } from '@/core/platform-services/cache-api';
import { FileApi } from '@/core/platform-services/file-api';
import { MimeType } from '@/core/resource-kinds';
import { toJson } from '@/core/values';
import type { DesignerOnAppInit } from '@/platform/startup/designer-on-app-init';
import type { AvailableResourceMetadata } from '../available-resources';
import type { BaseStaticResourceWriter } from './base-static-resource-writer';
import { FileStaticResourceWriter } from './file-static-resource-writer';
import { JsonStaticResourceWriter } from './json-static-resource-writer';
import { RESOURCE_FORM } from './resource-forms';
import { WaitingFiles } from './waiting-files';

const FILE_TYPES = [
  MimeType.SVG,
  MimeType.SVG_CALENDARIUM_TEMPLATE,
  MimeType.PNG,
  MimeType.JPEG,
  MimeType.AI_MODEL,
  MimeType.AI_LABEL,
  MimeType.WEBP,
];

/** One writer for each kind of content; those who read resources use the same ones. */
export const StaticResourceWriter = new InjectionToken<readonly BaseStaticResourceWriter[]>(
  'StaticResourceWriter',
  { providedIn: 'root', factory: createWriters },
);

function createWriters(): readonly BaseStaticResourceWriter[] {
  const cacheApi = inject(CacheApi);
  const fileApi = inject(FileApi);
  const waitingFiles = inject(WaitingFiles);
  const writeFiles = (type: MimeType) =>
    new FileStaticResourceWriter(type, fileApi, waitingFiles, cacheApi);
  const forms = inject(RESOURCE_FORM, { optional: true }) ?? [];
  return [new JsonStaticResourceWriter(cacheApi, forms), ...FILE_TYPES.map(writeFiles)];
}

@Injectable({ providedIn: 'root' })
@NamedLogger('StaticResourceStorageService')
export class StaticResourceStorageService implements DesignerOnAppInit {
  private readonly resourceWriters = inject(StaticResourceWriter);
  private readonly fileApi = inject(FileApi);
  private readonly logger = inject(Logger);

  async onAppInit(): Promise<void> {
    const folders = new Set(FILE_TYPES.map(({ extension }) => extension));
    await Promise.all([...folders].map((folder) => this.fileApi.createDirectory(folder)));
  }

  /** The records without those whose files have come to harm. */
  async keepWhole(
    records: readonly AvailableResourceMetadata[],
  ): Promise<AvailableResourceMetadata[]> {
    const found = await Promise.all(
      // Whoever cannot look does not throw everything away.
      this.resourceWriters.map((each) => each.findDamaged(records).catch(() => [])),
    );
    const damaged = new Set(found.flat());
    if (damaged.size > 0) this.logger.warn(this, `${damaged.size} damaged files will be replaced`);
    return records.filter((record) => !damaged.has(record));
  }

  async save(metadata: AvailableResourceMetadata, content: Uint8Array<ArrayBuffer>): Promise<void> {
    await this.requireWriter(metadata).save(metadata, content);
  }

  /** For content that replaces an older one; answers what must change together with its record. */
  async prepare(
    metadata: AvailableResourceMetadata,
    content: Uint8Array<ArrayBuffer>,
  ): Promise<readonly CacheChange[]> {
    return this.requireWriter(metadata).prepare(metadata, content);
  }

  async remove(metadata: AvailableResourceMetadata): Promise<void> {
    const writer = this.writerOf(metadata);
    if (writer) return writer.remove(metadata);
    this.logger.warn(
      this,
      `tried to delete resource ${toJson(metadata)} but didn't find a writer supporting it`,
    );
  }

  private requireWriter(metadata: AvailableResourceMetadata): BaseStaticResourceWriter {
    const writer = this.writerOf(metadata);
    if (writer) return writer;
    throw new Error(`No writer for resource ${toJson(metadata)} available`);
  }

  private writerOf(metadata: AvailableResourceMetadata): BaseStaticResourceWriter | undefined {
    return this.resourceWriters.find((writer) => writer.supportsResource(metadata));
  }
}
