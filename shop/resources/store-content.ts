import type { ContentBundle, ContentResource, ShopContent, Tenant } from '../content-types.ts';
import type { Database } from '../storage/database.ts';
import { infoOf, tenants } from '../tenants.ts';
import { storeBlob } from './blobs.ts';

type Deliverable = Pick<ShopContent, 'resources' | 'bundles' | 'categories' | 'pages'>;

/** Replaces the shop's content; whoever reads at the same time sees the old one or the new one. */
export function storeContent(database: Database, content: Deliverable, now: Date): void {
  database.transaction(() => {
    storeResources(database, content.resources);
    database.run`delete from bundles where imported = 0`;
    for (const bundle of content.bundles) storeBundle(database, bundle, { now, imported: false });
    storeCategories(database, content.categories);
    storePages(database, content.pages);
    removeUnused(database);
  });
}

function storeResources(database: Database, resources: readonly ContentResource[]): void {
  database.run`delete from resources`;
  for (const resource of resources) {
    const checksum = storeBlob(database, resource.content);
    for (const tenant of tenantsOf(resource)) storeResource(database, resource, tenant, checksum);
  }
}

export const tenantsOf = (resource: ContentResource): readonly Tenant[] =>
  resource.tenants === 'all' ? tenants.map(({ tenant }) => tenant) : resource.tenants;

/** The id as the tenant's devices ask for it, with only `<mm>` left open. */
export function tenantResourceId(template: string, tenant: Tenant): string {
  return template.replaceAll('<tenant>', tenant).replaceAll('<locale>', infoOf(tenant).locale);
}

function storeResource(
  database: Database,
  { resourceId, package: packageId, mimeType }: ContentResource,
  tenant: Tenant,
  checksum: string,
): void {
  const id = tenantResourceId(resourceId, tenant);
  const inPackage = packageId ? tenantResourceId(packageId, tenant) : null;
  database.run`
    insert into resources values
      (${tenant}, ${id}, ${inPackage}, ${mimeType}, ${checksum}, ${checksum}, 0)`;
}

export function storeBundle(
  database: Database,
  bundle: ContentBundle,
  { now, imported }: { readonly now: Date; readonly imported: boolean },
): void {
  for (const file of bundle.files) {
    const checksum = storeBlob(database, file.content);
    storeBundleFile(database, { ...file, checksum }, now);
  }
  database.run`
    insert or replace into bundles values (
      ${bundle.id}, ${bundle.type}, ${bundle.status}, ${JSON.stringify(bundle.categories)},
      ${Number(bundle.mandatory)}, ${bundle.assetFileName},
      ${JSON.stringify(bundle.productKeyGlobs)},
      ${JSON.stringify(bundle.files.map(({ id }) => id))}, ${Number(imported)},
      ${bundle.tenants ? JSON.stringify(bundle.tenants) : null})`;
}

/**
 * Devices ask which of two file versions is the greater one. Counting on from the time keeps them
 * growing even for a device that knows the files of an earlier data folder.
 */
function storeBundleFile(
  database: Database,
  file: Omit<ContentBundle['files'][number], 'content'> & { readonly checksum: string },
  now: Date,
): void {
  const seconds = Math.floor(now.getTime() / 1000);
  database.run`
    insert into bundle_files values
      (${file.id}, ${file.type}, ${file.mimeType}, ${file.checksum}, ${seconds})
    on conflict do update set
      type = excluded.type,
      mime_type = excluded.mime_type,
      version = iif(checksum = excluded.checksum, version, max(version + 1, excluded.version)),
      checksum = excluded.checksum`;
}

function storeCategories(database: Database, categories: ShopContent['categories']): void {
  database.run`delete from categories`;
  for (const { name, sortIndex } of categories) {
    database.run`insert into categories values (${name}, ${sortIndex ?? null})`;
  }
}

function storePages(database: Database, pages: ShopContent['pages']): void {
  database.run`delete from pages`;
  for (const { locale, slug, title, sections } of pages) {
    database.run`
      insert into pages values (${locale}, ${slug}, ${title}, ${JSON.stringify(sections)})`;
  }
}

function removeUnused(database: Database): void {
  database.run`
    delete from bundle_files
    where id not in (select value from bundles, json_each(bundles.file_ids))`;
  database.run`
    delete from blobs where checksum not in (
      select checksum from resources union select seeded_checksum from resources
      union select checksum from bundle_files)`;
  database.run`delete from packages`;
}
