import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { toJson } from '@/core/values';

const storedSave = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({ projectId: v.string(), cloudProjectId: v.string() }),
);

const KEY = [CacheDomain.APP_CACHE, CacheKey.UNFINISHED_CLOUD_SAVE] as const;

/**
 * Knows the place that a project got in the cloud until its first save has been answered. The page
 * may go before that, and another place would hold the same project once more.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('UnfinishedCloudSave')
export class UnfinishedCloudSave {
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);

  async placeOf(projectId: string): Promise<string | undefined> {
    const stored = await this.tryTo(() => this.cacheApi.getValue(...KEY));
    const { success, output } = v.safeParse(storedSave, stored);
    return success && output.projectId === projectId ? output.cloudProjectId : undefined;
  }

  async keep(projectId: string, cloudProjectId: string): Promise<void> {
    await this.tryTo(() => this.cacheApi.setValue(...KEY, toJson({ projectId, cloudProjectId })));
  }

  async forget(): Promise<void> {
    await this.tryTo(() => this.cacheApi.clearValue(...KEY));
  }

  /** On a full disk the cloud is the best place left. */
  private async tryTo<T>(use: () => Promise<T>): Promise<T | undefined> {
    try {
      return await use();
    } catch (error) {
      this.logger.warn(this, 'failed to use the note of an unfinished save', error);
      return undefined;
    }
  }
}
