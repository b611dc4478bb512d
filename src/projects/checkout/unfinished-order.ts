import { inject, Injectable } from '@angular/core';
import { sortBy } from 'es-toolkit';
import * as v from 'valibot';
import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { deepEqual } from '@/core/util/equality';
import { toJson } from '@/core/values';

const storedOrder = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({ project: v.unknown(), cartProjectId: v.string() }),
);

type Order = v.InferOutput<typeof storedOrder>;

const KEY = [CacheDomain.APP_CACHE, CacheKey.UNFINISHED_ORDER] as const;

/**
 * Knows the shop's copy of a project until it lies in the cart. The page may go before the cart has
 * answered, and a second copy would be a second book to pay.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('UnfinishedOrder')
export class UnfinishedOrder {
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);
  /** Serves alone when the disk is full. */
  private order: Order | undefined;

  async copyOf(project: ProjectModel): Promise<string | undefined> {
    this.order ??= await this.read();
    return deepEqual(this.order?.project, contentOf(project))
      ? this.order?.cartProjectId
      : undefined;
  }

  async keep(project: ProjectModel, cartProjectId: string): Promise<void> {
    const order = { project: contentOf(project), cartProjectId };
    this.order = order;
    await this.tryTo(() => this.cacheApi.setValue(...KEY, toJson(order)));
  }

  async forget(): Promise<void> {
    this.order = undefined;
    await this.tryTo(() => this.cacheApi.clearValue(...KEY));
  }

  private async read(): Promise<Order | undefined> {
    const stored = await this.tryTo(() => this.cacheApi.getValue(...KEY));
    const { success, output } = v.safeParse(storedOrder, stored);
    return success ? output : undefined;
  }

  /** No order stops for want of its note. */
  private async tryTo<T>(use: () => Promise<T>): Promise<T | undefined> {
    try {
      return await use();
    } catch (error) {
      this.logger.warn(this, 'failed to use the note of an unfinished order', error);
      return undefined;
    }
  }
}

/** As it is read again after a reload. An opened project has its photos in another order. */
function contentOf({ lastModifiedDate: _, ...project }: ProjectModel): unknown {
  const resources = sortBy(project.resources, ['id']);
  return JSON.parse(toJson({ ...project, resources }));
}
