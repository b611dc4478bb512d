import { inject, Injectable } from '@angular/core';
import { omit, sortBy } from 'es-toolkit';
import * as v from 'valibot';
import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { deepEqual } from '@/core/util/equality';
import { toJson } from '@/core/values';
import type { ProjectModel } from '@/model/project/stored-project';

const storedOrder = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({
    project: v.looseObject({ id: v.string() }),
    cartProjectId: v.string(),
    isUnderWay: v.optional(v.boolean(), false),
    isInCart: v.optional(v.boolean(), false),
  }),
);

type Order = v.InferOutput<typeof storedOrder>;

/** What the shop has of a project that may or may not lie in the cart. */
interface ShopCopy {
  readonly cartProjectId: string;
  /** Whether the project is still as it was ordered. */
  readonly isCurrent: boolean;
  /** Whether its customer was told so. Another version is another book then. */
  readonly isInCart: boolean;
}

const KEY = [CacheDomain.APP_CACHE, CacheKey.UNFINISHED_ORDER] as const;

/**
 * Knows the shop's copy of a project until its customer has seen the cart. The page may go before
 * the cart has answered, and a second copy would be a second book to pay.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('UnfinishedOrder')
export class UnfinishedOrder {
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);
  /** Serves alone when the disk is full. */
  private order: Order | undefined;

  async copyOf(project: ProjectModel): Promise<ShopCopy | undefined> {
    const order = await this.read();
    if (order?.project.id !== project.id) return undefined;
    const isCurrent = deepEqual(order.project, contentOf(project));
    return { cartProjectId: order.cartProjectId, isCurrent, isInCart: order.isInCart };
  }

  /** Whether the project's order was neither finished nor given up. */
  async isUnderWay(projectId: string): Promise<boolean> {
    const order = await this.read();
    return order?.project.id === projectId && order.isUnderWay;
  }

  keep(project: ProjectModel, cartProjectId: string): Promise<void> {
    const content = contentOf(project);
    return this.write({ project: content, cartProjectId, isUnderWay: true, isInCart: false });
  }

  /** The customer has given up for now, and may go on with another tap on the cart. */
  async rest(isInCart = false): Promise<void> {
    const order = await this.read();
    if (!order) return;
    await this.write({ ...order, isUnderWay: false, isInCart: isInCart || order.isInCart });
  }

  async forget(): Promise<void> {
    this.order = undefined;
    await this.tryTo(() => this.cacheApi.clearValue(...KEY));
  }

  private async read(): Promise<Order | undefined> {
    if (this.order) return this.order;
    const stored = await this.tryTo(() => this.cacheApi.getValue(...KEY));
    const { success, output } = v.safeParse(storedOrder, stored);
    this.order = success ? output : undefined;
    return this.order;
  }

  private async write(order: Order): Promise<void> {
    this.order = order;
    await this.tryTo(() => this.cacheApi.setValue(...KEY, toJson(order)));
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

/**
 * What is printed, as it is read again after a reload. An opened project has its photos in another
 * order and its warnings found anew, and each save to the cloud gives it another version.
 */
function contentOf(project: ProjectModel): Order['project'] {
  const content = omit(project, ['lastModifiedDate', 'contentVersion', 'warnings']);
  const resources = sortBy(project.resources, ['id']);
  return JSON.parse(toJson({ ...content, resources }));
}
