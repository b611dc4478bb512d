/*
 * Turns the stored resources of one tenant into the tree of versions for one app version. The rows
 * are read in id order and grouped by package; a row becomes a leaf, a package becomes a node
 * around its leaves, and all of it hangs below one root. The version of a node is a digest over
 * its children, so a changed file changes its package and the root but none of its siblings.
 */
import { hash } from 'node:crypto';
import type { Tenant } from '../content-types.ts';
import type { Database } from '../storage/database.ts';
import { packageOf } from './packages.ts';

interface ResourceRow {
  readonly id: string;
  readonly package: string | null;
  readonly mime_type: string;
  readonly checksum: string;
  readonly edition: number;
  readonly size: number;
}

/** One node of the tree that tells a device what to download. */
export interface ResourceVersionInfo {
  readonly resourceId: string;
  readonly version: string;
  readonly url?: string;
  readonly size?: number;
  readonly mimeType: string;
  readonly checksum: string;
  readonly children: readonly ResourceVersionInfo[];
}

interface TreeRequest {
  readonly tenant: Tenant;
  /** App version as major.minor. */
  readonly version: string;
  readonly basePath: string;
}

/** Only the version of this resource is read: projects remember it as the version of the catalogue. */
const catalogueVersionId = 'products';
/**
 * Matches ids that begin with "products-selection-json-" or "product-data-"; the id "products"
 * itself does not match, so its version never feeds into itself.
 */
const isCatalogue = (id: string) => /^product(?:s-selection-json|-data)-/.test(id);

/**
 * The JSON form keeps the borders between parts: "ab", "c" and "a", "bc" give different digests,
 * which plain joining would not.
 */
const digest = (...parts: readonly string[]) => hash('sha256', JSON.stringify(parts));

/**
 * With edition 0 the version is the first 16 characters of the checksum; edition 2 appends "-2",
 * so the same bytes can be given out under a new version.
 */
export const fileVersion = ({ checksum, edition }: Pick<ResourceRow, 'checksum' | 'edition'>) =>
  edition === 0 ? checksum.slice(0, 16) : `${checksum.slice(0, 16)}-${edition}`;

export function fileAddress(basePath: string, id: string, version: string | number): string {
  return `${basePath}/api/public/resource/${encodeURIComponent(id)}/${version}`;
}

export function versionTree(database: Database, request: TreeRequest): ResourceVersionInfo {
  const rows = resourceRows(database, request);
  const catalogue = rows.filter(({ id }) => isCatalogue(id)).map(fileVersion);
  const context = { ...request, catalogueVersion: digest(...catalogue).slice(0, 16) };
  // Groups keep the order in which their first row appears, so the id order of the query fixes the
  // order of the children, on which the digests depend.
  const packages = Map.groupBy(rows, (row) => row.package);
  const children = [...packages].flatMap(([id, members]) => {
    const leaves = members.map((row) => leaf(row, context));
    return id === null ? leaves : [packageNode(database, { id, members, leaves, context })];
  });
  return container('all', children);
}

function resourceRows(database: Database, { tenant, version }: TreeRequest): ResourceRow[] {
  const rows = database.all<ResourceRow>`
    select id, package, mime_type, checksum, edition, size
    from resources join blobs using (checksum) where tenant = ${tenant} order by id`;
  // The placeholder is filled in after the query has sorted: for version 1.4 the row "prices-<mm>"
  // becomes "prices-1.4".
  return rows.map((row) => ({ ...row, id: row.id.replaceAll('<mm>', version) }));
}

interface TreeContext extends TreeRequest {
  readonly catalogueVersion: string;
}

function leaf(row: ResourceRow, context: TreeContext): ResourceVersionInfo {
  const node = {
    resourceId: row.id,
    mimeType: row.mime_type,
    checksum: row.checksum,
    children: [],
  };
  // This leaf gets neither url nor size, and its version stands for all catalogue rows together.
  if (row.id === catalogueVersionId) return { ...node, version: context.catalogueVersion };
  const version = fileVersion(row);
  return { ...node, version, url: fileAddress(context.basePath, row.id, version), size: row.size };
}

interface PackageParts {
  readonly id: string;
  readonly members: readonly ResourceRow[];
  readonly leaves: readonly ResourceVersionInfo[];
  readonly context: TreeContext;
}

function packageNode(
  database: Database,
  { id, members, leaves, context }: PackageParts,
): ResourceVersionInfo {
  // The leaf without a url stays among the children but is kept out of the zip.
  const files = members.filter((row) => row.id !== catalogueVersionId);
  const { key, size } = packageOf(database, files);
  return { ...container(id, leaves), url: fileAddress(context.basePath, id, key), size };
}

function container(
  resourceId: string,
  children: readonly ResourceVersionInfo[],
): ResourceVersionInfo {
  const version = digest(...children.flatMap((child) => [child.resourceId, child.version]));
  const checksum = digest(...children.flatMap((child) => [child.resourceId, child.checksum]));
  return {
    resourceId,
    version: version.slice(0, 16),
    mimeType: 'application/zip',
    checksum,
    children,
  };
}
