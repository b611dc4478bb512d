import { pick } from 'es-toolkit';
import { hash } from 'node:crypto';
import type { Customer } from '../customers/customers.ts';
import type { TenantShop } from '../shop.ts';
import type { Database } from '../storage/database.ts';
import { cartOf, cartTotal, type CartEntry } from './cart.ts';

export interface Order {
  readonly number: number;
  readonly orderedAt: Date;
  readonly total: number;
  readonly entries: readonly Pick<CartEntry, 'name' | 'quantity' | 'lines' | 'total'>[];
}

/** Stands in the order button: it tells whether the cart is still the one that was shown. */
export const sealOf = (cart: readonly CartEntry[]) =>
  hash(
    'sha256',
    JSON.stringify(cart.map(({ projectId, quantity, total }) => [projectId, quantity, total])),
  );

/**
 * Orders exactly what the customer saw: answers nothing when the cart has changed since. A double
 * click sends the form twice, and gets the same order both times.
 */
export function orderCart(
  tenant: TenantShop,
  customer: Customer,
  seal: string,
): number | undefined {
  const { database } = tenant.shop;
  return database.transaction(() => {
    const placed = database.get<{ number: number }>`
      select number from orders where customer_id = ${customer.id} and seal = ${seal}`;
    if (placed) return placed.number;
    const cart = cartOf(tenant, customer);
    const ordered = cart.filter((entry) => entry.isSold);
    if (ordered.length === 0 || sealOf(cart) !== seal) return undefined;
    const entries = ordered.map((entry) => pick(entry, ['name', 'quantity', 'lines', 'total']));
    const order = database.get<{ number: number }>`
      insert into orders (tenant, customer_id, ordered_at, total, lines, seal)
      values (${tenant.info.tenant}, ${customer.id}, ${Date.now()}, ${cartTotal(ordered)},
        ${JSON.stringify(entries)}, ${seal})
      returning number`;
    for (const { projectId } of ordered) {
      database.run`delete from cart_lines where project_id = ${projectId}`;
      database.run`insert into ordered_copies values (${projectId})`;
    }
    return order?.number;
  });
}

/** A device that never got the cart's answer may ask for a copy again after it was paid for. */
export const isOrdered = (database: Database, projectId: string): boolean =>
  database.get`select 1 from ordered_copies where project_id = ${projectId}` !== undefined;

export function ordersOf({ shop, info }: TenantShop, customer: Customer): Order[] {
  const rows = shop.database.all<{
    number: number;
    ordered_at: number;
    total: number;
    lines: string;
  }>`
    select number, ordered_at, total, lines from orders
    where customer_id = ${customer.id} and tenant = ${info.tenant}
    order by ordered_at desc, number desc`;
  return rows.map(({ number, ordered_at, total, lines }) => ({
    number,
    total,
    orderedAt: new Date(ordered_at),
    entries: JSON.parse(lines) as Order['entries'],
  }));
}
