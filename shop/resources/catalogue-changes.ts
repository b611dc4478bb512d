import type { Tenant } from '../content-types.ts';
import type { Database } from '../storage/database.ts';
import { tenants } from '../tenants.ts';
import { readJson, storeBlob } from './blobs.ts';
import {
  productDataId,
  selectionId,
  type Category,
  type ProductRecord,
  type ProductSelection,
} from './catalogue.ts';

interface ProductChange {
  readonly availability?: 'INACTIVE' | 'WITHDRAWN';
  /** Features that the product gains (true) or loses (false). */
  readonly features?: Readonly<Record<string, boolean>>;
}

export type ProductChanges = Readonly<Record<string, ProductChange>>;

/** Serves the seeded catalogue with the given changes; without any it is the seeded one again. */
export function changeCatalogue(database: Database, changes: ProductChanges): void {
  database.transaction(() => {
    database.run`update resources set checksum = seeded_checksum where checksum <> seeded_checksum`;
    if (Object.keys(changes).length === 0) return;
    for (const { tenant } of tenants) changeTenantCatalogue(database, tenant, changes);
  });
}

function changeTenantCatalogue(database: Database, tenant: Tenant, changes: ProductChanges): void {
  rewrite<ProductSelection>(database, tenant, selectionId(tenant), (selection) =>
    changeSelection(selection, changes),
  );
  for (const [productKey, change] of Object.entries(changes)) {
    rewrite<ProductRecord>(database, tenant, productDataId(tenant, productKey), (product) =>
      changeProduct(product, change),
    );
  }
}

function rewrite<Content>(
  database: Database,
  tenant: Tenant,
  id: string,
  change: (content: Content) => Content,
): void {
  const row = database.get<{ seeded_checksum: string }>`
    select seeded_checksum from resources where tenant = ${tenant} and id = ${id}`;
  if (!row) return;
  const content = change(readJson<Content>(database, row.seeded_checksum));
  const checksum = storeBlob(database, content);
  database.run`update resources set checksum = ${checksum} where tenant = ${tenant} and id = ${id}`;
}

function changeSelection(selection: ProductSelection, changes: ProductChanges): ProductSelection {
  const isSold = (key: string) => changes[key]?.availability !== 'WITHDRAWN';
  const productGroups = selection.productGroups
    .map((group) => ({ ...group, products: group.products.filter(isSold) }))
    .filter((group) => group.products.length > 0);
  const groupIds = new Set(productGroups.map((group) => group.productGroupId));
  return {
    ...selection,
    products: selection.products
      .filter(({ key }) => isSold(key))
      .map((product) => changeProduct(withoutUnsoldTargets(product, isSold), changes[product.key])),
    productGroups,
    rootCategory: keepGroups(selection.rootCategory, groupIds),
  };
}

function changeProduct(product: ProductRecord, change: ProductChange | undefined): ProductRecord {
  if (!change) return product;
  const features = new Set(product.allowedFeatures);
  for (const [feature, isAllowed] of Object.entries(change.features ?? {})) {
    if (isAllowed) features.add(feature);
    else features.delete(feature);
  }
  const status = change.availability ? 'Inactive' : product.status;
  return { ...product, status, allowedFeatures: [...features] };
}

/** One product that no group holds makes the whole list of other formats fail. */
function withoutUnsoldTargets(
  product: ProductRecord,
  isSold: (key: string) => boolean,
): ProductRecord {
  const attributeValues = product.attributeValues.map((attribute) =>
    attribute.key === 'switchableProducts'
      ? { ...attribute, value: attribute.value.split(',').filter(isSold).join(',') }
      : attribute,
  );
  return { ...product, attributeValues };
}

function keepGroups(category: Category, groupIds: ReadonlySet<string>): Category {
  const productGroups = category.productGroups.filter((id) => groupIds.has(id));
  const gone = new Set(category.productGroups.filter((id) => !groupIds.has(id)));
  return {
    ...category,
    productGroups,
    contentOrder: category.contentOrder.filter((id) => !gone.has(id)),
    subCategories: category.subCategories.map((child) => keepGroups(child, groupIds)),
  };
}
