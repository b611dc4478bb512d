import { inject, Injectable } from '@angular/core';
import { CacheDomain } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi, type CacheEntry } from '@/core/platform-services/cache-api';
import { FileApi } from '@/core/platform-services/file-api';
import { MimeType } from '@/core/resource-kinds';
import { parseJson } from '@/core/values';

interface ResourceVersionInfo {
  readonly id: string;
  readonly mimeType?: string;
}

const { AI_LABEL, AI_MODEL, JPEG, JSON, PNG, SVG, SVG_CALENDARIUM_TEMPLATE, ZIP } = MimeType;

const ID_IS_PATH = [AI_LABEL, AI_MODEL, SVG_CALENDARIUM_TEMPLATE];
const IN_FOLDERS = [PNG, SVG, JPEG];
const WITHOUT_FILE = [JSON, ZIP];

/** Removes the resources of the first storage layout; the next update downloads them anew. */
@Injectable({ providedIn: 'root' })
@NamedLogger('StaticResourcesMigrator')
export class StaticResourcesMigrator {
  private readonly cacheApi = inject(CacheApi);
  private readonly fileApi = inject(FileApi);
  private readonly logger = inject(Logger);

  async applyMigration(): Promise<void> {
    this.logger.info(this, 'running static resource migration');
    await this.deleteFileIfThere('expectedResourceMetadata.json');
    const entries = await this.cacheApi.getDomain(CacheDomain.STATIC_RESOURCE_VERSION_INFO);
    for (const entry of entries) await this.deleteResource(entry);
    await this.cacheApi.clearDomain(CacheDomain.STATIC_RESOURCE_VERSION_INFO);
    await this.cacheApi.clearDomain(CacheDomain.STATIC_RESOURCE_DATA);
  }

  private async deleteResource({ key, value }: CacheEntry): Promise<void> {
    try {
      const path = this.pathOf(parseJson(value) as ResourceVersionInfo);
      if (path) await this.deleteFileIfThere(path);
    } catch (error) {
      this.logger.error(this, 'error thrown while deleting old resource', key, value, error);
    }
  }

  private pathOf({ id, mimeType }: ResourceVersionInfo): string | undefined {
    const safeId = id.replaceAll(/[<>:"/\\|?*]/g, '__');
    const isOneOf = (types: readonly MimeType[]) =>
      types.some(({ identifier }) => identifier === mimeType);
    if (!mimeType || isOneOf(WITHOUT_FILE)) return undefined;
    if (isOneOf(ID_IS_PATH)) return safeId;
    if (isOneOf(IN_FOLDERS)) {
      const { extension } = MimeType.fromIdentifier(mimeType);
      return `${extension}/${safeId}.${extension}`;
    }
    this.logger.error(
      this,
      `encountered unknown resource type while deleting old resources, cannot delete id = ${id}, mimeType = ${mimeType}`,
    );
    return undefined;
  }

  private async deleteFileIfThere(path: string): Promise<void> {
    if (await this.fileApi.fileExists(path)) await this.fileApi.deleteFile(path);
  }
}
