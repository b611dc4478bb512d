import type { BundleFileType, BundleType, ContentBundle, Tenant } from '../content-types.ts';
import type { Database } from '../storage/database.ts';
import { packageOf, type PackageEntry } from './packages.ts';
import { fileAddress } from './version-tree.ts';

interface OnDemandBundle extends Omit<ContentBundle, 'files' | 'tenants'> {
  readonly filesIds: readonly string[];
}

interface OnDemandFile {
  readonly id: string;
  readonly type: BundleFileType;
  readonly url: string;
  readonly size: number;
  readonly version: number;
  readonly mimeType: string;
}

interface OnDemandPackage {
  readonly url: string;
  readonly size: number;
  readonly filesIds: readonly string[];
}

export interface OnDemandResourceInfo {
  readonly bundles: readonly OnDemandBundle[];
  readonly files: readonly OnDemandFile[];
  readonly packages: readonly OnDemandPackage[];
  readonly categories: readonly { readonly name: string; readonly sortIndex?: number }[];
}

export type BundleRemoval = 'SOFT_DELETED' | 'DELETED';

interface BundleRow {
  readonly id: string;
  readonly type: BundleType;
  readonly status: 'ACTIVE' | 'SOFT_DELETED';
  readonly categories: string;
  readonly mandatory: number;
  readonly asset_file_name: string;
  readonly product_key_globs: string;
  readonly file_ids: string;
  readonly tenants: string | null;
}

interface FileRow extends Omit<OnDemandFile, 'url' | 'mimeType'> {
  readonly mime_type: string;
}

export function onDemandInfo(
  database: Database,
  { tenant, basePath }: { readonly tenant: Tenant; readonly basePath: string },
  removals: Readonly<Record<string, BundleRemoval>>,
): OnDemandResourceInfo {
  const bundles = readBundles(database, tenant)
    .filter(({ id }) => removals[id] !== 'DELETED')
    .map((bundle) =>
      removals[bundle.id] ? { ...bundle, status: 'SOFT_DELETED' as const } : bundle,
    );
  const used = new Set(bundles.flatMap((bundle) => bundle.filesIds));
  const files = readFiles(database, basePath).filter((file) => used.has(file.id));
  const packages = [mandatoryPackage(database, basePath, bundles)];
  return { bundles, files, packages, categories: readCategories(database) };
}

/** What every device fetches at its first start: many small files, too many to ask for each. */
function mandatoryPackage(
  database: Database,
  basePath: string,
  bundles: readonly OnDemandBundle[],
): OnDemandPackage {
  const filesIds = bundles.flatMap((bundle) => (bundle.mandatory ? bundle.filesIds : []));
  const entries = database.all<PackageEntry>`
    select id, mime_type, checksum from bundle_files
    where id in (select value from json_each(${JSON.stringify(filesIds)})) order by id`;
  const { key, size } = packageOf(database, entries);
  return { url: fileAddress(basePath, 'mandatory-designs', key), size, filesIds };
}

/** As one tenant has them: what only others are offered counts as withdrawn. */
export function readBundles(database: Database, tenant?: Tenant): OnDemandBundle[] {
  const rows = database.all<BundleRow>`select * from bundles order by asset_file_name, id`;
  return rows.map((row) => ({
    id: row.id,
    type: row.type,
    status: isOffered(row, tenant) ? row.status : 'SOFT_DELETED',
    categories: JSON.parse(row.categories) as string[],
    filesIds: JSON.parse(row.file_ids) as string[],
    mandatory: row.mandatory === 1 && isOffered(row, tenant),
    assetFileName: row.asset_file_name,
    productKeyGlobs: JSON.parse(row.product_key_globs) as string[],
  }));
}

function isOffered({ tenants }: BundleRow, tenant: Tenant | undefined): boolean {
  return !tenants || !tenant || (JSON.parse(tenants) as Tenant[]).includes(tenant);
}

function readFiles(database: Database, basePath: string): OnDemandFile[] {
  const rows = database.all<FileRow>`
    select id, type, mime_type, version, size
    from bundle_files join blobs using (checksum) order by id`;
  return rows.map(({ mime_type: mimeType, ...file }) => ({
    ...file,
    mimeType,
    url: fileAddress(basePath, file.id, file.version),
  }));
}

function readCategories(database: Database): OnDemandResourceInfo['categories'] {
  const rows = database.all<{ name: string; sort_index: number | null }>`
    select name, sort_index from categories order by sort_index is null, sort_index, name`;
  return rows.map(({ name, sort_index }) =>
    sort_index === null ? { name } : { name, sortIndex: sort_index },
  );
}
