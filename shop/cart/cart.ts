import type { Customer } from '../customers/customers.ts';
import { findPhoto } from '../projects/find-photo.ts';
import type { ProjectModel } from '../projects/project-model.ts';
import { titlePhotoOf } from '../projects/title-photo.ts';
import type { TenantShop } from '../shop.ts';
import type { Database } from '../storage/database.ts';
import { isSold, priceLinesOf, toCents, type PriceLine } from './price-lines.ts';

export interface CartEntry {
  readonly projectId: string;
  readonly name: string;
  readonly quantity: number;
  readonly previewUrl?: string;
  readonly addedAt: Date;
  /** What has left the shop since stays in the cart, but costs nothing and is not ordered. */
  readonly isSold: boolean;
  readonly lines: readonly PriceLine[];
  readonly total: number;
}

const previewEdge = 640;
export const largestQuantity = 99;

/** Asked for again after a lost answer, the project still lies in the cart once. */
export function addToCart(database: Database, projectId: string, quantity: number): void {
  database.run`
    insert or ignore into cart_lines values (${projectId}, ${quantity}, ${Date.now()})`;
}

interface CartRow {
  readonly project_id: string;
  readonly name: string;
  readonly quantity: number;
  readonly added_at: number;
  readonly preview_file: string | null;
  readonly model: string;
}

export function cartOf(tenant: TenantShop, customer: Customer): CartEntry[] {
  const rows = tenant.shop.database.all<CartRow>`
    select project_id, name, quantity, added_at, preview_file, model
    from cart_lines join projects on projects.id = project_id
    where customer_id = ${customer.id} and tenant = ${tenant.info.tenant}
    order by added_at`;
  return rows.map((row) => toEntry(tenant, customer, row));
}

function toEntry(tenant: TenantShop, customer: Customer, row: CartRow): CartEntry {
  const model = JSON.parse(row.model) as ProjectModel;
  const isForSale = isSold(tenant.catalogue, model);
  const lines = isForSale ? priceLinesOf(tenant.catalogue, model) : [];
  const { quantity } = row;
  const file = row.preview_file ?? titleFileOf(tenant, customer, model);
  const single = lines.reduce((sum, line) => sum + line.total, 0);
  return {
    projectId: row.project_id,
    name: row.name,
    quantity,
    addedAt: new Date(row.added_at),
    isSold: isForSale,
    lines,
    total: toCents(single * quantity),
    ...(file && { previewUrl: tenant.photoAddresses.scaled(file, previewEdge) }),
  };
}

/** Prints come without a picture of their own. */
function titleFileOf({ shop }: TenantShop, customer: Customer, model: ProjectModel) {
  const photoId = titlePhotoOf(model);
  return photoId && findPhoto(shop.database, customer, photoId)?.file;
}

export const cartTotal = (entries: readonly CartEntry[]) =>
  toCents(entries.reduce((sum, entry) => sum + entry.total, 0));

export function setQuantity(
  { shop, info }: TenantShop,
  customer: Customer,
  projectId: string,
  quantity: number,
): void {
  const allowed = Math.min(Math.max(Math.trunc(quantity), 1), largestQuantity);
  shop.database.run`
    update cart_lines set quantity = ${allowed}
    where project_id = ${projectId} and project_id in (
      select id from projects where customer_id = ${customer.id} and tenant = ${info.tenant})`;
}

export function removeFromCart(
  { shop, info }: TenantShop,
  customer: Customer,
  projectId: string,
): void {
  shop.database.run`
    delete from cart_lines
    where project_id = ${projectId} and project_id in (
      select id from projects where customer_id = ${customer.id} and tenant = ${info.tenant})`;
}
