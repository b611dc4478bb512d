import { FileNotFoundException } from '@/core/errors';
import type { CacheApi, CacheChange } from '@/core/platform-services/cache-api';
import type { FileApi } from '@/core/platform-services/file-api';
import type { MimeType } from '@/core/resource-kinds';
import type { AvailableResourceMetadata } from '../available-resources';
import { BaseStaticResourceWriter } from './base-static-resource-writer';
import type { WaitingFiles } from './waiting-files';

const UNSAFE_IN_FILE_NAMES = /[<>:"/\\|?*]/g;

/** Keeps resources of one MIME type as files in a folder named after their extension. */
export class FileStaticResourceWriter extends BaseStaticResourceWriter {
  constructor(
    private readonly mimeType: MimeType,
    private readonly fileApi: FileApi,
    private readonly waitingFiles: WaitingFiles,
    cacheApi: CacheApi,
  ) {
    super(cacheApi);
  }

  override supportsResource({ mimeType }: AvailableResourceMetadata): boolean {
    return mimeType === this.mimeType.identifier;
  }

  /** A machine that loses its power can leave files empty that were written long before. */
  override async findDamaged(
    records: readonly AvailableResourceMetadata[],
  ): Promise<AvailableResourceMetadata[]> {
    const files = records.filter((record) => this.supportsResource(record));
    if (files.length === 0) return [];
    const sizes = await this.fileApi.getFileSizes(this.mimeType.extension);
    return files.filter(({ id, size }) => {
      const stored = sizes.get(this.nameOf(id)) ?? 0;
      return size === undefined ? stored === 0 : stored !== size;
    });
  }

  protected override saveResourceFile(id: string, content: Uint8Array<ArrayBuffer>): Promise<void> {
    return this.fileApi.writeBinaryFile(this.pathOf(id), content);
  }

  protected override async prepareResourceFile(
    id: string,
    content: Uint8Array<ArrayBuffer>,
  ): Promise<readonly CacheChange[]> {
    await this.waitingFiles.add(this.nameOf(id), content);
    return [];
  }

  protected override async deleteResourceFile(id: string): Promise<void> {
    const path = this.pathOf(id);
    if (await this.fileApi.fileExists(path)) await this.fileApi.deleteFile(path);
  }

  protected override getResourceContentInternal(id: string): Promise<string> {
    return this.fileApi.readFile(this.pathOf(id));
  }

  protected override async getResourceUrlInternal(id: string): Promise<string> {
    const path = this.pathOf(id);
    const [exists, url] = await Promise.all([
      this.fileApi.fileExists(path),
      this.fileApi.getAbsoluteFileURL(path),
    ]);
    // A missing file has an address too.
    if (exists) return url;
    throw new FileNotFoundException({ fileName: path });
  }

  private pathOf(id: string): string {
    return `${this.mimeType.extension}/${this.nameOf(id)}`;
  }

  private nameOf(id: string): string {
    return `${id.replaceAll(UNSAFE_IN_FILE_NAMES, '__')}.${this.mimeType.extension}`;
  }
}
