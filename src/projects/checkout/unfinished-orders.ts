import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import type { CartVisits } from '@/backend/navigation/cart-visits';
import { shareSuccess } from '@/core/async/share-success';
import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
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

/** What the shop has of a project that may or may not lie in the cart. */
interface Order {
  /** As it was ordered. */
  readonly project: ProjectModel;
  readonly cartProjectId: string;
  /** Whether it was neither finished nor given up. */
  readonly isUnderWay: boolean;
  /** Whether its customer was told so, or has seen the cart. A changed project is another piece then. */
  readonly isInCart: boolean;
}

const { APP_CACHE, UNFINISHED_ORDERS } = CacheDomain;

/**
 * Knows the shop's copies of projects until their customer has seen the cart with them. The page may
 * go before the cart has answered, and a second copy would be a second book to pay.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('UnfinishedOrders')
export class UnfinishedOrders implements CartVisits {
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);
  /** By project. They serve alone when the disk is full. */
  private readonly orders = new Map<string, Order>();

  async orderOf(projectId: string): Promise<Order | undefined> {
    await this.moveSingleNote();
    return (
      this.orders.get(projectId) ??
      toOrder(await this.tryTo(() => this.cacheApi.getValue(UNFINISHED_ORDERS, projectId)))
    );
  }

  /** Whether the project's order was neither finished nor given up. */
  async isUnderWay(projectId: string): Promise<boolean> {
    return (await this.orderOf(projectId))?.isUnderWay ?? false;
  }

  async keep(project: ProjectModel, cartProjectId: string): Promise<void> {
    const known = await this.orderOf(project.id);
    const isInCart = known?.cartProjectId === cartProjectId && known.isInCart;
    await this.write(project.id, { project, cartProjectId, isUnderWay: true, isInCart });
  }

  /** The customer has given up for now, and may go on with another tap on the cart. */
  async rest(projectId: string, isInCart = false): Promise<void> {
    const order = await this.orderOf(projectId);
    if (!order || (!order.isUnderWay && (order.isInCart || !isInCart))) return;
    await this.write(projectId, {
      ...order,
      isUnderWay: false,
      isInCart: isInCart || order.isInCart,
    });
  }

  /** What lies in the cart is known from now on; what does not will be put there by another tap. */
  async cartIsShown(): Promise<void> {
    await this.moveSingleNote();
    const stored = await this.tryTo(() => this.cacheApi.getDomain(UNFINISHED_ORDERS));
    const projectIds = new Set([...this.orders.keys(), ...(stored ?? []).map(({ key }) => key)]);
    for (const projectId of projectIds) await this.rest(projectId, true);
  }

  /** A save has given the project another id, while its earlier form may stay on the device. */
  async follow(projectId: string, newProjectId: string): Promise<void> {
    const order = projectId === newProjectId ? undefined : await this.orderOf(projectId);
    if (order) await this.write(newProjectId, order);
  }

  async forget(projectId: string): Promise<void> {
    await this.moveSingleNote();
    this.orders.delete(projectId);
    await this.tryTo(() => this.cacheApi.clearValue(UNFINISHED_ORDERS, projectId));
  }

  /** Earlier builds knew only the last order. */
  private readonly moveSingleNote = shareSuccess(async () => {
    await this.tryTo(async () => {
      const note = await this.cacheApi.getValue(APP_CACHE, CacheKey.UNFINISHED_ORDER);
      const order = toOrder(note);
      if (!note || !order) return;
      this.orders.set(order.project.id, order);
      await this.cacheApi.setValue(UNFINISHED_ORDERS, order.project.id, note);
      await this.cacheApi.clearValue(APP_CACHE, CacheKey.UNFINISHED_ORDER);
    });
  });

  private async write(projectId: string, order: Order): Promise<void> {
    this.orders.set(projectId, order);
    await this.tryTo(() => this.cacheApi.setValue(UNFINISHED_ORDERS, projectId, toJson(order)));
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

function toOrder(note: string | undefined): Order | undefined {
  const { success, output } = v.safeParse(storedOrder, note);
  return success ? { ...output, project: output.project as unknown as ProjectModel } : undefined;
}
