import { FileNotFoundException } from '@/core/errors';
import type { CacheApi } from '@/core/platform-services/cache-api';
import type { FileApi } from '@/core/platform-services/file-api';
import type { MimeType } from '@/core/resource-kinds';
import type { AvailableResourceMetadata } from '../available-resources';
import { BaseStaticResourceWriter } from './base-static-resource-writer';

const UNSAFE_IN_FILE_NAMES = /[<>:"/\\|?*]/g;

/** Keeps resources of one MIME type as files in a folder named after their extension. */
export class FileStaticResourceWriter extends BaseStaticResourceWriter {
  constructor(
    private readonly mimeType: MimeType,
    private readonly fileApi: FileApi,
    cacheApi: CacheApi,
  ) {
    super(cacheApi);
  }

  override supportsResource({ mimeType }: AvailableResourceMetadata): boolean {
    return mimeType === this.mimeType.identifier;
  }

  protected override saveResourceFile(id: string, content: Uint8Array<ArrayBuffer>): Promise<void> {
    return this.fileApi.writeBinaryFile(this.pathOf(id), content);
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
    const { extension } = this.mimeType;
    return `${extension}/${id.replaceAll(UNSAFE_IN_FILE_NAMES, '__')}.${extension}`;
  }
}
