import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { UserQuery } from '@/backend/session/user-store';
import { CacheDomain } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { appTenant } from '@/core/tenant';
import { deepEqual } from '@/core/util/equality';
import { toJson } from '@/core/values';
import type { ProjectModel } from '@/model/project/stored-project';

const storedOrder = v.object({
  project: v.looseObject({ id: v.string() }),
  cartProjectId: v.optional(v.string()),
  customerId: v.optional(v.string()),
  country: v.optional(v.string()),
  price: v.optional(v.number()),
  isUnderWay: v.optional(v.boolean(), false),
  isSent: v.optional(v.boolean(), true),
  isInCart: v.optional(v.boolean(), false),
});
const storedOrders = v.pipe(v.string(), v.parseJson(), v.array(storedOrder));

/** What the shop has of a project that may or may not lie in the cart. */
export interface Order {
  /** As it was ordered. */
  readonly project: ProjectModel;
  /** Absent until the shop has a copy. */
  readonly cartProjectId?: string | undefined;
  /** Whose cart it is, and in which country's shop; earlier builds have not noted that. */
  readonly customerId?: string | undefined;
  readonly country?: string | undefined;
  /** To which its customer has agreed; absent where the shop had none. */
  readonly price?: number | undefined;
  /** Whether it was neither finished nor given up. */
  readonly isUnderWay: boolean;
  /** Whether the cart was asked to take it, whose answer may get lost. Earlier builds don't say. */
  readonly isSent: boolean;
  /** Whether its customer was told so, or has seen the cart. A changed project is another piece then. */
  readonly isInCart: boolean;
}

type Orders = readonly Order[];

const { UNFINISHED_ORDERS } = CacheDomain;

/**
 * Knows the shop's copies of projects until their customer has seen the cart with them. The page may
 * go before the cart has answered, and a second copy would be a second book to pay.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('UnfinishedOrders')
export class UnfinishedOrders {
  private readonly cacheApi = inject(CacheApi);
  private readonly userQuery = inject(UserQuery);
  private readonly country = inject(appTenant);
  private readonly logger = inject(Logger);
  /** By project, one for each cart. They serve alone when the disk is full. */
  private readonly orders = new Map<string, Orders>();

  /** That in the cart which the customer would see now. */
  async orderOf(projectId: string): Promise<Order | undefined> {
    return (await this.ordersOf(projectId)).find((order) => this.isOwn(order));
  }

  /** Whether the project's order was neither finished nor given up. */
  async isUnderWay(projectId: string): Promise<boolean> {
    return (await this.ordersOf(projectId)).some((order) => order.isUnderWay);
  }

  /** The page may go before the project is saved and the shop has a copy of it. */
  async begin(project: ProjectModel, price?: number): Promise<void> {
    const known = await this.orderOf(project.id);
    await this.note(project.id, { ...(known ?? newOrder(project)), price });
  }

  async keep(project: ProjectModel, cartProjectId: string, price?: number): Promise<void> {
    const known = await this.orderOf(project.id);
    const order = known?.cartProjectId === cartProjectId ? known : newOrder(project);
    await this.note(project.id, { ...order, project, cartProjectId, price });
  }

  async noteSent(projectId: string): Promise<void> {
    const order = await this.orderOf(projectId);
    if (order) await this.note(projectId, { ...order, isSent: true });
  }

  /** The customer has given up for now, and may go on with another tap on the cart. */
  async rest(projectId: string, isInCart = false): Promise<void> {
    await this.change(projectId, resting);
    const order = isInCart ? await this.orderOf(projectId) : undefined;
    if (!order) return;
    // A change of format leaves the same copy to both formats.
    const isSameCopy = ({ cartProjectId }: Order) => cartProjectId === order.cartProjectId;
    await this.changeAll((other) => (isSameCopy(other) ? knownInCart(other) : other));
  }

  /** What lies in the cart is known from now on; what does not will be put there by another tap. */
  async cartIsShown(): Promise<void> {
    const isSeen = (order: Order) => order.isSent && this.isOwn(order);
    await this.changeAll((order) => resting(isSeen(order) ? knownInCart(order) : order));
  }

  /** The project goes on under another id, while its earlier form may stay on the device. */
  async follow(projectId: string, newProjectId: string): Promise<void> {
    const orders = projectId === newProjectId ? [] : await this.ordersOf(projectId);
    if (orders.length > 0) await this.write(newProjectId, orders);
  }

  /** The same project may still lie in another cart. */
  async forget(projectId: string): Promise<void> {
    await this.write(projectId, await this.ordersElsewhere(projectId));
  }

  /** The customer may have signed in since the order began, and have another copy. */
  async forgetCopy(projectId: string, cartProjectId: string): Promise<void> {
    const order = await this.orderOf(projectId);
    if (order?.cartProjectId === cartProjectId) await this.forget(projectId);
  }

  /** For a project that nobody can order any more. */
  forgetAll(projectId: string): Promise<void> {
    return this.write(projectId, []);
  }

  private async ordersOf(projectId: string): Promise<Orders> {
    const read = () => this.cacheApi.getValue(UNFINISHED_ORDERS, projectId);
    return this.orders.get(projectId) ?? ordersIn(await this.tryTo(read));
  }

  private async note(projectId: string, order: Order): Promise<void> {
    const cart = { customerId: this.customerId(), country: this.country() };
    const own = { ...order, ...cart, isUnderWay: true };
    await this.write(projectId, [...(await this.ordersElsewhere(projectId)), own]);
  }

  /** Orders for other carts rest while the same project is ordered here. */
  private async ordersElsewhere(projectId: string): Promise<Orders> {
    return (await this.ordersOf(projectId)).filter((order) => !this.isOwn(order)).map(resting);
  }

  private async change(projectId: string, change: (order: Order) => Order): Promise<void> {
    const orders = await this.ordersOf(projectId);
    const changed = orders.map(change);
    if (!deepEqual(changed, orders)) await this.write(projectId, changed);
  }

  private async changeAll(change: (order: Order) => Order): Promise<void> {
    const stored = await this.tryTo(() => this.cacheApi.getDomain(UNFINISHED_ORDERS));
    const projectIds = new Set([...this.orders.keys(), ...(stored ?? []).map(({ key }) => key)]);
    for (const projectId of projectIds) await this.change(projectId, change);
  }

  private isOwn({ customerId, country }: Order): boolean {
    const isOwnCustomer = customerId === undefined || customerId === this.customerId();
    return isOwnCustomer && (country === undefined || country === this.country());
  }

  private customerId(): string | undefined {
    return this.userQuery.getValue().user?.userId;
  }

  private async write(projectId: string, changed: Orders): Promise<void> {
    const orders = changed.filter((order) => order.cartProjectId ?? order.isUnderWay);
    this.orders.set(projectId, orders);
    await this.tryTo(() =>
      orders.length > 0
        ? this.cacheApi.setValue(UNFINISHED_ORDERS, projectId, toJson(orders))
        : this.cacheApi.clearValue(UNFINISHED_ORDERS, projectId),
    );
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

const newOrder = (project: ProjectModel): Order => ({
  project,
  isUnderWay: true,
  isSent: false,
  isInCart: false,
});

const resting = (order: Order): Order => ({ ...order, isUnderWay: false });

const knownInCart = (order: Order): Order => ({ ...order, isInCart: true });

function ordersIn(note: string | undefined): Orders {
  const { success, output } = v.safeParse(storedOrders, note);
  return success ? output.map(toOrder) : [];
}

const toOrder = (stored: v.InferOutput<typeof storedOrder>): Order => ({
  ...stored,
  project: stored.project as unknown as ProjectModel,
});
